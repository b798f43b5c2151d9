#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/named_enum.h"
#include "engine/motion/tween.h"

// What one track of a clip leads over time. Places and angles are added to where others put the object, scales and
// alpha multiplied with what they gave it. Pose and what follows it are a Figure's own, reckoned only when it is drawn:
// `Glow` is the disc behind who casts a skill, `Puff` the cloud that is left of who dies. Files also have `Scale`,
// which becomes ScaleX and ScaleY.
NAMED_ENUM(ClipProperty, X, Y, Angle, ScaleX, ScaleY, Alpha, Shown, Picture, Pose, Glow, Fade, Puff, Scale)

struct ClipKey {
  float at = 0;  // Seconds.
  float value = 0;
  std::string name = {};           // For pictures and poses.
  Easing easing = Easing::Linear;  // On the way to this key.
};

struct ClipTrack {
  std::string target;  // A child by name; empty for the node itself.
  ClipProperty property = ClipProperty::X;
  std::vector<ClipKey> keys = {};  // By time, at least one.

  float ValueAt(float time) const;
  const std::string& NameAt(float time) const;
};

struct ClipEvent {
  float at = 0;
  int id = 0;
  std::string call = {};  // The name of an operation that the object offers, instead of a number.
};

// A named state that an object can play.
struct Clip {
  std::string name;
  std::string place = {};  // Its file and row, for complaints.
  float seconds = 0;
  bool loops = false;
  std::string next = {};  // Played when this one has ended; empty: it rests on its last frame.
  std::vector<ClipTrack> tracks = {};
  std::vector<ClipEvent> events = {};  // By time.

  const ClipTrack* Track(ClipProperty property) const;
  bool Calls(std::string_view operation) const;
};

// Of the times in a clip, in seconds. Scene changes and packs wait for its events.
inline constexpr double LongestClip = 60;

Clip ReadClip(const class TableRow& row);

// The clips that one kind of object knows, by name. Read once from content/clips/<file>.json and shared. A file looks
// like this; "seconds" may be left out where the last key or event ends the clip:
//   {"show": {"tracks": [{"property": "Scale", "at": [0, 0.15, 0.22], "values": [0.8, 1.04, 1], "easing": "CubicOut"},
//                        {"of": "glow", "property": "Alpha", "at": [0, 0.2], "values": [0, 1]}],
//             "events": [{"at": 0.1, "id": 0}, {"at": 0.22, "call": "Opened"}], "next": "idle"}}
class ClipSet {
 public:
  explicit ClipSet(std::string fileName) : file(std::move(fileName)) {}
  static const ClipSet& Load(std::string_view file);
  static ClipSet Parse(const std::string& json, const std::string& fileName);

  const std::string& File() const { return file; }
  const Clip* Find(std::string_view name) const;
  void Add(Clip clip);
  auto begin() const { return clips.begin(); }
  auto end() const { return clips.end(); }

 private:
  std::string file;
  std::map<std::string, Clip, std::less<>> clips;
};
