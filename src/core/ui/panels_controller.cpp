/*
 * Keeps at most one tab panel as the current one, and the tab buttons in step with it. A request
 * goes through AttempOpenPanel, which closes the panel if it is current already, swaps it with the
 * open one by SwitchTo, or brings it in by Enter. Closing starts a clip, and the UIPanel stays
 * shown until the event that BindClips has bound calls Closed. `currentPanel` points into
 * `panels`, while `anyPanelActive` decides between swapping and entering; after a home tab has
 * closed another panel, the first is set and the second false. The panels must be filled in before
 * Start.
 */
#include "core/ui/panels_controller.h"

#include <algorithm>

#include "core/dialogs/click_guard.h"
#include "core/dialogs/standard_ui_controller.h"
#include "core/shell/audio_manager.h"
#include "engine/motion/animator.h"

namespace {

// Panels without clips change without a sound, too.
void PlayClip(const Node& panel, std::string_view clip, AudioId sound) {
  auto* animator = panel.Get<Animator>();
  if (!animator) return;
  animator->Continue(clip);
  AudioManager::PlayAudio(sound);
}

// A page that is called back on its way out begins anew like any other.
void FinishClosing(const Node& panel) {
  const auto* animator = panel.Get<Animator>();
  auto* screen = panel.Get<UIPanel>();
  // While the exit clip runs, its "Closed" event is still to come. Calling Closed here hides the
  // page and raises UIClosed before the page is opened again.
  if (animator && screen && animator->IsPlaying("PanelExit")) screen->Closed();
}

bool Contains(std::initializer_list<int> ids, int id) { return std::find(ids.begin(), ids.end(), id) != ids.end(); }

}  // namespace

void PanelProperties::SetActive(bool active) const {
  if (mainPanel) mainPanel->SetShown(active);
  SetButtonState(active);
}

void PanelProperties::SetButtonState(bool active) const {
  if (switcher) switcher->SetState(active);
}

void PanelProperties::SetTrueButtonActive(bool active) const {
  if (switcher) switcher->node.SetShown(active);
}

void PanelsController::Awake() {
  if (!BecomeInstance(*this)) return;
  StandardUIController::RespondToBack(BackStep::Panel, *this, &PanelsController::CloseCurrentPanel);
}

void PanelsController::Start() {
  for (const PanelProperties& panel : panels) {
    auto* screen = panel.mainPanel ? panel.mainPanel->Get<UIPanel>() : nullptr;
    if (screen) BindClips(*screen);
    if (allowCancel && screen) screen->Cancelled.Add(Bind(*this, &PanelsController::OnUIPanelCancelled));
    if (!allowCancel && panel.closeButton) panel.closeButton->Hide();
  }
  // A panel that the scene begins with becomes the current one without a clip. One with
  // forceClosePanel is passed over, so a home page that is shown does not count as open.
  const auto first = std::find_if(panels.begin(), panels.end(), [](const PanelProperties& panel) {
    return !panel.forceClosePanel && panel.mainPanel && panel.mainPanel->IsShownSelf();
  });
  if (first != panels.end()) currentPanel = &*first;
  SetAnyPanelActive(currentPanel != nullptr);
}

void PanelsController::BindClips(UIPanel& screen) {
  auto* animator = screen.node.Get<Animator>();
  if (!animator) return;
  // Opened and Closed are virtual, so a derived screen's own versions run.
  animator->Await("Opened", {"PanelEnter"}, Bind(screen, &UIPanel::Opened));
  animator->Await("Closed", {"PanelExit"}, Bind(screen, &UIPanel::Closed));
}

void PanelsController::OpenPanel(int id) {
  for (const PanelProperties& panel : panels) {
    if (panel.id == id) AttempOpenPanel(panel);
  }
}

// The argument must be an element of `panels`: its address is kept and compared, so a copy would
// not be recognised as the current panel.
bool PanelsController::AttempOpenPanel(const PanelProperties& panelToOpen) {
  if (&panelToOpen == currentPanel) {
    if (!allowAllDeactive) return false;
    CloseCurrentPanel();
    AudioManager::PlayAudio(AudioId::SFX_ClosePanel);
    return false;
  }
  if (background) background->Hide();
  if (panelToOpen.mainPanel) FinishClosing(*panelToOpen.mainPanel);
  if (anyPanelActive && panelToOpen.forceClosePanel) {
    // This clears both state fields, raises PanelsStateChanged(false) and shows the home panel, so
    // only the button and the pointer are left to set. As anyPanelActive stays false, the next tab
    // enters instead of switching.
    CloseCurrentPanel();
    panelToOpen.SetButtonState(true);
    currentPanel = &panelToOpen;
    return true;
  }
  if (anyPanelActive) {
    SwitchTo(panelToOpen);
  } else {
    Enter(panelToOpen);
  }
  // Set after SwitchTo, which still needs the panel that is replaced, and before the event, whose
  // handlers may ask for the new one.
  currentPanel = &panelToOpen;
  SetAnyPanelActive(true);
  // The second half of a double click would close it again.
  if (allowAllDeactive && panelToOpen.switcher) SwallowLateClicks(panelToOpen.switcher->node.WorldBox());
  return true;
}

