#include "board/inspection/card_info_panel.h"

#include "board/card/card.h"
#include "cards/catalogue/card_factory.h"
#include "cards/catalogue/card_texts.h"
#include "core/constants/game_constants.h"
#include "core/texts/short_number.h"
#include "core/texts/wx_localization.h"
#include "engine/base/format.h"
#include "records/ids/card_links.h"

namespace {

// As players read them: whole numbers, critical damage as a share of the hit.
std::string Whole(double value) { return Format("{0:#,0}", WholePart(value)); }
std::string Chance(double percent) { return Whole(percent) + "%"; }
std::string OfHit(double percent) { return Chance(percent + 100); }
std::string InSeconds(double seconds) { return Format("{0:0.00}", seconds); }

// Yellow where the card's upgrades have changed it.
void Show(Label& label, const std::string& text, bool isChanged) {
  label.SetText(isChanged ? GameConstants::YellowThis(text) : text);
}

std::string OnPaper(const std::string& value) { return "<color=#0B7F72>" + value + "</color>"; }

// A card's second form has no levels of its own: it goes by those of the first.
CardId RaisedAs(CardId form) {
  const std::vector<CardId> links = CardLinks::GetCardLinks(form);
  return links.empty() ? form : links.front();
}

}  // namespace

void CardInfoPanel::LoadCardInfo(CardId id) {
  card = nullptr;
  cardId = id;
  ShowOwnStats();
  ShowCard();
}

void CardInfoPanel::LoadCardInfo(Card& live) {
  card = live;
  cardId = live.Id();
  ShowLiveStats();
  ShowCard();
}

// Levels, buffs of the card, of its plate and of its whole side: anything may have changed them.
void CardInfoPanel::Update(float) { ShowLiveStats(); }

void CardInfoPanel::ShowOwnStats() {
  const int level = CardSkillTexts::LevelOf(cardId, upgrades);
  const CardInfoStats stats(*CardFactory::Instance().GetBaseStats(cardId), level);
  Show(look.stats.health.value, Whole(stats.health.value), stats.HealthDiff());
  Show(look.stats.attack.value, Whole(stats.attack.value), stats.AttackDiff());
  Show(look.stats.critChance.value, Chance(stats.critChance.value), stats.CritChanceDiff());
  Show(look.stats.critDamage.value, OfHit(stats.critDamage.value), stats.CritDamageDiff());
  Show(look.stats.attackTime.value, InSeconds(stats.attackTime.value), stats.AttackTimeDiff());
}

void CardInfoPanel::ShowLiveStats() {
  if (!card) return;  // One of the catalogue, or it has fallen: the last numbers stay.
  const CardGameStats& stats = card->Stats();
  look.stats.health.value.SetText(stats.health.MaxValue().ToString());
  look.stats.attack.value.SetText(stats.Attack().MaxValue().ToString());
  look.stats.critChance.value.SetText(Chance(stats.damageKit.critChance.CurrentValue()));
  look.stats.critDamage.value.SetText(OfHit(stats.damageKit.critDamage.CurrentValue()));
  look.stats.attackTime.value.SetText(InSeconds(stats.attackTime.CurrentValue()));
}

void CardInfoPanel::ShowBaseStats() {
  const CardStats& stats = *CardFactory::Instance().GetBaseStats(cardId);
  look.stats.health.base.SetText(Whole(stats.baseHealth));
  look.stats.attack.base.SetText(Whole(stats.baseAttack));
  look.stats.critChance.base.SetText(Chance(stats.baseCritChance));
  look.stats.critDamage.base.SetText(OfHit(stats.baseCritDamage));
  look.stats.attackTime.base.SetText(InSeconds(stats.baseAttackTime));
}

void CardInfoPanel::SwitchTo(const Node& paper) {
  for (Node* each : {&look.cardStatPanel, &look.cardSkillPanel}) each->SetShown(each == &paper);
}

void CardInfoPanel::ShowCard() {
  look.face.InitWithId(cardId);
  look.swapImage.Init(cardId);
  GameConstants::SetByRarity(look.rarity, CardFactory::Instance().GetRarity(cardId));
  const std::string level = CardTexts::GetLevelText(CardSkillTexts::LevelOf(RaisedAs(cardId), upgrades));
  const std::string role = CardTexts::GetRoleName(cardId);
  look.level.SetText(role.empty() ? level : role + "  ·  " + level);
  look.attributes.InitAttributeIcons(cardId);
  ShowBaseStats();
  ShowSkill();
  ShowAura();
}

void CardInfoPanel::ShowSkill() {
  const bool hasSkill = CardSkillTexts::HasSkill(cardId);
  const bool isOnlySummoned = !hasSkill && !CardCollectionLinks::GetParentLinks(cardId).empty();
  std::string skill = CardSkillTexts::Describe(cardId, upgrades);
  std::string levels = CardSkillTexts::DescribeLevels(RaisedAs(cardId), upgrades);
  if (isOnlySummoned) {
    skill = WxLocalization::GetValue("Generic/g_summon_help");
    levels = WxLocalization::GetValue("Generic/g_none");
  } else if (!hasSkill) {
    skill += " " + WxLocalization::GetValue("Generic/g_stack_help");
  }
  if (const std::string help = CardSkillTexts::ExplainWhirlpool(skill + levels); !help.empty()) skill += " " + help;
  if (look.size == CardInfoSize::Large) skill += "\n\n" + GameConstants::GreyThis(CardTexts::GetCharacterLine(cardId));
  const char* title = hasSkill || isOnlySummoned ? "Generic/g_skill" : "Generic/g_when_stacked";
  look.skillTitle.SetText(WxLocalization::GetValue(title));
  look.skillPeriod.SetText(CardSkillTexts::DescribePeriod(cardId));
  look.skill.SetText(skill);
  look.levels.SetText(levels);
}

void CardInfoPanel::ShowAura() {
  const BuffGig& aura = CardFactory::Instance().GetBuffGig(cardId);
  look.aura.Show(aura);
  look.auraLegend.SetShown(!aura.buffs.empty());
  look.noAura.SetShown(aura.buffs.empty());
  const char* gap = look.size == CardInfoSize::Large ? "\n" : " ";
  std::string text;
  for (const BuffTypePair& buff : aura.buffs) {
    if (!text.empty()) text += "\n";
    text += CardTexts::GetBuffTypeString(buff.type) + gap + OnPaper(Format("+{0}%", buff.value));
  }
  look.buffs.SetText(text);
  Node& box = look.buffs.node;
  box.position.y =
      look.aura.node.position.y - Painter::MeasureText(look.buffs.Text(), look.buffs.style, box.size.x).y / 2;
}
