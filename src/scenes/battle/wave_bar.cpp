#include "scenes/battle/wave_bar.h"

#include <cmath>

#include "core/ui/pop_up.h"
#include "engine/motion/tween.h"
#include "modes/battle/gameplay_pve.h"
#include "scenes/board/motion.h"
#include "scenes/board/orders.h"
#include "scenes/parts/parts.h"

namespace {

constexpr Rect Box{430, 8, 420, 56};
constexpr Vec2 StageMiddle{35, 27}, NextMiddle{384, 27};
constexpr Vec2 DotsMiddle{210, 17}, DotsAlone{210, 27};  // Without the health below them they are larger.
constexpr float AloneScale = 1.4f;
constexpr float DotSize = 16, DotStep = 26;
constexpr float CatchUpPerSecond = 10;  // The bar runs after the health, so that a hit can be seen.

class WaveBar : public Component {
 public:
  struct Parts {
    Ref<RollingText> stage, next;
    Ref<Bump> stageDisc;
    Ref<Slider> health;
    Ref<Node> bar, tooth, fightGlow, dots;
  };
  WaveBar(GameplayPVE& m, Parts p) : mode(m), parts(std::move(p)) {}

  void Awake() override {
    mode->Progression().Changed.Add(Bind(*this, &WaveBar::Refresh));
    mode->Progression().StageChanged.Add(Bind(*this, &WaveBar::OnStageChanged));
    Refresh();
  }

  void Update(float seconds) override {
    const float target = mode->Progression().Fill();
    const float now = parts.health->Value();
    const float step = std::min(1.f, CatchUpPerSecond * seconds);
    parts.health->SetQuietly(std::abs(target - now) < 0.002f ? target : Lerp(now, target, step));
  }

 private:
  void Refresh() {
    const ProgressionController& state = mode->Progression();
    parts.bar->SetShown(state.StageNumber() > 0);  // It pops up with the first wave.
    parts.health->node.SetShown(state.IsHealthBarActive());
    parts.dots->position = state.IsHealthBarActive() ? DotsMiddle : DotsAlone;
    parts.dots->scale = Vec2{1, 1} * (state.IsHealthBarActive() ? 1 : AloneScale);
    parts.tooth->SetShown(state.HasBossTooth());
    parts.fightGlow->SetShown(state.HasBossFightEffect());
    if (static_cast<int>(dots.size()) != state.WavePlotCount()) AddDots(state.WavePlotCount());
    for (int i = 0; i < static_cast<int>(dots.size()); ++i) Light(i, i < state.WaveNumber());
    parts.stage->SetText(std::to_string(state.StageNumber()));
    parts.next->SetText(std::to_string(state.StageNumber() + 1));
  }

  void OnStageChanged() {
    Refresh();
    parts.stageDisc->Do(1.25f, 0.4f);
  }

  void AddDots(int count) {
    for (const Dot& dot : dots) dot.image->node.Destroy();
    dots.clear();
    for (int i = 0; i < count; ++i) {
      const float x = (static_cast<float>(i) - static_cast<float>(count) / 2) * DotStep + (DotStep - DotSize) / 2;
      Node& dot = parts.dots->AddChild("dot");
      dot.SetBox({x, -DotSize / 2, DotSize, DotSize});
      dots.push_back({dot.Add<Image>("ui/dot/slate"), dot.Add<Bump>()});
    }
  }

  void Light(int index, bool isLit) {
    Dot& dot = dots[static_cast<size_t>(index)];
    if (dot.isLit == isLit) return;
    dot.isLit = isLit;
    dot.image->SetPicture(isLit ? "ui/dot/sun" : "ui/dot/slate");
    if (isLit) dot.bump->Do(1.6f);
  }

  struct Dot {
    Ref<Image> image;
    Ref<Bump> bump;
    bool isLit = false;
  };

  Ref<GameplayPVE> mode;
  Parts parts;
  std::vector<Dot> dots;
};

RollingText& AddStageDisc(Node& bar, Vec2 middle, parts::DiscSize size, Paint colour) {
  Label& now = parts::Disc(bar, middle, size, colour);
  Node& disc = *now.node.Parent();
  Label& before = parts::Text(disc, {.size = now.node.size, .style = now.style});
  disc.Add<Bump>();
  return disc.Add<RollingText>(now, before);
}

// Burns behind the bar while a boss is fought.
Node& AddFightGlow(Node& bar) {
  Node& glow = bar.AddChild("fight glow");
  glow.SetBox({-70, -50, Box.w + 140, Box.h + 100});
  glow.order = -1;
  Image& light = glow.Add<Image>("scenery/glow");
  light.look = {.tint = Colour(0xFF6A3A), .isAdditive = true};
  glow.Add<Beckon>(1.12f, true);
  return glow;
}

}  // namespace

void BuildWaveBar(Node& scene, GameplayPVE& mode) {
  Node& holder = scene.AddChild("wave bar");
  holder.position = Box.Position();
  holder.order = order::Screen;
  WaveBar::Parts view;
  view.fightGlow = AddFightGlow(holder);
  Node& bar = parts::Panel(holder, {.size = Box.Size()});
  bar.Add<PopUp>();
  view.bar = bar;
  view.health = parts::Bar(bar, {.at = {70, 29}, .size = {280, 20}, .colour = Paint::Coral});
  Node& dots = bar.AddChild("dots");
  view.dots = dots;
  view.next = AddStageDisc(bar, NextMiddle, parts::DiscSize::Middle, Paint::Lilac);
  view.stage = AddStageDisc(bar, StageMiddle, parts::DiscSize::Large, Paint::Sun);
  view.stageDisc = view.stage->node.Get<Bump>();
  view.tooth = parts::Icon(bar, {44, 31}, 32, "icon/ui/boss").node;
  holder.Add<WaveBar>(mode, std::move(view));
}
