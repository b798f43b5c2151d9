#include "cards/upgrades/card_upgrade_popup.h"

#include "core/shell/audio_manager.h"
#include "data/player.h"
#include "engine/scene/world.h"

namespace {

constexpr float StarSize = 44, StarStep = 50;
constexpr int StarsInRow = 5;
constexpr float RowsInView = 2;  // More of them shrink.
constexpr float DegreesPerSecond = 40;

}  // namespace

void LevelStars::Show(int level) {
  while (static_cast<int>(stars.size()) < level) AddStar();
  const int rows = (level + StarsInRow - 1) / StarsInRow;
  const float scale = std::min(1.f, RowsInView / static_cast<float>(rows));
  node.scale = {scale, scale};
  for (int i = 0; i < static_cast<int>(stars.size()); ++i) {
    stars[i]->SetShown(i < level);
    const int inThisRow = std::min(StarsInRow, level - i / StarsInRow * StarsInRow);
    const float x = static_cast<float>(i % StarsInRow) - static_cast<float>(inThisRow) / 2;
    const float y = static_cast<float>(i / StarsInRow) - static_cast<float>(rows) / 2;
    stars[i]->position = Vec2{x, y} * StarStep + Vec2{StarStep - StarSize, StarStep - StarSize} * 0.5f;
    stars[i]->scale = {1, 1};
    stars[i]->alpha = 1;  // The popup may have been closed before this one had landed.
  }
  DropIn(*stars[level - 1]);
}

void LevelStars::Update(float seconds) { rays->angle += DegreesPerSecond * seconds; }

void LevelStars::AddStar() {
  Node& star = node.AddChild("star");
  star.size = {StarSize, StarSize};
  star.Add<Image>("icon/ui/star").keepsShape = true;
  stars.emplace_back(star);
}

void LevelStars::DropIn(Node& star) {
  constexpr float From = 2.4f, To = 1.25f, Wait = 0.25f, Seconds = 0.35f;
  rays->position = star.position + star.size * 0.5f;
  const auto step = [this, &star](float progress, float) {
    const float fall = std::max(0.f, (progress - Wait) / (1 - Wait));
    const float scale = Lerp(From, To, Ease(Easing::CubicIn, fall));
    star.scale = {scale, scale};
    star.alpha = std::min(1.f, fall * 3);
    rays->SetShown(fall >= 1);
  };
  step(0, 0);
  World::Get().tweens.Start(*this, tweenKey, Tween<float>{.from = 0, .to = 1, .seconds = Wait + Seconds, .step = step});
}

void CardUpgradePopup::Show(CardId id) {
  OnOpened();
  cardUI->InitWithId(id);
  stars->Show(Player().GetCardLevel(id));
  AudioManager::PlayAudio(AudioId::SFX_Reward_Sound);
}
