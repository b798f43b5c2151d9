#include "endless_cards/poker_cards_data.h"
#include "endless_cards/screen/active_card_skill_panel.h"
#include "endless_cards/screen/poker_cards_ui.h"
#include "endless_cards/screen/skill_button_hover.h"
#include "engine/input/long_press.h"
#include "engine/motion/animator.h"
#include "scenes/board/orders.h"
#include "scenes/parts/block.h"
#include "scenes/parts/parts.h"
#include "scenes/run_cards/card_views.h"
#include "scenes/run_cards/run_cards.h"

namespace {

constexpr float SlotSide = 60, SlotStep = 68, RowWidth = 196, SkillGap = 8;
constexpr Vec2 CastPlace{640, 250};
constexpr float CastHeight = 270;
constexpr int OverSheets = order::Sheets + 10;

// Keeps its node below a panel that folds, and in that one's place while it is hidden.
class Below : public Component {
 public:
  explicit Below(const Node& panel) : above(panel) {}
  void Layout() override { node.position = above.position + Vec2{0, above.IsShown() ? above.size.y + SkillGap : 0}; }

 private:
  const Node& above;
};

// A tooltip as high as its description, with a last line only while there are hours to show.
class FitToTexts : public Component {
 public:
  FitToTexts(const Label& d, const Label& t) : description(d), time(t) {}
  void Layout() override {
    const Node& box = description.node;
    time.node.position.y = box.position.y + Painter::MeasureText(description.Text(), description.style, box.size.x).y;
    node.size.y = time.node.position.y + (time.Text().size() > 1 ? 32 : 10);
  }

