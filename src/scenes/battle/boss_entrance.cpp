#include "scenes/battle/boss_entrance.h"

#include <algorithm>

#include "board/effects/gameplay_effects.h"
#include "board/sides/enemy_controller.h"
#include "cards/catalogue/card_texts.h"
#include "core/animated/tween_object.h"
#include "core/shell/audio_manager.h"
#include "core/shell/wx_localization.h"
#include "engine/base/format.h"
#include "engine/scene/world.h"
#include "looks/figure.h"
#include "modes/endless/endless_gameplay.h"
#include "scenes/board/orders.h"
#include "scenes/parts/parts.h"

namespace {

constexpr float BannerY = 346, BannerHeight = 92, StripeHeight = 9;
constexpr float Overhang = 600;  // It spans the screen even on a small board.
constexpr float SlideSeconds = 0.25f, HoldSeconds = 1.1f, LeaveSeconds = 0.16f;
constexpr float SlideDistance = 420;

class BossEntrance : public TweenObject {
 public:
  struct Parts {
    Ref<Node> banner, content;
    Ref<Figure> boss;
    Ref<Label> text;
  };
  BossEntrance(EnemyController& e, Parts p) : enemy(e), parts(std::move(p)) {}

  void Awake() override {
    enemy->BossWaveStarted.Add(Bind(*this, &BossEntrance::OnBossWaveStarted));
    enemy->PlateController().CardReadyEnteredPlate.Add(Bind(*this, &BossEntrance::OnLanded));
  }

 private:
  void OnBossWaveStarted() {
    const WaveData* wave = enemy->CurrentWave();
    if (!wave) return;
    const auto strongest = std::max_element(wave->enemies.begin(), wave->enemies.end(),
                                            [](const EnemyInWaveData& a, const EnemyInWaveData& b) {
                                              return a.stats->health.MaxValue() < b.stats->health.MaxValue();
                                            });
    if (strongest == wave->enemies.end()) return;
    leader = strongest->id;
    StopRoutines();
    StartRoutine(Announce(leader));
  }

  Routine Announce(CardId id) {
    parts.boss->SetCharacter(ToInt(id));
    parts.text->SetText(Format(WxLocalization::GetValue("Battle/boss_comes"), CardTexts::GetTranslatedName(id)));
    parts.banner->Show();
    AudioManager::Play(AudioId::SFX_GenericSwipe);
    Slide(0, 1, SlideSeconds, Easing::CubicOut);
    co_await Seconds(SlideSeconds + HoldSeconds);
    Slide(1, 0, LeaveSeconds, Easing::CubicIn);
    co_await Seconds(LeaveSeconds);
    parts.banner->Hide();
  }

  void Slide(float from, float to, float seconds, Easing easing) {
    const auto step = [this](float openness, float) {
      parts.banner->scale.y = openness;
      parts.content->position.x = (1 - openness) * SlideDistance;
    };
    step(from, 0);
    World::Get().tweens.Start(*this, tweenKey, Tween<float>{from, to, seconds, easing, step});
  }

  void OnLanded(Plate& plate) {
    if (plate.CardId() != leader || !GameplayEffects::Instance()) return;
    leader = CardId::Undefined;
    effects::Show(GameplayEffectType::BigImpact, plate);
    GameplayEffects::Instance()->BigShakeCamera();
  }

  Ref<EnemyController> enemy;
  Parts parts;
  CardId leader = CardId::Undefined;
};

Node& AddBand(Node& parent, float y, float height, Colour colour) {
  Node& band = parent.AddChild("band");
  band.SetBox({-Overhang, y, CanvasSize.x + 2 * Overhang, height});
  band.Add<Image>("ui/white").look.tint = colour;
  return band;
}

}  // namespace

void BuildBossEntrance(Node& field, EndlessGameplay& mode) {
  Node& holder = field.AddChild("boss entrance");
  holder.order = order::Cloth - 1;
  holder.takesPointer = false;
  Node& banner = holder.AddChild("banner");
  banner.SetBox({0, BannerY - BannerHeight / 2, CanvasSize.x, BannerHeight});
  banner.Hide();
  AddBand(banner, -3, BannerHeight + 6, tint::Ink);
  AddBand(banner, 0, BannerHeight, Colour(0xF25F4E));
  AddBand(banner, StripeHeight, BannerHeight - 2 * StripeHeight, tint::Slate);

  Node& content = banner.AddChild("content");
  Node& boss = content.AddChild("boss");
  boss.position = {400, BannerHeight - StripeHeight - 2};
  boss.scale = {0.62f, 0.62f};
  BossEntrance::Parts view{.banner = banner, .content = content, .boss = {}, .text = {}};
  view.boss = boss.Add<Figure>(ToInt(CardId::NeuPizzaBoy));
  view.boss->hasShadow = false;
  view.text = parts::Text(
      content,
      {.at = {490, 0}, .size = {600, BannerHeight - 4}, .style = parts::Aligned(parts::OnFace(42), Align::Left)});
  holder.Add<BossEntrance>(*mode.Parts().enemy, std::move(view));
}
