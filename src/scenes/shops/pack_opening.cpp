#include "scenes/shops/pack_opening.h"

#include "core/constants/game_resource_format.h"
#include "core/dialogs/default_button.h"
#include "core/ui/layers.h"
#include "engine/motion/animator.h"
#include "engine/motion/camera_shake.h"
#include "engine/sound/audio.h"
#include "looks/effect.h"
#include "looks/figure.h"
#include "meta/packs/gain_card_pack_popup.h"
#include "meta/packs/pack_card_view.h"
#include "meta/packs/scale_and_move_tween.h"
#include "meta/packs/set_card_drop_rates.h"
#include "records/ids/audio_ids.h"
#include "records/ids/card_ids.h"
#include "records/ids/effect_ids.h"
#include "scenes/parts/block.h"
#include "scenes/parts/dialogs.h"
#include "scenes/parts/parts.h"

namespace {

constexpr int OpeningLayer = layer::Dialogs + 100;
constexpr Rect Machine{500, 504, 280, 212};
constexpr Vec2 GlowMiddle{640, 270};

// As long as the machine works. Who skips that hides it.
class Jingle : public Component {
 public:
  void OnShown() override { source->Play(GameResourceFormat::GetAudioString(AudioId::SFX_OpenCardPack)); }
  void OnHidden() override { source->Stop(); }

 private:
  std::unique_ptr<Audio::Source> source = Audio::Get().NewSource();
};

Image& AddLight(Node& parent, Vec2 middle, float size, const char* picture) {
  Image& light = *parts::AddBox(parent, {middle.x - size / 2, middle.y - size / 2, size, size}, picture).Get<Image>();
  light.look.isAdditive = true;
  return light;
}

void BuildCardView(Node& node) {
  auto& view = node.Add<PackCardView>();
  node.Add<ScaleAndMoveTween>();
  view.shine = node.AddChild("shine");
  Image& glow = AddLight(*view.shine, {}, 440, "scenery/glow");
  glow.node.order = -1;  // Behind its neighbours too.
  Label& tag = parts::RarityTag(*view.shine, {-66, 160}, CardRarity::Epic, 132);
  tag.node.Parent()->scale = {1.2f, 1.2f};  // It shrinks with the cards at the sides.
  view.Shone.Add([&glow, &tag](CardRarity rarity) {
    glow.look.tint = GameConstants::GetRarityColor(rarity).WithAlpha(0.6f);
    parts::ShowRarity(tag, rarity);
  });
  view.card = parts::CardFace(node, {-100, -140}, 200);
  view.newTag = parts::Badge(node, {62, -134}, "Shop/new_card").node.Parent();
  view.newTag->scale = {1.7f, 1.7f};
  view.newTag->angle = 8;
  Node& effect = node.AddChild("effect");
  effect.Hide();
  view.effect = effect.Add<Effect>(ToInt(GameplayEffectType::CardpackDrawEpic));
  view.effect->Ended.Add(Bind(effect, &Node::Hide));
}

void AddGlow(Node& glow, GainCardPackPopupV2& popup) {
  constexpr Vec2 Sparkles[] = {{120, 120}, {470, 100}, {790, 80},  {1130, 110},
                               {60, 420},  {300, 500}, {960, 520}, {1210, 430}};
  popup.glow = glow;
  Image& rays = AddLight(glow, GlowMiddle, 1060, "scenery/rays");
  rays.node.Rename("rays");
  rays.node.alpha = 0.65f;
  popup.refGlowParticles = {rays, AddLight(glow, GlowMiddle, 620, "scenery/glow")};
  Node& sparkles = glow.AddChild("sparkles");
  for (const Vec2 place : Sparkles) parts::Icon(sparkles, place, 34, "icon/ui/sparkles");
  glow.Add<Animator>(ClipSet::Load("pack"), "Glow");
}

void AddMachine(Node& stage, GainCardPackPopupV2& popup) {
  constexpr uint32_t Lamps[] = {0xF25C4F, 0xFFC02E, 0x4DB848, 0x34A9E0, 0xF25C4F};
  // It falls into the machine, and rests behind it.
  parts::AddBox(stage, {580, 530, 120, 168}, "ui/card/back").Rename("pack");
  Node& machine = parts::Panel(stage.AddChild("machine"), {.at = Machine.Position(), .size = Machine.Size()});
  machine.takesPointer = false;
  machine.pivot = {0.5f, 1};
  parts::Awning(machine, Paint::Coral, 44).position = {0, -12};
  Node& front = parts::Slate(machine, {.at = {27, 47}, .size = {226, 86}});
  for (size_t i = 0; i < std::size(Lamps); ++i) {
    Node& lamp = parts::AddBox(front, {18 + 40 * static_cast<float>(i), 16, 24, 24}, "ui/disc", Colour(Lamps[i]));
    lamp.Rename("lamp " + std::to_string(i));
  }
  parts::Swatch(front, {10, 52, 206, 24}, Colour(0x1A0E24));
  popup.machineAnimator = machine.Add<Animator>(ClipSet::Load("pack"));
  popup.originPos = {Machine.Centre().x, Machine.y + 110};

  Node& hint = stage.AddChild("skip");
  hint.size = CanvasSize;
  Button& skip = hint.Add<Button>();
  skip.Clicked.Add(Bind(popup, &GainCardPackPopupV2::SkipToShow));
  parts::SoundWith(skip);
  hint.Add<DefaultButton>();
  parts::Text(hint, {.at = {Machine.x, 654},
                     .size = {Machine.w, 40},
                     .text = "Shop/skip",
                     .style = parts::Aligned(parts::Body(17, tint::OnPlum), Align::Centre)});
  popup.skipHint = hint;
  popup.cancellor = parts::Button(stage, {.at = {538, 653},
                                          .size = {204, 48},
                                          .text = "Shop/take_cards",
                                          .onClick = Bind(popup, &GainCardPackPopupV2::OnCancelled)})
                        .node;
  popup.cancellor->Add<DefaultButton>();
}

Animator& AddPizzaBoy(Node& stage, const char* name, float x) {
  constexpr int Boy = ToInt(CardId::NeuPizzaBoy);
  Node& boy = stage.AddChild(name);
  boy.position = {x, 704};
  boy.scale = {0.66f, 0.66f};
  Animator& animator = boy.Add<Animator>(Figure::Clips(Boy), "char_duva");
  boy.Add<Figure>(Boy).isMirrored = x > CanvasSize.x / 2;
  return animator;
}

}  // namespace

