#include "scenes/battle/brains_bar.h"

#include "board/drops/brains.h"
#include "core/animated/incrementing_number_text.h"
#include "core/shell/wx_localization.h"
#include "engine/base/format.h"
#include "modes/battle/gameplay_pve.h"
#include "scenes/board/motion.h"
#include "scenes/board/orders.h"
#include "scenes/parts/parts.h"

namespace {

constexpr Rect Box{16, 76, 196, 134};
constexpr float BrainSize = 42;

class BrainsBar : public Component {
 public:
  struct Parts {
    Ref<IncrementingNumberText> count;
    Ref<Label> price, level, gain;
    Ref<Slider> progress;
    Ref<Node> glow;
    Ref<Bump> brain;
    Ref<Beckon> button;
  };
  BrainsBar(GameplayPVE& m, Parts p) : mode(m), parts(std::move(p)) {}

  void Awake() override {
    mode->BrainsChanged.Add(Bind(*this, &BrainsBar::Refresh));
    mode->CurrentShareLevelChanged.Add([this](int) { Refresh(); });
    WxLocalization::LanguageChanged().Add(Bind(*this, &BrainsBar::Refresh));
  }
  void Start() override { Refresh(); }
  void OnCollected(const Number&) { parts.brain->Do(1.25f); }

 private:
  void Refresh() {
    parts.count->SetText(mode->CurrentBrains());
    parts.price->SetText(Format(WxLocalization::GetValue("Battle/next_level"), mode->TargetValue()));
    parts.level->SetText(Format(WxLocalization::GetValue("Battle/level"), mode->CurrentShareLevel()));
    parts.progress->SetQuietly(
        std::min(1.f, static_cast<float>((mode->CurrentBrains() / mode->TargetValue()).ToDouble())));
    const int levels = mode->LevelBoostAvailable() ? mode->LevelBoostAvailableCount().jumpIndex : 0;
    parts.gain->SetText(levels > 0 ? "+" + std::to_string(levels) : "");
    parts.glow->SetShown(levels > 0);
    parts.button->SetOn(levels > 0);
  }

  Ref<GameplayPVE> mode;
  Parts parts;
};

}  // namespace

void BuildBrainsBar(Node& scene, GameplayPVE& mode, BulkCollector& collector, Callback<> openLevels) {
  Node& panel = parts::Panel(scene, {.at = Box.Position(), .size = Box.Size()});
  panel.order = order::Screen;
  BrainsBar::Parts view;
  const Vec2 brain = BrainsCounterPlace - Box.Position() - Vec2{BrainSize, BrainSize} * 0.5f;
  view.brain = parts::Icon(panel, brain, BrainSize, "icon/currencies/brains").node.Add<Bump>();
  view.count = parts::Text(panel, {.at = {61, 8}, .size = {126, 28}, .style = parts::Title(20)})
                   .node.Add<IncrementingNumberText>();
  view.price = parts::Text(panel, {.at = {61, 33}, .size = {126, 20}, .style = parts::Body(14, tint::OnPlum)});
  view.progress = parts::Bar(panel, {.at = {14, 60}, .size = {168, 14}});

  Node& place = panel.AddChild("level button");
  place.SetBox({12, 80, 172, 36});
  view.button = place.Add<Beckon>();
  Node& glow = place.AddChild("glow");
  glow.SetBox({-14, -14, 200, 64});
  glow.Add<Image>("scenery/glow").look = {.tint = Colour(0xFFC94A), .isAdditive = true};
  view.glow = glow;
  Button& button = parts::Button(
      place, {.size = place.size, .text = parts::Fixed(""), .colour = Paint::Sun, .onClick = std::move(openLevels)});
  view.level = button.Content().GetInChildren<Label>();
  view.gain = parts::GainBadge(panel, {Box.w - 18, 84});
  collector.CollectedBulk.Add(Bind(panel.Add<BrainsBar>(mode, std::move(view)), &BrainsBar::OnCollected));
}
