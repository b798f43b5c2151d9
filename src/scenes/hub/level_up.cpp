#include <numbers>

#include "cards/upgrades/card_upgrade_ui.h"
#include "core/animated/tween_object.h"
#include "core/shell/audio_manager.h"
#include "data/player_data_controller.h"
#include "engine/scene/world.h"
#include "scenes/hub/upgrade_parts.h"
#include "scenes/parts/dialogs.h"
#include "scenes/parts/parts.h"

namespace {

constexpr float StarSize = 44, StarStep = 50;
constexpr int StarsInRow = 5;
constexpr Vec2 StarRoom{StarStep * StarsInRow, 2 * StarStep};

// A star for each level. The newest drops in on turning rays.
class LevelStars : public TweenObject {
 public:
  explicit LevelStars(Node& r) : rays(r) {}

  void Show(int level) {
    while (static_cast<int>(stars.size()) < level)
      stars.emplace_back(parts::Icon(node, {}, StarSize, "icon/ui/star").node);
    const int rows = (level + StarsInRow - 1) / StarsInRow;
    const float scale = std::min(1.f, StarRoom.y / (StarStep * static_cast<float>(rows)));
    node.scale = {scale, scale};
    for (int i = 0; i < static_cast<int>(stars.size()); ++i) {
      stars[i]->SetShown(i < level);
      const int inThisRow = std::min(StarsInRow, level - i / StarsInRow * StarsInRow);
      const float x = static_cast<float>(i % StarsInRow) - static_cast<float>(inThisRow) / 2;
      const float y = static_cast<float>(i / StarsInRow) - static_cast<float>(rows) / 2;
      stars[i]->position = Vec2{x, y} * StarStep + Vec2{StarStep - StarSize, StarStep - StarSize} * 0.5f;
      stars[i]->scale = {1, 1};
    }
    DropIn(*stars[level - 1]);
  }

  void Update(float seconds) override { rays->angle += DegreesPerSecond * seconds; }

 private:
  static constexpr float DegreesPerSecond = 40;

  void DropIn(Node& star) {
    constexpr float From = 2.4f, To = 1.25f, Wait = 0.25f, Seconds = 0.35f;
    rays->position = star.position + star.size * 0.5f;
    const auto step = [this, &star](float progress, float) {
      const float fall = std::max(0.f, (progress - Wait) / (1 - Wait));
      const float scale = From + (To - From) * Ease(Easing::CubicIn, fall);
      star.scale = {scale, scale};
      star.alpha = std::min(1.f, fall * 3);
      rays->scale = Vec2{0.2f, 0.2f} * (fall < 1 ? 0.f : 1.f);
    };
    step(0, 0);
    World::Get().tweens.Start(*this, tweenKey,
                              Tween<float>{.from = 0, .to = 1, .seconds = Wait + Seconds, .step = step});
  }

  Ref<Node> rays;
  std::vector<Ref<Node>> stars;
};

class LevelUp : public StandardUI {
 public:
  void Show(CardId id) {
    OnOpened();
    face->InitWithId(id);
    stars->Show(PlayerDataController::Instance()->GetCardLevel(id));
    AudioManager::PlayAudio(AudioId::SFX_Reward_Sound);
  }

  Ref<CardUI> face;
  Ref<LevelStars> stars;
};

}  // namespace

void hub::BuildLevelUp(Node& scene, CardUpgradeUI& upgrades) {
  constexpr float CardWidth = 160;
  auto [ui, box] = parts::AddDialog<LevelUp>(
      scene, {.title = "Generic/g_level_up", .size = {426, 592}, .awning = Paint::Sun, .isClosable = false});
  Node& view = parts::PrizeView(box, {.at = {26, 100}, .size = {374, 349}});
  ui.face = parts::CardFace(view, {(374 - CardWidth) / 2, 16}, CardWidth);
  Node& place = view.AddChild("stars");
  place.position = {374 / 2, 295};
  Node& rays = place.AddChild("rays");
  rays.Add<Sprite>("ui/rays").look.isAdditive = true;
  ui.stars = place.Add<LevelStars>(rays);
  parts::Button(box, {.at = {83, 480},
                      .size = {260, 68},
                      .text = "Generic/g_done",
                      .onClick = Bind(static_cast<StandardUI&>(ui), &StandardUI::OnClosed)});
  upgrades.LeveledUp.Add(Bind(ui, &LevelUp::Show));
}
