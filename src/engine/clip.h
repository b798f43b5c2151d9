#pragma once

#include <map>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

#include "engine/tween.h"

// What one track of a clip leads over time.
enum class ClipProperty { X, Y, Angle, ScaleX, ScaleY, Scale, Alpha, Shown, Picture, Pose };

struct ClipKey {
  float at = 0;  // Seconds.
  float value = 0;
  std::string name;  // For pictures and poses.
  Easing easing = Easing::Linear;
};

struct ClipTrack {
  std::string target;  // A child by name; empty for the node itself. Places are counted from where it stood.
  ClipProperty property = ClipProperty::X;
  std::vector<ClipKey> keys;
};

// A number, or the name of an operation that the object offers.
struct ClipEvent {
  float at = 0;
  std::variant<int, std::string> what;
};

// A named state that an object can play.
struct Clip {
  std::string name;
  float seconds = 0;
  bool loops = false;
  std::string next;  // Played when this one has ended; empty: it rests on its last frame.
  std::vector<ClipTrack> tracks;
  std::vector<ClipEvent> events;  // By time.
};

// The clips that one kind of object knows, by name. Read once from content/clips/<file>.json and shared.
class ClipSet {
 public:
  static const ClipSet& Load(std::string_view file);

  const Clip* Find(std::string_view name) const;
  std::map<std::string, Clip, std::less<>> clips;
};