 private:
  const Label &description, &time;
};

Node& AddTooltip(Node& row, float slotMiddle, ActiveCardSkillPanel::Slot& slot) {
  Node& bubble = parts::AddBox(row, {0, SlotSide + 15, RowWidth, 36}, "ui/tooltip");
  bubble.Hide();
  bubble.Lift(OverSheets);
  bubble.takesPointer = false;
  parts::AddBox(bubble, {slotMiddle - 14, -11, 28, 14}, "ui/tooltip/arrow").angle = 180;
  const Vec2 line{RowWidth - 16, 24};
  slot.hoverNameText = parts::Text(
      bubble, {.at = {8, 6}, .size = line, .style = parts::Aligned(parts::Body(17, tint::Ink), Align::Centre)});
  const TextStyle reading = parts::Paragraph(15, tint::OnPaper, Align::Centre, 1.2f);
  slot.hoverDescText = parts::Text(bubble, {.at = {8, 30}, .size = {line.x, 140}, .style = reading});
  slot.hoverTimeText = parts::Text(
      bubble, {.at = {8, 0}, .size = line, .style = parts::Aligned(parts::Title(17, tint::Ink), Align::Centre)});
  bubble.Add<FitToTexts>(*slot.hoverDescText, *slot.hoverTimeText);
  return bubble;
}

// Lies below the button of a slot, and leads to where it is filled.
void AddEmptySlot(Node& row, const Rect& box, Callback<> choose) {
  Node& well = parts::Slate(row, {box.Position(), box.Size()});
  well.Rename("empty slot");
  parts::Icon(well, {20, 20}, 20, "icon/ui/plus").node.alpha = 0.6f;
  parts::Pressable(well, std::move(choose));
  parts::LightWith(well, well);
}

void AddSlot(Node& row, int index, ActiveCardSkillPanel& panel, PokerCardsUI& cards) {
  constexpr float MedalSize = 46;
  constexpr Vec2 MedalAt{7, 5};
  const Rect box{SlotStep * static_cast<float>(index), 0, SlotSide, SlotSide};
  AddEmptySlot(row, box, Bind(cards, &PokerCardsUI::OpenToChooseSkill, index));

  ActiveCardSkillPanel::Slot& slot = panel.slots.emplace_back();
  Node& node = row.AddChild("skill");
  node.SetBox(box);
  ButtonLook look = parts::LookOf({"ui/icon-button", 5, 0}, Paint::Plum);
  look.disabled = look.normal;  // The shade says it.
  Button& button = node.Add<Button>(look);
  button.Clicked.Add(Bind(panel, &ActiveCardSkillPanel::TriggerSkill, index));
  node.Add<LongPress>();  // Who holds it wants to read about it, as with a card in the hand.
  slot.skillButton = button;
  slot.imgSkillIcon = parts::Icon(button.Content(), MedalAt, MedalSize, {});
  Image& shade = parts::Icon(button.Content(), MedalAt, MedalSize, "ui/disc");
  shade.look.tint = tint::Ink.WithAlpha(0.66f);
  shade.look.isFlipped = true;  // So that it shrinks clockwise.
  shade.fill = Fill::Radial;
  slot.cooldownImage = shade;
  slot.miniTimeText = parts::Text(button.Content(), {.size = {SlotSide, SlotSide - 5}, .style = parts::OnFace(16)});
  node.Add<SkillButtonHover>(AddTooltip(row, box.x + SlotSide / 2, slot));
}

// Hidden until a clip is played, and again after it.
Animator& AddStage(Node& parent, const std::string& name) {
  Node& node = parent.AddChild(name);
  node.Hide();
  node.takesPointer = false;
  node.Lift(OverSheets + 1);
  auto& animator = node.Add<Animator>(ClipSet::Load("skill_cast"));
  animator.Offer("Done", Bind(node, &Node::Hide));
  return animator;
}

void AddWarning(Node& row, ActiveCardSkillPanel& panel) {
  constexpr Vec2 Size{236, 36};
  panel.cooldownWarningAnimator = AddStage(row, "warning");
  Node& pill = parts::Slate(panel.cooldownWarningAnimator->node, {.at = {-Size.x - SkillGap, 12}, .size = Size});
  panel.cooldownWarningText = parts::Text(
      pill, {.at = {10, 0}, .size = Size - Vec2{20, 0}, .style = parts::Aligned(parts::Title(18), Align::Centre)});
}

void AddLight(Node& parent, const std::string& picture, float size, Colour colour) {
  Image& light = parts::Icon(parent, Vec2{size, size} * -0.5f, size, picture);
  light.look.tint = colour;
  light.look.isAdditive = true;
}

// The world turns dusky, and the card stands in its own light.
void AddCast(Node& holder, ActiveCardSkillPanel& panel) {
  panel.triggerCardAnimator = AddStage(holder, "cast");
  Node& stage = panel.triggerCardAnimator->node;
  Node& dusk = parts::AddBox(stage, parts::BoxAt({}, CanvasSize), "ui/white", tint::Ink.WithAlpha(0.6f));
  dusk.Rename("dusk");
  dusk.Lift(order::Blankets - 1);

  Node& flying = stage.AddChild("flying");
  flying.position = CastPlace;
  auto& view = flying.Add<PokerCardsCardSelect>();
  panel.triggerCardSelect = view;
  AddLight(flying.AddChild("wave"), "effect/hoop", 1100, tint::Sun.WithAlpha(0.6f));
  Node& halo = flying.AddChild("halo");
  AddLight(halo, "effect/glow", 440, tint::Sun.WithAlpha(0.5f));
  AddLight(halo, "effect/rays", 640, tint::Sun.WithAlpha(0.55f));
  AddArcanumPicture(flying.AddChild("card"), {}, CastHeight, view);
  Node& name = flying.AddChild("name");
  name.position.y = CastHeight / 2 + 26;
  view.txtFullName = parts::Text(name, {.at = {-220, -28}, .size = {440, 56}, .style = parts::OnFace(38)});
}

}  // namespace

void BuildSkillPanel(Node& scene, const Node& above, PokerCardsUI& cards) {
  Node& holder = scene.AddChild("skills");
  holder.order = order::Screen;
  auto& panel = holder.Add<ActiveCardSkillPanel>(cards);
  Node& row = holder.AddChild("slots");
  row.Add<Below>(above);
  for (int slot = 0; slot < SO_PokerCardsStaticData::Instance().skillSelectMaxCount; ++slot) {
    AddSlot(row, slot, panel, cards);
  }
  AddWarning(row, panel);
  AddCast(holder, panel);
  cards.activeCardSkillPanel = panel;
  cards.refActiveSkillPanel = row;
}