void PanelsController::SwitchTo(const PanelProperties& panelToOpen) {
  if (currentPanel) {
    // With stayOn the old panel keeps its button state as well as its place on the screen.
    // SwitchedOff is called either way, but Closed is not, since no exit clip plays.
    if (!currentPanel->stayOn) currentPanel->SetActive(false);
    if (auto* screen = currentPanel->mainPanel->Get<UIPanel>()) screen->SwitchedOff();
  }
  panelToOpen.SetActive(true);
  PlayClip(*panelToOpen.mainPanel, "Duva", AudioId::SFX_PanelTurnPage);
  if (auto* screen = panelToOpen.mainPanel->Get<UIPanel>()) screen->SwitchedOn();
}

void PanelsController::Enter(const PanelProperties& panelToOpen) {
  // A home tab that has closed another panel leaves its button on while no panel is active, so all
  // are reset before one is set.
  for (const PanelProperties& panel : panels) panel.SetButtonState(false);
  panelToOpen.SetActive(true);
  PlayClip(*panelToOpen.mainPanel, "PanelEnter", AudioId::SFX_OpenPanel);
}

void PanelsController::ClosePanel(const PanelProperties& panelToClose) {
  if (&panelToClose != currentPanel) return;
  // Cleared before SetAnyPanelActive raises its event, so that handlers find no current panel.
  currentPanel = nullptr;
  if (background) background->Show();
  panelToClose.SetButtonState(false);
  // Without PlayClip's sound: AttempOpenPanel and UIPanel::OnCancelled play their own.
  if (auto* animator = panelToClose.mainPanel->Get<Animator>()) animator->Continue("PanelExit");
  SetAnyPanelActive(false);
}

bool PanelsController::CloseCurrentPanel() {
  if (!currentPanel) return false;
  ClosePanel(*currentPanel);
  for (const PanelProperties& panel : panels) {
    // Shown without becoming the current panel, so its tab can still be chosen.
    if (homePanelIndex != NoHome && panel.id == homePanelIndex) panel.SetActive(true);
  }
  return true;
}

// Climbs from the part to the nearest ancestor that is a main panel. A part outside of them all
// changes nothing.
void PanelsController::Reveal(const Node& part) {
  for (const Node* node = &part; node; node = node->Parent()) {
    const auto owner = std::ranges::find_if(panels, [node](const auto& panel) { return panel.mainPanel == node; });
    if (owner == panels.end()) continue;
    if (!node->IsShown()) AttempOpenPanel(*owner);
    return;
  }
}

void PanelsController::SetAnyPanelActive(bool value) {
  if (anyPanelActive != value && uiOpenCloseEffectTransform) {
    OpenCloseEffect.Raise(uiOpenCloseEffectTransform->WorldPosition());
  }
  // Stored before PanelsStateChanged, whose handlers thus get the new answer from AnyPanelActive.
  // Handlers of OpenCloseEffect still get the old one.
  anyPanelActive = value;
  PanelsStateChanged.Raise(value);
}

const PanelProperties* PanelsController::Find(int id) const {
  const auto found =
      std::find_if(panels.begin(), panels.end(), [id](const PanelProperties& panel) { return panel.id == id; });
  return found == panels.end() ? nullptr : &*found;
}

Node* PanelsController::GetThisButton(int id) const {
  const PanelProperties* panel = Find(id);
  return panel ? &panel->switcher->node : nullptr;
}

Node* PanelsController::GetThisPanel(int id) const {
  const PanelProperties* panel = Find(id);
  return panel ? panel->mainPanel.Get() : nullptr;
}

void PanelsController::HideAllButton() {
  for (const PanelProperties& panel : panels) panel.SetTrueButtonActive(false);
}

void PanelsController::HideThisButton(std::initializer_list<int> ids) {
  for (const PanelProperties& panel : panels) {
    if (Contains(ids, panel.id)) panel.SetTrueButtonActive(false);
  }
}

void PanelsController::ShowThisButton(std::initializer_list<int> ids) {
  for (const PanelProperties& panel : panels) {
    if (Contains(ids, panel.id)) panel.SetTrueButtonActive(true);
  }
}
