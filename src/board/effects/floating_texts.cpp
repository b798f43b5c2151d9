#include "board/effects/floating_texts.h"

#include "core/texts/wx_localization.h"
#include "engine/base/format.h"
#include "looks/floating_text.h"

namespace {

std::string BuffName(CardBuffType type) { return WxLocalization::GetValue("FloatingText/Short" + ToName(type)); }

}  // namespace

void TextIndicators::AddTo(Node& node, GameplayUIEffectType type) {
  using Type = GameplayUIEffectType;
  node.Add<FloatingText>(ToInt(type));
  switch (type) {
    case Type::DamagedText:
      node.Add<DamageText>();
      break;
    case Type::BuffedText:
    case Type::NormalGameBuffedText:
      node.Add<BuffedText>();
      break;
    case Type::NormalGameDebuffedText:
      node.Add<DebuffedText>();
      break;
    case Type::HealText:
    case Type::GainGemText:
    case Type::BonusIdeaText:
    case Type::GreenIncreaseIntText:
      node.Add<AdditionText>();
      break;
    case Type::PurpleIncreasePercentText:
      node.Add<IncreasePercentText>();
      break;
    case Type::PurpleMultiplierText:
    case Type::GreenMultiplierText:
    case Type::YellowMultiplierText:
      node.Add<MultiplierText>();
      break;
    case Type::StackedText:
      node.Add<StackedText>();
      break;
    case Type::PendingDrawText:
      node.Add<PendingDrawText>();
      break;
    default:
      node.Add<TextIndicators>();
  }
}

void TextIndicators::Awake() {
  valueText = node.Get<FloatingText>();
  valueText->Ended.Add(Bind(*this, &TextIndicators::AnimDone));
}

void TextIndicators::SetRawValue(const std::string& value) { valueText->SetText(value); }

void AdditionText::Set(int value) { SetRawValue("+" + std::to_string(value)); }
void AdditionText::Set(const Number& value) { SetRawValue("+" + value.ToString()); }

void IncreasePercentText::Set(int value) { SetRawValue("+" + std::to_string(value) + "%"); }

std::string BuffedText::GetBuffString(CardBuffType type) { return BuffName(type) + "++"; }

void BuffedText::Set(CardBuffType type) {
  valueText->SetIcon(ToInt(type));
  SetRawValue(GetBuffString(type));
}

void DebuffedText::Set(CardBuffType type) {
  valueText->SetIcon(ToInt(type));
  SetRawValue(BuffName(type) + "--");
}

void DamageText::Set(const Number& value, DamageType type) {
  switch (type) {
    case DamageType::Normal:
      return valueText->SetText(value.ToString());
    case DamageType::Critical:
      return valueText->SetText(value.ToString(), FloatingText::Kind::Critical);
    case DamageType::ImmuneBlocked:
      return valueText->SetText(WxLocalization::GetValue("FloatingText/Immune"), FloatingText::Kind::Blocked);
    case DamageType::Minimal:
      return;
  }
}

void MultiplierText::Set(double value) { SetRawValue(Format("x{0:0.0}", value)); }
void MultiplierText::Set(int value) { SetRawValue("x" + std::to_string(value)); }

MultiplierText& MultiplierText::SetRootScale(float value) {
  node.scale = {value, value};
  return *this;
}

void MultiplierText::ReturnObject() {
  SetRootScale(1);
  TextIndicators::ReturnObject();
}
