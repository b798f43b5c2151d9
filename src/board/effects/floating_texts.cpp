#include "board/effects/floating_texts.h"

#include "engine/base/format.h"
#include "looks/effect_table.h"
#include "looks/floating_text.h"

void TextIndicators::Awake() {
  text = node.Get<FloatingText>();
  text->Ended.Add(Bind(*this, &TextIndicators::OnEnded));
}

void TextIndicators::ReturnObject() {
  node.scale = {1, 1};
  PoolObject::ReturnObject();
}

TextIndicators& TextIndicators::SetRootScale(float value) {
  node.scale = {value, value};
  return *this;
}

std::string TextIndicators::BuffName(CardBuffType type) {
  switch (type) {
    case CardBuffType::Attack:
      return "Atk";
    case CardBuffType::Health:
      return "HP";
    case CardBuffType::CritChance:
      return "Crit%";
    case CardBuffType::CritDamage:
      return "Crit";
    case CardBuffType::AttackSpeed:
      return "AtkSpd";
    case CardBuffType::Count:
      break;
  }
  return "Undefined";
}

void TextIndicators::SetRawValue(const std::string& value) { text->SetText(value); }
void TextIndicators::SetIncreasePercent(int value) { text->SetText("+" + std::to_string(value) + "%"); }
void TextIndicators::SetAddition(int value) { text->SetText("+" + std::to_string(value)); }
void TextIndicators::SetAddition(const Number& value) { text->SetText("+" + value.ToString()); }
void TextIndicators::SetMultiplier(double value) { text->SetText(Format("x{0:0.0}", value)); }
void TextIndicators::SetMultiplier(int value) { text->SetText("x" + std::to_string(value)); }

void TextIndicators::SetBuff(CardBuffType type) {
  text->SetIcon(ToInt(type));
  text->SetText(GetBuffString(type));
}

void TextIndicators::SetDebuff(CardBuffType type) {
  text->SetIcon(ToInt(type));
  text->SetText(BuffName(type) + "--");
}

void TextIndicators::SetDamage(const Number& value, DamageType type) {
  const bool isTaken = SideOf(node.WorldPosition()) < 0;  // The player's cards stand on the left.
  switch (type) {
    case DamageType::Normal:
      if (isTaken) return text->SetText("-" + value.ToString(), FloatingText::Kind::Taken);
      return text->SetText(value.ToString());
    case DamageType::Critical:
      if (isTaken) return text->SetText("-" + value.ToString() + "!", FloatingText::Kind::Taken);
      return text->SetText(value.ToString() + "!", FloatingText::Kind::Critical);
    case DamageType::ImmuneBlocked:
      return text->SetText("IMMUNE", FloatingText::Kind::Blocked);
    case DamageType::Minimal:
      return;
  }
}
