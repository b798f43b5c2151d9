#pragma once

#include <functional>
#include <optional>
#include <vector>

#include "artifacts/cost_lines.h"
#include "board/stats/levelled_bonus.h"
#include "engine/scene/component.h"

class ArtifactController;

// What one owned artifact does. It lives as long as the artifact is owned and is applied anew to every battle, so all
// that it remembers of a battle is a Ref. By itself it does nothing.
class ArtifactEffect : public LevelledBonus {
 public:
  explicit ArtifactEffect(std::optional<CostLine> costs = {})
      : LevelledBonus(BonusType::Artifact), costs(std::move(costs)) {}

  void Apply();  // To the battle whose controllers are registered, if there is one.
  void RecalBonus() override { SetBonus(LevelValue()); }
  virtual void Remove();

  virtual double GetBonusValue(int atLevel) const { return values.front() * atLevel; }
  virtual double GetShownValue(int atLevel) const { return GetBonusValue(atLevel); }  // The number in its text.

  // Ideas: from this level to the next, and for all upgrades up to that one.
  double GetUpgradeCost(int baseCost, int atLevel) const;
  double GetCumulativeCost(int baseCost, int atLevel) const;
  double GetPaidCost(int owned) const;  // The prices from level 1 up to this one, summed up.

  ArtifactController* controller = nullptr;  // Its owner. None for the template of a row.

 protected:
  virtual void Attach() {}  // Finds what it acts on.
  double LevelValue() const { return GetBonusValue(CurrentLevel()); }

  // Until it is removed or applied again.
  template <class... Args>
  void Listen(Component& owner, Event<Args...>& event, const std::type_identity_t<Callback<Args...>>& handler) {
    event.Add(handler);
    unsubscribers.push_back([alive = Ref<Component>(owner), &event, handler] {
      if (alive) event.Remove(handler);
    });
  }
  template <class... Args>
  void RecalOn(Component& owner, Event<Args...>& event) {
    Listen(owner, event, Bind(*this, &ArtifactEffect::RecalBonus));
  }

 private:
  std::optional<CostLine> costs;
  std::vector<std::function<void()>> unsubscribers;
};
