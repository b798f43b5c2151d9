#pragma once

#include "board/sides/auto_play.h"
#include "engine/widgets/toggle.h"

class AutoTap;

// Six switches that let a battle play itself. They start as the player has left them; what the game switches through
// DoToggle and SetAll holds for this battle only.
class AutoUI : public Component {
 public:
  enum class AutoType { Tap, Draw, DeployNeutrals, StackNeutrals, DeployFriends, StackFriends };
  static constexpr size_t Count = 6;

  struct Parts {
    Ref<AutoTap> autoTap;
    Ref<AutoDraw> autoDraw;
    Ref<AutoDeploy> autoDeploy;
    std::array<Ref<Toggle>, Count> toggles;
    Ref<Node> panel;
    Ref<Node> rows;  // Cut off while the panel is closed.
    Ref<Node> arrow;
    Ref<Node> note, regroupingNote;  // One at a time, in the same place.
  };
  explicit AutoUI(Parts p) : parts(std::move(p)), openHeight(parts.panel->size.y) {}
  void Awake() override;
  void Update(float seconds) override;

  void ToggleAutoUI();  // Opens and closes it. What is switched on stays on.
  void ShowAutoUI() { Unfold(true); }
  void HideAutoUI() { Unfold(false); }
  void ShowThis() { parts.panel->Show(); }
  void HideThis() { parts.panel->Hide(); }
  void OnPanelsStateChanged(bool isAnyOpen) { parts.panel->SetShown(!isAnyOpen); }
  Node& Panel() const { return *parts.panel; }  // For what stands below it.
  void DoToggle(AutoType type, bool state);
  void Lock(AutoType type);  // Off and dimmed: this battle has no use for it.
  void SetAll(bool state);
  void Refresh();  // After something has been switched past it.
  bool ServesEverybody() const { return parts.autoDeploy->ServesEverybody(); }
  bool IsRegrouping() const { return parts.autoDeploy->IsRegrouping(); }
  void GoOnRegrouping() { parts.autoDeploy->GoOnRegrouping(); }

 private:
  void Unfold(bool value);
  void OnPressed(AutoType type, bool isOn);
  bool IsOn(AutoType type) const;
  void Apply(AutoType type, bool isOn);

  Parts parts;
  const float openHeight;
  bool isOpen = true;
};