GainCardPackPopupV2& BuildPackOpening(Node& scene) {
  Node& root = scene.AddChild("pack opening");
  root.Hide();
  root.order = OpeningLayer;
  parts::Shade(root, Colour(0x3A2458)).Rename("cover");
  Node& stage = root.AddChild("stage");
  stage.order = 1;
  Node& glow = stage.AddChild("glow");
  Node& cards = stage.AddChild("cards");
  cards.order = 2;
  root.Add<Animator>(ClipSet::Load("pack"));

  auto& popup = root.Add<GainCardPackPopupV2>(cards, BuildCardView);
  popup.camera = stage.Add<CameraShake>();
  popup.txtTitle = parts::Text(stage, {.at = {240, 14}, .size = {800, 52}, .style = parts::OnFace(32)});
  popup.popPositions = {{{640, 250}, 1.14f, 0},
                        {{398, 300}, 0.82f, -3.5f},
                        {{882, 300}, 0.82f, 3.5f},
                        {{212, 356}, 0.75f, -7},
                        {{1068, 356}, 0.75f, 7}};
  AddGlow(glow, popup);
  popup.pizzaBoiAnimators = {AddPizzaBoy(stage, "left boy", 404), AddPizzaBoy(stage, "right boy", 876)};
  AddMachine(stage, popup);
  popup.disableWhenMute = {root.AddChild("jingle").Add<Jingle>().node};
  return popup;
}

SetCardDropRates& BuildPackOdds(Node& scene) {
  auto [odds, box] = parts::AddDialog<SetCardDropRates>(scene, {.size = {720, 430}});
  const auto cell = [](Node& parent, Vec2 at, const TextStyle& style, const parts::Words& text = {}) -> Label& {
    return parts::Text(parent,
                       {.at = at, .size = {130, 30}, .text = text, .style = parts::Aligned(style, Align::Centre)});
  };
  odds.txtTitle =
      parts::Text(box, {.at = {40, 36}, .size = {640, 44}, .style = parts::Aligned(parts::Title(), Align::Centre)});
  Node& paper = parts::Paper(box, {.at = {26, 92}, .size = {430, 256}});
  cell(paper, {150, 14}, parts::Body(16, tint::OnPaper), "Shop/odds_any");
  cell(paper, {286, 14}, parts::Body(16, tint::OnPaper), "Shop/odds_guaranteed");
  for (size_t i = 0; i < odds.rows.size(); ++i) {
    const float y = 56 + 48 * static_cast<float>(i);
    parts::Rule(paper, {16, y - 10}, 398);
    parts::RarityTag(paper, {18, y}, SetCardDropRates::Rarities[i], 124);
    odds.rows[i] = {cell(paper, {150, y}, parts::Title(20, tint::Ink)),
                    cell(paper, {286, y}, parts::Title(20, tint::Ink))};
  }
  Node& well = parts::Slate(box, {.at = {468, 92}, .size = {226, 256}});
  const TextStyle lines = parts::Aligned(parts::Reading(), Align::Centre);
  odds.txtDropRates = parts::Text(well, {.at = {8, 16}, .size = {210, 160}, .style = lines});
  const TextStyle note = parts::Paragraph(14, tint::OnPlum, Align::Centre);
  parts::Text(well, {.at = {12, 172}, .size = {202, 70}, .text = "Shop/drop_rates_note", .style = note});
  odds.txtLegendary = parts::Text(
      box, {.at = {26, 360}, .size = {668, 40}, .style = parts::Aligned(parts::Body(18, tint::Sun), Align::Centre)});
  return odds;
}
