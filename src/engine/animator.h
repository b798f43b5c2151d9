#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "engine/clip.h"
#include "engine/component.h"
#include "engine/event.h"

// Plays the clips of its object, on one or more layers. No event is skipped, however long the frame; a clip that is cut
// off sends no further ones. A hidden object plays nothing.
class Animator : public Component {
 public:
  explicit Animator(const ClipSet& set) : clips(&set) {}

  // From the start, also when it is playing already. An unknown clip is said once in the log and changes nothing.
  void Play(std::string_view clip, int layer = 0);
  // Goes on if it is playing already.
  void Continue(std::string_view clip, int layer = 0);
  // Jumps to the clip's last frame, without its events.
  void JumpToEnd(std::string_view clip, int layer = 0);
  void Stop(int layer = 0);
  bool IsPlaying(std::string_view clip) const;
  bool Knows(std::string_view clip) const { return clips->Find(clip) != nullptr; }

  // What a clip's event calls by name. Asked for again at each event.
  void Offer(std::string operation, Callback<> action) { operations[std::move(operation)] = std::move(action); }

  void Animate(float seconds) override;
  void OnHidden() override;

  Event<int> Reached;  // Events that carry a number.
  float speed = 1;

 private:
  struct Layer {
    const Clip* clip = nullptr;
    float time = 0;
    size_t nextEvent = 0;
    int use = 0;  // Counts the starts: an event may start another clip.
  };

  const ClipSet* clips;
  std::map<std::string, Callback<>, std::less<>> operations;
  std::vector<Layer> layers;
};
