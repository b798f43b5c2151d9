/*
 * Lays out the way into a draft: a fan of cards, three rules below it and a fight card on the
 * right. The fight card is built before the DraftEntrance, which is handed it.
 */
#include "modes/challenges/bosses/challenge_selection.h"
#include "modes/challenges/draft/draft_entrance.h"
#include "records/ids/card_ids.h"
#include "scenes/challenges/challenge_screens.h"
#include "scenes/parts/parts.h"

namespace {

void AddFan(Node& view) {
  const struct {
    CardId card;
    Vec2 at;
    float angle;
  } fan[] = {{CardId::FrdTaekwando, {166, 42}, -10},
             {CardId::SeabieMobidus, {526, 42}, 10},
             {CardId::HawaiiDrumFlamer, {346, 22}, 0}};
  // The upright card is last in the list, so it is added over the two tilted ones.
  for (const auto& [card, at, angle] : fan) parts::CardFace(view, at, 170, card).node.angle = angle;
}

}  // namespace

void challenges::BuildDraftTab(Node& tab) {
  AddFan(parts::PrizeView(tab, {.at = {48, 148}, .size = {868, 310}}));
  const std::pair<const char*, const char*> rules[] = {{"icon/ui/decks", "Challenges/draft_rule_picks"},
                                                       {"icon/ui/swords", "Challenges/draft_rule_fair"},
                                                       {"icon/ui/gift", "Challenges/draft_rule_keep"}};
  // Rows start at 472, 538 and 604; the last ends at 662, level with the 514 high fight card
  // placed at 148.
  float y = 472;
  for (const auto& [icon, text] : rules) {
    parts::Row(tab, {.at = {48, y}, .size = {868, 58}, .icon = icon, .text = text});
    y += 66;
  }
  ChallengeSelection& card = BuildFightCard(tab);
  card.node.position = {940, 148};
  tab.Add<DraftEntrance>(card);
}
