/*
 * Gives the client's cloud functions sound and damaged answers and checks that a call reports
 * exactly one verdict, success or failure. Functions is the table of calls; Succeeds runs one of
 * them, either against the backend or against an answer put into wire->instead. SoundAnswer
 * fetches a real answer, which the tests then spoil entry by entry, so a new entry in the
 * backend's answers is tested without a change here.
 */
#include "online/cloud/skorvin_funcs.h"

#include "online/inbox/inbox_runtime.h"
#include "records/ids/card_ids.h"
#include "support/online_game.h"

namespace {

using Verdict = Callback<bool>;

// Calls a function of the client, and tells whether that reports success.
struct Function {
  const char* name;
  std::function<void(const std::string& id, Verdict)> call;
  // Set where an answer with the status "200" must count as a failure; the other calls succeed
  // regardless of it.
  bool needsStatus = false;
};

// The callbacks differ in what follows the bool; this swallows the rest, so one Verdict fits them.
auto First(Verdict verdict) {
  return [verdict](bool ok, auto&&...) { verdict(ok); };
}

std::vector<Function> Functions() {
  using namespace SkorvinFuncs;
  return {
      {"player-createDefaultPlayer", [](Id id, Verdict v) { CreateDefaultPlayer("Ada", id, First(v)); }},
      {"player-playerExist", [](Id id, Verdict v) { PlayerExists(id, First(v)); }},
      {"player-updateCardUpgradePoint", [](Id id, Verdict v) { UpdateCardUpgradePoint(id, {}, v); }},
      {"inbox-getInboxAll", [](Id id, Verdict v) { GetInboxList(id, First(v)); }, true},
      {"inbox-claimInboxAt", [](Id id, Verdict v) { ClaimInboxAt(id, "", First(v)); }, true},
      {"inbox-getUnclaimedCount", [](Id id, Verdict v) { GetUnclaimedInboxCount(id, First(v)); }, true},
      {"arena-getAvailable", [](Id, Verdict v) { GetArenaAvailable(First(v)); }},
      {"arena-isWithinCurrentSeason", [](Id id, Verdict v) { IsWithinCurrentSeason(id, First(v)); }},
      {"arena-joinCurrentSeason", [](Id id, Verdict v) { JoinCurrentSeason(id, First(v)); }},
      {"arena-getCurrentSeasonRating", [](Id id, Verdict v) { GetCurrentSeasonRating(id, First(v)); }},
      {"arena-updateCurrentDefenseBoard",
       [](Id id, Verdict v) {
         UpdateCurrentDefenseBoard(id, {{CardId::FrdChef, 2, 0}}, First(v));
       }},
      {"arena-getDefenseBoard", [](Id id, Verdict v) { GetCurrentDefenseBoard(id, First(v)); }},
      {"arena-getPlayersInRange", [](Id id, Verdict v) { GetPlayersInRange(id, First(v)); }, true},
  };
}

Function FindFunction(std::string_view name) {
  const std::vector<Function> all = Functions();
  // The name must be in the table, since the result of find is not checked. The entry is returned
  // by value because the table dies here.
  return *std::ranges::find(all, name, &Function::name);
}

class CloudCalls : public OnlineGame {
 protected:
  CloudCalls() { SignUp(); }

  bool Succeeds(const Function& function, std::optional<FirebaseResponse> answer = {}) {
    // Drops the answer set for the previous call; with none given, the request reaches the
    // backend.
    wire->instead.clear();
    if (answer) wire->instead[function.name] = *answer;
    std::vector<bool> verdicts;
    function.call(Account().FirebaseUserId(), [&verdicts](bool ok) { verdicts.push_back(ok); });
    // The verdict must be in after two steps; at(0) throws if it is not.
    app.Step();
    app.Step();
    EXPECT_EQ(verdicts.size(), 1u) << "one answer for one call";
    return verdicts.at(0);
  }

