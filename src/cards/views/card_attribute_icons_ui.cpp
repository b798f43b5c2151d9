#include "cards/views/card_attribute_icons_ui.h"

#include "cards/catalogue/card_attributes.h"
#include "core/shell/wx_localization.h"
#include "engine/scene/node.h"

void CardAttributeIconsUI::InitAttributeIcons(CardId id) {
  constexpr float Edge = 6, IconStep = 32;
  const std::vector<CardAttribute> attributes = CardAttributes::GetAttributesOf(id);
  float width = Edge;
  for (size_t i = 0; i < icons.size(); ++i) {
    icons[i]->node.SetShown(i < attributes.size());
    if (i >= attributes.size()) continue;
    icons[i]->SetPicture("icon/attributes/" + std::to_string(ToInt(attributes[i])));
    icons[i]->node.position = {width, 3};
    width += IconStep;
  }
  const bool hasName = attributes.size() == 1;
  name->SetText(hasName ? WxLocalization::GetValue("Attribute/a_" + std::to_string(ToInt(attributes[0]))) : "");
  if (hasName) {
    const float nameWidth = Painter::MeasureText(name->Text(), name->style).x + 2;
    name->node.SetBox({width, 0, nameWidth, node.size.y});
    width += nameWidth + Edge;
  }
  node.SetBox({middle.x - width / 2, middle.y - node.size.y / 2, width, node.size.y});
  node.SetShown(!attributes.empty());
}
