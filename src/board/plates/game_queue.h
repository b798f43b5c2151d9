#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "board/plates/plate.h"
#include "engine/scene/single.h"

// Timed effects on plates: something happens to each plate at once, perhaps again and again, and once more at the end.
// Runs on game time.
class GameQueue : public Component, public Single<GameQueue> {
 public:
  using PlateAction = std::function<void(Plate&)>;

  struct Entry {
    std::vector<Plate*> targets;
    float duration = 0;
    PlateAction AddCallback{};
    PlateAction RemoveCallback{};
    // Seconds between two ticks; the first comes after one of them. There is one a frame at most: late ones catch up in
    // the next frames, as those of a minimised game are long. What is still owed at the end is lost.
    float tick = 0;
    PlateAction TickCallback{};
  };

  void Awake() override { BecomeInstance(*this); }
  void Update(float seconds) override;

  void AddEntry(Entry entry);
  // What begins on each plate at once and is taken back at the end: `begin` returns how.
  using Undo = std::function<void()>;
  void AddLasting(const std::vector<Plate*>& targets, float seconds, const std::function<Undo(Plate&)>& begin);
  void SetUpdateSpeed(float value) { updateSpeed = value; }
  float UpdateSpeed() const { return updateSpeed; }
  // Ends everything without its last action: what that would have undone stays.
  void ClearEntries();

 private:
  struct Running {
    Entry entry;
    float timer = 0;
    float currentTick = 0;  // When the next one is due.
  };
  std::vector<std::shared_ptr<Running>> list;
  float updateSpeed = 1;
};
