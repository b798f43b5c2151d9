#include "scenes/tutorial/lesson_overlay.h"

#include <algorithm>

#include "core/dialogs/pop_up.h"
#include "core/ui/layers.h"
#include "engine/scene/world.h"
#include "modes/battle/gameplay_pve.h"
#include "scenes/parts/block.h"
#include "scenes/parts/parts.h"
#include "scenes/tutorial/story.h"
#include "tutorials/backstory.h"
#include "tutorials/drag_hint.h"
#include "tutorials/read_on_area.h"
#include "tutorials/text_auto_feed.h"
#include "tutorials/tutorial_manager.h"

namespace {

constexpr float SecondsPerLetter = 1 / 40.f;
constexpr Vec2 BoxSize{560, 134};

// Its object fades in when it comes or has changed its place, but not when it was only hidden between two texts.
class FadeIn : public Component {
 public:
  void Layout() override {
    constexpr double Seconds = 0.18;
    const double now = World::Get().Now();
    if (now - lastSeen > Seconds || node.position != lastPlace) since = now;
    lastSeen = now;
    lastPlace = node.position;
    node.alpha = static_cast<float>(std::min(1.0, (now - since) / Seconds));
  }

 private:
  double lastSeen = -1, since = 0;
  Vec2 lastPlace;
};

void AddTextBox(Node& root, TutorialManager& manager) {
  manager.refTextBoxOrigin = {400, 292};
  manager.refTextBoxSuperUp = {400, 102};
  manager.refTextBoxUp = {400, 192};
  manager.refTextBoxDown = {400, 402};
  manager.sparePlaces = {{400, 560}, {708, 250}, {708, 402}, {120, 292}, {120, 102}};
  Node& box = parts::Panel(root, {.at = manager.refTextBoxOrigin, .size = BoxSize});
  box.Lift(layer::LessonText);
  box.Add<FadeIn>();
  manager.refTextBox = box;
  Node& paper = parts::Paper(box, {.at = {10, 10}, .size = BoxSize - Vec2{20, 22}});
  paper.takesPointer = false;
  const TextStyle style = parts::Paragraph(21, tint::Ink, Align::Left, 1.3f);
  manager.txtTextBox = parts::Text(paper, {.at = {96, 11}, .size = {432, 90}, .style = style});
  box.Add<ReadOnArea>(Bind(manager, &TutorialManager::ReadOn));  // Keys are left to the glass.

  Node& speaker = box.AddChild("portrait");
  speaker.position = {-18, 142};
  speaker.scale = {0.8f, 0.8f};
  manager.potraitParent = speaker;
  Node& nameTag = parts::AddBox(box, {96, -22, 190, 36}, "ui/button-s/sky");
  manager.txtSpeaker = parts::Text(nameTag, {.at = {8, 0}, .size = {174, 32}, .style = parts::OnFace(16)});
  manager.refNextButton = parts::Button(box, {.at = {400, 108},
                                              .size = {150, 48},
                                              .text = "Tutorial/next",
                                              .onClick = Bind(manager, &TutorialManager::IterateRuntimeData)})
                              .node;
}

void AddMarks(Node& parent, TutorialManager& manager) {
  manager.refRing = parts::AddBox(parent, {}, "ui/ring");
  manager.refShowerDown = parts::Pointer(parent, {});
  manager.refShowerUp = parts::Pointer(parent, {});
  manager.btnCustomClick = parent.AddChild("lesson's button");
  manager.btnCustomClick->size = {108, 108};
  manager.btnCustomClick->Add<Button>().Clicked.Add(Bind(manager, &TutorialManager::CustomButtonClicked));
  for (const Ref<Node>& mark : {manager.refRing, manager.refShowerDown, manager.refShowerUp, manager.btnCustomClick}) {
    mark->Lift(layer::LessonText - 1);
    mark->Hide();
  }
  manager.refRing->Lift(layer::LessonFront - 1);  // What hangs over a control's edge, as a badge does, covers it.
}

// The tip of the finger is at its place. In the hub there is no shade meanwhile, and a card's details may open over it.
void AddDragHint(Node& parent, TutorialManager& manager, bool isInBattle) {
  Node& hand = parent.AddChild("drag hint");
  hand.Hide();
  hand.takesPointer = false;
  hand.Lift(isInBattle ? layer::LessonText - 1 : layer::Dialogs - 1);
  parts::Icon(hand, {-44, -10}, 104, "effect/pointing-hand");
  manager.dragHint = hand.Add<DragHint>();
}

// Where the lessons have cleared a place: the wave bar's in a battle, the tabs' in the hub.
void AddObjective(Node& parent, TutorialManager& manager, bool isInBattle) {
  Node& panel = parts::Panel(parent, {.at = {340, isInBattle ? 10.f : 652.f}, .size = {600, 58}});
  panel.Lift(layer::Dialogs - 1);
  panel.takesPointer = false;
  parts::Icon(panel, {12, 8}, 38, "icon/ui/missions");
  manager.txtObjectiveLabel = parts::Text(panel, {.at = {60, 0}, .size = {410, 54}, .style = parts::Body(20)});
  Node& well = parts::Slate(panel, {.at = {480, 11}, .size = {106, 32}});
  manager.txtObjectiveValue =
      parts::Text(well, {.size = well.size, .style = parts::Aligned(parts::Title(20, tint::Sun), Align::Centre)});
  panel.Hide();
  panel.Add<PopUp>();
  manager.refObjective = panel;
}

}  // namespace

void AddTutorial(Node& scene) {
  Node& holder = scene.AddChild("tutorial");
  auto& manager = holder.Add<TutorialManager>();
  manager.textAutoFeed = holder.Add<TextAutoFeed>(SecondsPerLetter);
  Node& root = holder.AddChild("lesson");
  root.Lift(layer::LessonShade);
  root.Hide();
  manager.refRoot = root;
  Node& shade = parts::Shade(root);
  shade.Add<FadeIn>();
  Node& glass = root.AddChild("glass");
  glass.SetBox(shade.WorldBox());
  glass.Lift(layer::LessonGlass);
  glass.Add<ReadOnArea>(Bind(manager, &TutorialManager::ReadOn));
  AddTextBox(root, manager);
  AddMarks(holder, manager);
  const bool isInBattle = scene.GetInChildren<GameplayPVE>() != nullptr;
  AddDragHint(holder, manager, isInBattle);
  AddObjective(holder, manager, isInBattle);
  manager.backstoryHandler = AddStory(holder);
}
