#pragma once

#include <deque>
#include <initializer_list>

#include "core/animated/anim_object_switcher.h"
#include "core/ui/ui_panel.h"
#include "engine/scene/single.h"

struct PanelProperties {
  int id = 0;
  Ref<Node> mainPanel{};
  Ref<Node> closeButton{};
  Ref<AnimObjectSwitcher> switcher{};  // The navigation button.
  bool forceClosePanel = false;        // While another panel is open, choosing this one only closes that: a home tab.
  bool stayOn = false;                 // Stays shown below the panel that takes its place.

  void SetActive(bool active) const;
  void SetButtonState(bool active) const;
  void SetTrueButtonActive(bool active) const;
};

// The tab panels of a scene, of which at most one is open. A panel with an Animator plays "PanelEnter", "PanelExit" and
// "Duva" (when it takes another's place) of content/clips/panel.json, and needs a UIPanel: the end of "PanelExit" hides
// it. Fill in the fields and `panels` while the scene is built:
//   auto& panels = scene.Add<PanelsController>();
//   panels.panels.push_back({.id = 1, .mainPanel = deckEditor, .switcher = deckTab});
//   deckTabButton.Clicked.Add(Bind(panels, &PanelsController::OpenPanel, 1));
class PanelsController : public Component, public Single<PanelsController> {
 public:
  static constexpr int NoHome = -1;

  bool allowAllDeactive = true;  // Choosing the open panel again closes it.
  bool allowCancel = false;      // The panels' own close buttons work. Otherwise they are hidden.
  int homePanelIndex = NoHome;   // The id of the panel that is shown whenever another one closes.
  Ref<Node> background{};        // Shown while no panel is open.
  Ref<Node> uiOpenCloseEffectTransform{};
  std::deque<PanelProperties> panels;

  void OpenPanel(int id);
  // False when that was the current panel.
  bool AttempOpenPanel(const PanelProperties& panelToOpen);
  // False when there is none.
  bool CloseCurrentPanel();
  // Only the current one, and without showing the home panel.
  void ClosePanel(const PanelProperties& panelToClose);

  // Opens the panel that the part belongs to, unless that is shown already.
  void Reveal(const Node& part);

  bool AnyPanelActive() const { return anyPanelActive; }
  const PanelProperties* CurrentPanel() const { return currentPanel; }
  bool IsCurrent(int id) const { return currentPanel && currentPanel->id == id; }
  Node* GetThisButton(int id) const;
  Node* GetThisPanel(int id) const;

  void HideAllButton();
  void HideThisButton(std::initializer_list<int> ids);
  void ShowThisButton(std::initializer_list<int> ids);

  Event<bool> PanelsStateChanged;  // Whether one is open. Also raised when another one is.
  Event<Vec2> OpenCloseEffect;     // Time for the effect between none and one, at this place.

  void Awake() override;
  void Start() override;

 private:
  const PanelProperties* Find(int id) const;
  void BindClips(UIPanel& screen);
  void OnUIPanelCancelled() { CloseCurrentPanel(); }
  void SwitchTo(const PanelProperties& panelToOpen);
  void Enter(const PanelProperties& panelToOpen);
  void SetAnyPanelActive(bool value);

  const PanelProperties* currentPanel = nullptr;
  bool anyPanelActive = false;
};
