// The lessons' text box as it is drawn, in windows of every shape.
#include <SDL_image.h>
#include <gtest/gtest.h>
#include <unistd.h>

#include <cstring>

#include "data/player.h"
#include "engine/render/graphics.h"
#include "engine/text/text_layout.h"
#include "robot/game.h"
#include "robot/hand.h"
#include "robot/typical_player.h"
#include "support/lesson_steps.h"
#include "tutorials/text_auto_feed.h"

namespace {

// Takes two pictures of a lesson step, one with the text box and one without, and compares them
// area by area. The tests hand CheckStep to VisitAll, and the count in compared picks the window
// and shows at the end that enough steps were looked at.
class LessonTextBox : public testing::Test {
 protected:
  ~LessonTextBox() override { std::filesystem::remove(file); }

  Surface Look(Vec2 window) {
    // Each look overwrites the same file, so the picture is loaded at once, before the next one is
    // taken.
    game.GetApp().SavePicture(file, window);
    return Surface(IMG_Load(file.c_str()));
  }

  static bool AreSameIn(const Rect& area, const SDL_Surface& a, const SDL_Surface& b) {
    const Vec2 window{static_cast<float>(a.w), static_cast<float>(a.h)};
    // The canvas is fitted into the window by the smaller ratio and centred, so an area has to be
    // scaled and moved past the margin before it names pixels.
    const float scale = std::min(window.x / CanvasSize.x, window.y / CanvasSize.y);
    const Vec2 from = (window - CanvasSize * scale) * 0.5f + area.Position() * scale, to = from + area.Size() * scale;
    // Only pixels wholly inside count: edges at 10.4 and 20.7 give 11 to 19. An area without such
    // pixels counts as the same.
    const int left = std::max(0, int(from.x) + 1), right = std::min(a.w, int(to.x)), bytes = a.format->BytesPerPixel;
    for (int y = std::max(0, int(from.y) + 1); left < right && y < std::min(a.h, int(to.y)); ++y) {
      const auto row = [&](const SDL_Surface& s) { return static_cast<char*>(s.pixels) + y * s.pitch + left * bytes; };
      if (std::memcmp(row(a), row(b), static_cast<size_t>((right - left) * bytes)) != 0) return false;
    }
    return true;
  }

  // The canvas is the same in every window and large pictures are slow: each of those gets one step.
  void CheckStep() {
    constexpr Vec2 Windows[] = {{1280, 720}, {1920, 1080}, {800, 600}, {1260, 540}}, Smallest{640, 360};
    const Ref<TutorialManager> manager = TutorialManager::Instance();
    // Skip puts up the whole text, so the finished text is what gets measured and drawn.
    manager->textAutoFeed->Skip();
    robot::Wait(0.4f);
    if (!manager) return;  // The step has led to another scene.
    TutorialManager& lesson = *manager;
    if (!lesson.refTextBox->IsShown()) return;
    SCOPED_TRACE(lesson.CurrentText());
    const Label& label = *lesson.txtTextBox;
    EXPECT_LE(LayOutText(lesson.CurrentText(), label.style, label.node.size).size.y, label.node.size.y);

    const std::vector<Rect> areas = lesson.KeptClear();
    // An empty list passes all_of as well, so a step without a subject is neither drawn nor
    // counted.
    if (std::ranges::all_of(areas, [](const Rect& area) { return area.w == 0; })) return;
    const Vec2 window = compared < std::size(Windows) ? Windows[compared] : Smallest;
    ++compared;
    const Surface withBox = Look(window);
    lesson.refTextBox->alpha = 0;
    const Surface without = Look(window);
    // If the box were missing from the first picture, the checks below would pass for nothing, so
    // its own place must differ.
    EXPECT_FALSE(AreSameIn(lesson.refTextBox->WorldBox(), *withBox, *without)) << "the box is drawn where it stands";
    for (const Rect& area : areas) {
      EXPECT_TRUE(AreSameIn(area, *withBox, *without)) << "covered at " << area.x << "," << area.y;
    }
  }

  robot::Game game{{.seed = 1}};
  // The process id keeps tests that run at the same time from writing over each other's picture.
  std::filesystem::path file = std::filesystem::temp_directory_path() / ("lesson" + std::to_string(getpid()) + ".png");
  size_t compared = 0;
};

TEST_F(LessonTextBox, HoldsItsTextAndNeverCoversItsSubjectInTheFirstLessons) {
  game.Enter(SceneId::Title);
  lesson_steps::VisitAll([this] { CheckStep(); });
  EXPECT_GT(compared, 30u);
}

TEST_F(LessonTextBox, HoldsItsTextAndNeverCoversItsSubjectInTheIntroductions) {
  using enum TutorialShownLockId;
  robot::BecomeTypicalPlayer(350);
  // Without a tab the introduction is met in the deck scene, with one in the endless scene once
  // that tab is pressed.
  for (const auto& [lock, tab] : {std::pair<TutorialShownLockId, const char*>{BossChallengeIntro, nullptr},
                                  {TapChallengeIntro, nullptr},
                                  {BattleChestIntro, "Prestige"},
                                  {CharacterPanelIntro, "Characters"}}) {
    Player().SetTutorialShownLock(lock, 0);
    game.Enter(tab ? SceneId::Endless : SceneId::Deck);
    if (tab) robot::Press(tab);
    lesson_steps::VisitAll([this] { CheckStep(); }, [lock = lock] { return Player().IsShownLock(lock); });
  }
  EXPECT_GT(compared, 6u);
}

}  // namespace
