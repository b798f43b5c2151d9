#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/event.h"
#include "engine/motion/clip.h"
#include "engine/scene/component.h"

// Plays the clips of its object, on one or more layers. No event is skipped, however long the frame; a clip that is cut
// off sends no further ones. A hidden object plays nothing, and has forgotten its clips when it is shown again. What a
// clip leads goes back to its old place when another clip or none is played; only pictures stay.
class Animator : public Component {
 public:
  // `first` is played whenever the object is shown.
  explicit Animator(const ClipSet& set, std::string first = {}) : clips(&set), firstClip(std::move(first)) {}

  // Forgets what is played and knows other clips from now on.
  void SetClips(const ClipSet& set);

  // From the start, also when it is playing already. An unknown clip is reported and changes nothing.
  void Play(std::string_view clip, int layer = 0);
  // Goes on if it is playing already, or rests on its last frame.
  void Continue(std::string_view clip, int layer = 0);
  void Stop(int layer = 0);
  // Resting on the last frame is no playing.
  bool IsPlaying(std::string_view clip) const;
  bool Knows(std::string_view clip) const { return clips->Find(clip) != nullptr; }

  // What a clip's event calls by name. Asked for again at each event.
  void Offer(std::string operation, Callback<> action) { operations[std::move(operation)] = std::move(action); }
  // The same for an operation without which the game would stand still. Unless each of these clips calls it, their file
  // is refused.
  void Await(const std::string& operation, std::initializer_list<std::string_view> callers, Callback<> action);

  void Animate(float seconds) override;
  void OnShown() override;
  void OnHidden() override;

  // Where a layer stands, and where the clip stood that it cut off: for what is reckoned only when it is drawn.
  struct Moment {
    const Clip* clip = nullptr;
    float time = 0;
    const Clip* before = nullptr;
    float timeBefore = 0;
  };
  Moment Now(int layer = 0) const;

  Event<int> Reached;  // Events that carry a number.
  float speed = 1;

 private:
  struct Layer {
    Moment now;
    size_t nextEvent = 0;
    int starts = 0;  // Tells whether an event has started another clip.
    bool isResting = false;
  };

  // Something of an object that a track leads.
  struct Lead {
    const ClipTrack* track;
    size_t layer;
    Ref<Node> node;
    float base = 0;  // As others have put it.
    float written = 0;
  };

  const Clip* FindOrComplain(std::string_view name) const;
  Layer& At(int layer);
  void StartClip(size_t layer, const Clip* clip);
  void Advance(size_t layer, float seconds);
  bool SendEvents(size_t layer);
  void Send(const Clip& clip, const ClipEvent& event);
  void TakeLeads();
  void GiveBackLeads();
  void Apply();

  const ClipSet* clips;
  std::string firstClip;
  std::map<std::string, Callback<>, std::less<>> operations;
  std::vector<Layer> layers;
  std::vector<Lead> leads;
};
