#include "cards/views/card_attribute_icons_ui.h"

#include "cards/catalogue/card_attributes.h"
#include "cards/catalogue/card_factory.h"
#include "cards/catalogue/card_texts.h"
#include "engine/scene/node.h"

void CardAttributeIconsUI::ResetAll() {
  for (const Ref<Image>& icon : icons) icon->node.Hide();
  node.Hide();
}

void CardAttributeIconsUI::InitAttributeIcons(CardId id) {
  constexpr float Edge = 6, IconStep = 32;
  ResetAll();
  const std::vector<std::string> pictures = CardFactory::GetAttributeIcons(id);
  float width = Edge;
  for (size_t i = 0; i < std::min(icons.size(), pictures.size()); ++i) {
    icons[i]->SetPicture(pictures[i]);
    icons[i]->node.position = {width, 3};
    icons[i]->node.Show();
    width += IconStep;
  }
  const std::vector<CardAttribute> attributes = CardAttributes::GetAttributesOf(id);
  std::string all;
  for (const CardAttribute attribute : attributes) {
    all += (all.empty() ? "" : ", ") + CardTexts::GetAttributeName(attribute);
  }
  const bool hasName = attributes.size() == 1;
  name->SetText(hasName ? all : "");
  names->SetText(all);
  node.takesPointer = !hasName;
  if (hasName) {
    const float nameWidth = Painter::MeasureText(name->Text(), name->style).x + 2;
    name->node.SetBox({width, 0, nameWidth, node.size.y});
    width += nameWidth + Edge;
  }
  node.SetBox({middle.x - width / 2, middle.y - node.size.y / 2, width, node.size.y});
  node.SetShown(!attributes.empty());
}
