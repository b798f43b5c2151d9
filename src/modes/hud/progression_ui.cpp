#include "modes/hud/progression_ui.h"

#include <cmath>

#include "core/animated/motion.h"
#include "core/constants/game_resource_format.h"
#include "engine/draw/sprite.h"
#include "engine/motion/animator.h"
#include "engine/widgets/slider.h"
#include "modes/hud/progression_controller.h"

namespace {

constexpr Vec2 DotsMiddle{210, 17}, DotsAlone{210, 27};  // Without the health below them they are larger.
constexpr float AloneScale = 1.4f;
constexpr float HealthBelowDots = 29, HealthAlone = 17;
constexpr float DotSize = 16, DotStep = 26;
constexpr float CatchUpPerSecond = 10;  // The bar runs after the health, so that a hit can be seen.

}  // namespace

void ProgressionUI::Update(float seconds) {
  const float now = parts.health->Value();
  const float step = std::min(1.f, CatchUpPerSecond * seconds);
  parts.health->SetQuietly(std::abs(fill - now) < 0.002f ? fill : Lerp(now, fill, step));
}

void ProgressionUI::OnProgressChanged(const ProgressionDelta& delta) {
  if (!maxValue.IsZero()) fill = std::clamp((delta.currentValue / maxValue).ToFloat(), 0.f, 1.f);
}

int ProgressionUI::PercentLeft() const { return static_cast<int>(std::ceil(100 * fill)); }

void ProgressionUI::SetBoss(CardId id) { SetPortrait(GameResourceFormat::GetCharacterThumbnailString(id)); }

void ProgressionUI::SetPortrait(std::string_view picture) { parts.face->SetPicture(picture); }

void ProgressionUI::InitWavePlots(int count) {
  for (const Dot& dot : std::exchange(dots, {})) dot.image->node.Destroy();
  for (int i = 0; i < count; ++i) {
    const float x = (static_cast<float>(i) - static_cast<float>(count) / 2) * DotStep + (DotStep - DotSize) / 2;
    Node& dot = parts.dots->AddChild("dot");
    dot.SetBox({x, -DotSize / 2, DotSize, DotSize});
    dots.push_back({dot.Add<Image>("ui/dot/slate"), dot.Add<Bump>()});
  }
  Refresh();
}

void ProgressionUI::SetStageNumber(int value, bool nextIsBoss) {
  Set(stageNumber, value);
  parts.stage->SetText(std::to_string(value));
  parts.next->SetText(std::to_string(value + 1));
  parts.stageDisc->Do(1.25f, 0.4f);
  parts.nextStageBall->Play("Start");
  SetBossTooth(nextIsBoss);
}

void ProgressionUI::Refresh() {
  const bool hasStages = allowsStages && stageNumber > 0;
  parts.bar->SetShown(stageNumber > 0 || waveNumber > 0 || hasHealthBar);
  parts.stageIndicators->SetShown(hasStages);
  parts.portrait->SetShown(!hasStages);
  parts.health->node.SetShown(hasHealthBar);
  parts.health->node.position.y = dots.empty() ? HealthAlone : HealthBelowDots;
  parts.dots->position = hasHealthBar ? DotsMiddle : DotsAlone;
  parts.dots->scale = Vec2{1, 1} * (hasHealthBar ? 1 : AloneScale);
  for (size_t i = 0; i < dots.size(); ++i) Light(dots[i], static_cast<int>(i) < waveNumber);
}

void ProgressionUI::Light(Dot& dot, bool isLit) {
  if (std::exchange(dot.isLit, isLit) == isLit) return;
  dot.image->SetPicture(isLit ? "ui/dot/sun" : "ui/dot/slate");
  if (isLit) dot.bump->Do(1.6f);
}
