#pragma once

#include <functional>

#include "meta/missions/mission_runtime.h"

// What all kinds of mission share: a number to reach, and one event that they listen to while they are applied.
class TargetMission : public MissionRuntime {
 public:
  void Generate(const std::vector<double>& values) override;
  void Apply() final;
  void Remove() final;
  bool Completed() const final { return index >= target; }

  std::string GetDetailInfo() const final;
  float GetDetailProgress() const final;
  std::string GetDescription(const std::string& format) const override;

 protected:
  enum class Tell { Always, OnChange };
  explicit TargetMission(Tell when = Tell::Always) : tell(when) {}

  // Calls Listen, if the scene has what the kind counts.
  virtual void Subscribe() = 0;

  // `source` owns the event, and may be gone before the mission is removed.
  template <class... Args>
  void Listen(Referable& source, Event<Args...>& event, typename Event<Args...>::Handler handler) {
    event.Add(handler);
    unsubscribe = [owner = Ref<Referable>(source), &event, handler] {
      if (owner) event.Remove(handler);
    };
  }
  Callback<> Counting() { return Bind(*this, &TargetMission::CountOne); }

  void CountOne() { SetProgress(index + 1); }
  void SetProgress(double total);  // Up to the target.

  double target = 0;

 private:
  const Tell tell;
  std::function<void()> unsubscribe;
};
