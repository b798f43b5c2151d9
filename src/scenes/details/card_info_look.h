#pragma once

#include "board/inspection/card_info_panel.h"

// `panel` is the block that it stands on, as large as the size asks for.
CardInfoPanel& AddCardInfoPanel(Node& panel, CardInfoSize size);

CardAttributeIconsUI& AddAttributeIcons(Node& parent, Vec2 middle);