  // What the backend really answers.
  CloudValue SoundAnswer(const Function& function) {
    // One request carries the arguments of several functions, so the table needs no column for
    // them.
    const CloudValue none = CloudValue::object();
    return Ask(function.name, {{"playername", "Ada"},
                               {"pushid", ""},
                               {"cardUpgradePoint", none},
                               {"defenseboard", {{{"cardid", "3"}, {"col", "2"}, {"row", "0"}}}}});
  }
};

TEST_F(CloudCalls, ACallGoesToItsRegionAndIsMarkedInTestModeOnly) {
  FirebaseDB& gateway = *FirebaseDB::Instance();
  gateway.testnetId = "trial";
  gateway.CallFunction("debug-ping", nullptr);
  EXPECT_EQ(wire->lastCall, "asia-northeast1 debug-ping {}");
  gateway.useTestnet = true;
  gateway.CallFunction("debug-ping", nullptr);
  EXPECT_EQ(wire->lastCall, R"(asia-northeast1 debug-ping {"testnet":"trial"})");
}

TEST_F(CloudCalls, ACallThatBringsNoAnswerFails) {
  for (const Function& function : Functions()) {
    SCOPED_TRACE(function.name);
    EXPECT_TRUE(Succeeds(function));
    EXPECT_FALSE(Succeeds(function, Faulted));
    EXPECT_FALSE(Succeeds(function, Cancelled));
    EXPECT_FALSE(Succeeds(function, Answer("<html>")));
    EXPECT_FALSE(Succeeds(function, Answer(R"({"data": 5})")));
    // Sound at its start, then 100,000 brackets that are never closed: deep nesting must end in a
    // plain failure like other broken text.
    EXPECT_FALSE(Succeeds(function, Answer(R"({"status": 422, "data": {"x": )" + std::string(100'000, '['))));

    CloudValue answer = SoundAnswer(function);
    answer["status"] = 422;
    EXPECT_TRUE(Succeeds(function, Answer(answer.dump()))) << "a status may be a number";
    answer["status"] = "200";
    EXPECT_EQ(Succeeds(function, Answer(answer.dump())), !function.needsStatus);
  }
}

TEST_F(CloudCalls, EachEntryOfAnAnswerMustBeThereAndOfItsKind) {
  for (const Function& function : Functions()) {
    const CloudValue sound = SoundAnswer(function);
    // Flattening gives one path to each leaf, such as "/levelData/3", and turns empty lists and
    // objects into null.
    const CloudValue leaves = sound.at("data").flatten();
    for (const auto& [path, value] : leaves.items()) {
      if (value.is_null()) continue;  // An empty list.
      SCOPED_TRACE(function.name + path);
      const CloudValue::json_pointer place("/data" + path);
      CloudValue answer = sound;
      // A leaf of the wrong kind: text for a bool, a bool for the rest.
      answer[place] = value.is_boolean() ? CloudValue("true") : CloudValue(true);
      EXPECT_FALSE(Succeeds(function, Answer(answer.dump())));

      // Paths ending in a digit lead to list entries or card ids. Removing one leaves a shorter
      // but sound answer, so these are not erased.
      const bool isOneOfMany = std::isdigit(place.back().front());
      if (isOneOfMany) continue;
      answer[place.parent_pointer()].erase(place.back());
      EXPECT_FALSE(Succeeds(function, Answer(answer.dump())));
    }
  }
}

TEST_F(CloudCalls, ABoardThatBreaksTheRulesIsNoAnswer) {
  const Function read = FindFunction("arena-getDefenseBoard");
  const auto board = [](const std::string& cards) {
    return Answer(R"({"data": {"exist": true, "levelData": {}, "defenseboard": [)" + cards + "]}}");
  };
  EXPECT_TRUE(Succeeds(read, board(R"({"cardid": 3, "col": "2", "row": 3})")));
  // In turn: a column where card 3 may not stand, a row beyond 3, an unknown card, one card twice,
  // two cards on one place.
  for (const char* cards : {R"({"cardid": 3, "col": 0, "row": 0})", R"({"cardid": 3, "col": 2, "row": 4})",
                            R"({"cardid": 88888, "col": 2, "row": 0})",
                            R"({"cardid": 3, "col": 2, "row": 0}, {"cardid": 3, "col": 2, "row": 1})",
                            R"({"cardid": 3, "col": 2, "row": 0}, {"cardid": 4, "col": 2, "row": 0})"}) {
    EXPECT_FALSE(Succeeds(read, board(cards))) << cards;
  }
}

TEST_F(CloudCalls, ACreationThatReportsAnErrorHasFailed) {
  // The answer carries data with a recovery code, yet the error decides.
  EXPECT_FALSE(Succeeds(FindFunction("player-createDefaultPlayer"),
                        Answer(R"({"error": "no", "data": {"recoverycode": "X"}})")));
}

}  // namespace
