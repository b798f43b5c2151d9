#pragma once

class GainCardPackPopupV2;
class Node;
class SetCardDropRates;

GainCardPackPopupV2& BuildPackOpening(Node& scene);
SetCardDropRates& BuildPackOdds(Node& scene);
