// A stored value that is signed correctly but makes no sense costs the player nothing else.
#include "data/storage/secured_player_prefs.h"
#include "robot/belongings.h"
#include "robot/script.h"
#include "support/whole_game.h"

namespace {

struct Spoiled {
  const char* key;
  std::string text;
  const char* mayChange;  // How the names of those belongings begin.
  const char* steps;      // From the hub to where it is used.
};

constexpr const char* ToChests = "press Continue; wait 2; press Prestige; wait 5";

// The texts will be signed properly but hold numbers at the edge of int, unknown ids or the wrong
// kind of JSON.
const Spoiled Cases[] = {
    {"artifact_1", "23|2147483647", "artifact", "press Artifacts; press artifact #1"},
    {"artifact_1", "88888|1", "artifact", "press Artifacts"},
    {"tcu_1", "10|2147483647", "research", "press Taps; press Research; press AddTapDamage"},
    {"battlechest_1", R"({"id":"2","index":"2147483647"})", "chests", ToChests},
    {"battlechest_1", R"({"id":"-1"})", "chests", ToChests},
    {"cardpackprogress_0", R"({"id":"DailyFreePack","index":"2147483647"})", "packs", "press Shop; press Open"},
    {"dtav_0", R"({"id":"tcu_tries","time":"3155378975999999999","value":"-2147483648"})", "-", "press Taps"},
    {"dtav_0", R"({"id":"daily_login","time":"1","value":"2147483647"})", "-", "wait 2"},
    {"dms_", R"({"index":"2147483647","claimedIndex":"-5"})", "today's streak", "press Missions"},
    {"dms_due_day", "soon", "-", "press Missions"},
    {"hcrun_0", R"({"index":"-7"})", "heroes", "press Bosses; press Heroes; press Neighbourhood"},
    {"careerstats_", "[]", "tap score", "press Career"},
    {"inbox_open_claim", R"({"giftvalues":"many"})", "-", "press Inbox"},
};

class SpoiledRecord : public WholeGame, public testing::WithParamInterface<size_t> {};

TEST_P(SpoiledRecord, IsPlayedOnAndTheRestStays) {
  const Spoiled& c = Cases[GetParam()];
  // The brackets make one operand a std::string, since two bare char pointers cannot be added.
  SCOPED_TRACE(c.key + (": " + c.text));
  // Reads the belongings anew at each call and leaves out those that the case allows to change, so
  // that before and after can be compared.
  const auto theRest = [&c] {
    robot::Belongings all = robot::CurrentBelongings();
    std::erase_if(all, [&c](const auto& one) { return one.first.starts_with(c.mayChange); });
    return all;
  };
  robot::BecomeTypicalPlayer(512);
  robot::SaveTypicalRun(280);
  game.Enter(SceneId::Title);
  // Pausing saves the record, so the spoiled value has to be written after it to replace the sound
  // one.
  app.SetPaused(true);
  const robot::Belongings before = theRest();
  SecuredPlayerPrefs::SetString(c.key, c.text);
  Preferences::Get().Save();
  // The game comes back with what Save() put in the file, not with what it held in memory.
  game.RestartAfterPowerCut();
  EXPECT_EQ(robot::Differences(before, theRest()), "");
  // Playing on is a check of its own. The first case gives "home; wait 1; home; press Artifacts;
  // press artifact #1; home".
  robot::Play(game, std::string("home; wait 1; home; ") + c.steps + "; home");
}

// The range follows the size of the array, so a row added to Cases is run without a change here.
INSTANTIATE_TEST_SUITE_P(Cases, SpoiledRecord, testing::Range(size_t{0}, std::size(Cases)));

}  // namespace
