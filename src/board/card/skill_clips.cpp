#include "board/card/skill_clips.h"

#include <algorithm>
#include <set>

#include "board/card/card_passive.h"
#include "cards/catalogue/card_factory.h"
#include "engine/base/format.h"
#include "engine/tables/table.h"
#include "looks/figure.h"
#include "records/ids/card_ids.h"

namespace {

std::set<int> ConnectsOf(const ClipSet& clips) {
  constexpr int ForTheCard[] = {Figure::AttackConnect, Figure::ActionDone, Figure::EntranceStart, Figure::EntranceEnd};
  std::set<int> connects;
  for (const auto& [name, clip] : clips) {
    if (!IsSkillClip(name)) continue;
    for (const ClipEvent& event : clip.events) {
      if (event.call.empty() && std::ranges::count(ForTheCard, event.id) == 0) connects.insert(event.id);
    }
  }
  return connects;
}

std::string Listed(const std::set<int>& numbers, const char* none) {
  std::string list;
  for (const int number : numbers) list += (list.empty() ? "" : ", ") + std::to_string(number);
  return list.empty() ? none : list;
}

}  // namespace

bool IsSkillClip(std::string_view name) { return name.starts_with("char_pass"); }

void CheckSkillClips() {
  for (const CardDataPair& card : CardFactory::Instance().CardDataPairDict()) {
    CheckSkillClips(card.key, Figure::Clips(ToInt(card.key)));
  }
}

void CheckSkillClips(CardId id, const ClipSet& clips) {
  const auto skill = CardPassiveConstants::EnumToClass(id);
  if (!skill) return;
  if (std::ranges::none_of(clips, [](const auto& clip) { return IsSkillClip(clip.first); })) {
    return ComplainOfTableOnce(Format("clips/skills.json: has no row {0} for the skill of {1}", ToInt(id), ToName(id)));
  }
  const std::set<int> sent = ConnectsOf(clips);
  const std::vector<int> connects = skill->Fields().connects;
  const std::set<int> known(connects.begin(), connects.end());
  if (known.empty() ? !sent.empty() : sent == known) return;
  ComplainOfTableOnce(Format("clips/skills.json, {0}: \"connects\" of {1} hold {2}, but its skill takes {3}", ToInt(id),
                             ToName(id), Listed(sent, "nothing"), Listed(known, "any number")));
}
