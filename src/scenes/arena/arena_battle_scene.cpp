#include <algorithm>

#include "board/sides/player_deck.h"
#include "core/animated/motion.h"
#include "core/shell/audio_manager.h"
#include "core/ui/layers.h"
#include "data/player_name.h"
#include "engine/scene/scenes.h"
#include "engine/scene/world.h"
#include "engine/tables/table.h"
#include "modes/arena/arena_battle.h"
#include "modes/hud/progression_ui.h"
#include "scenes/battle/battle_scene.h"
#include "scenes/board/orders.h"
#include "scenes/parts/block.h"
#include "scenes/parts/parts.h"
#include "scenes/scene_builders.h"

namespace {

// 3, 2, 1, from the moment it is shown.
class Countdown : public Component {
 public:
  explicit Countdown(float allSeconds) : seconds(allSeconds) {}
  void OnShown() override { StartRoutine(Count()); }

 private:
  Routine Count() {
    constexpr int First = 3;
    for (int number = First; number > 0; --number) {
      node.Get<Label>()->SetText(std::to_string(number));
      node.Get<Bump>()->Do(1.5f);
      AudioManager::PlayAudio(AudioId::SFX_SelectCard);
      co_await Seconds(seconds / First);
    }
  }

  float seconds;
};

Node& AddCountdown(Node& screen, float seconds) {
  Node& counter = parts::Text(screen, {.at = {560, 270}, .size = {160, 130}, .style = parts::OnFace(96)}).node;
  counter.Hide();
  counter.Add<Bump>();
  counter.Add<Countdown>(seconds);
  return counter;
}

// Says why the fight is over. The screen is left a second later, so the word comes along and stays over the next one.
class LastWord : public Component {
 public:
  void Say(AudioId sound) {
    constexpr float StaySeconds = 3.5f, FadeSeconds = 0.4f;
    node.SurviveSceneChange();
    Scenes::Get().Loaded.Add(Bind(*this, &LastWord::MakeWay));
    node.Lift(layer::Notices);
    node.Show();
    node.Get<Bump>()->Do(1.5f);
    AudioManager::PlayAudio(sound);
    World::Get().tweens.Start(
        *this, "last word",
        Tween<float>{.from = StaySeconds,
                     .to = 0,
                     .seconds = StaySeconds,
                     .step = [this](float left, float) { node.alpha = std::min(1.f, left / FadeSeconds); },
                     .done = [this] { node.Destroy(); }});
  }

 private:
  // The arena's page only has room above its boxes, and the hub behind it only between its counters and the gear.
  void MakeWay() {
    node.SetBox({1010, 4, 200, 56});
    node.Get<Label>()->style.size = 36;
  }
};

void AddLastWord(Node& screen, Event<>& end, const char* text, AudioId sound) {
  Node& word =
      parts::Text(screen, {.at = {240, 270}, .size = {800, 130}, .text = text, .style = parts::OnFace(80)}).node;
  word.Hide();
  word.Add<Bump>();
  end.Add([&last = word.Add<LastWord>(), sound] { last.Say(sound); });
}

constexpr Rect OwnName{202, 584, 430, 74}, RivalsName{648, 584, 430, 74};

// With the first of its cards as the face of the side.
void AddName(Node& names, const ArenaBattleData& side, bool isPlayer) {
  constexpr Vec2 Size = OwnName.Size();
  constexpr float FaceSize = 58, Margin = 10, TextStart = 80;
  Node& bar = parts::AddBox(names, isPlayer ? OwnName : RivalsName, isPlayer ? "ui/button-l/sky" : "ui/button-l/coral");
  if (!side.defenseBoard.empty()) {
    parts::Thumbnail(bar, {isPlayer ? Margin : Size.x - Margin - FaceSize, 6}, FaceSize, side.defenseBoard[0].cardId);
  }
  parts::Text(bar, {.at = {isPlayer ? TextStart : 40, 0},
                    .size = {Size.x - TextStart - 40, Size.y - 6},
                    .text = parts::Fixed(ShownPlayerName(side.name)),
                    .style = parts::Aligned(parts::OnFace(26), isPlayer ? Align::Left : Align::Right)});
}

void AddNames(Node& screen, const ArenaBattleInstance& battle) {
  AddName(screen, battle.playerBattleData, true);
  AddName(screen, battle.otherBattleData, false);
  parts::Disc(screen, {640, 621}, parts::DiscSize::Large, Paint::Sun, "Arena/versus");
}

}  // namespace

void BuildArenaBattle(Node& root) {
  const Table table = ReadAsOneRow("modes/arena.json");
  const ArenaBattleSettings rules = ReadArenaBattleSettings(table[0].Row("battle"));
  BattleFields fields = ReadBattleFields(table[0]);
  fields.waves.disableBossSizing = true;
  fields.leaveQuestion = "Arena/leave_question";
  fields.isOnlyWatched = true;
  const BattleScene<ArenaBattle> battle = BuildBattle<ArenaBattle>(root, fields, rules);
  battle.battlefield.deck.node.position = OwnName.Centre();  // Hidden, but the player's cards still come from there.
  ArenaBattle& mode = battle.mode;
  mode.lossByLeaving = [] { return std::string(); };

  Node& screen = root.AddChild("arena");
  screen.order = order::Screen;
  mode.refBattleCounter = AddCountdown(screen, rules.counterWait);
  AddLastWord(screen, mode.Won, "Arena/won", AudioId::SFX_Reward_Sound);
  AddLastWord(screen, mode.Lost, "Arena/lost", AudioId::SFX_CommonCardPack);
  AddLastWord(screen, mode.TimeRanOut, "Challenges/lost", AudioId::SFX_CommonCardPack);
  mode.Prepared.Add([&screen](const ArenaBattleInstance& battle) { AddNames(screen, battle); });
  mode.Progression().SetPortrait("icon/ui/swords");
  parts::Button(screen, {.at = {1100, 12},
                         .size = {164, 48},
                         .text = "Arena/surrender",
                         .colour = Paint::Coral,
                         .onClick = Bind(mode, &ArenaBattle::Surrender)});
}
