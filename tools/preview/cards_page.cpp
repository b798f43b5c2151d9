/*
 * Shows the cards of the catalogue that a filter accepts in a grid of 12 columns, one page for
 * friends and one for neutrals.
 */
#include "cards/catalogue/card_factory.h"
#include "cards/catalogue/card_identity.h"
#include "engine/widgets/grid.h"
#include "pages.h"
#include "scenes/parts/parts.h"

namespace {

constexpr GridRules Places{.columns = 12, .step = {105, 135}, .start = {14, 44}};
constexpr float Width = 90;

void BuildPage(Node& root, bool (*isShown)(CardId)) {
  parts::Wall(root);
  // Counts only the cards shown, so that skipped ones leave no holes in the grid.
  int place = 0;
  for (const CardDataPair& card : CardFactory::Instance().CardDataPairDict()) {
    if (!isShown(card.key)) continue;
    parts::CardFace(root, Places.CornerOf(place++), Width, card.key);
  }
}

}  // namespace

void BuildFriendsPage(Node& root) { BuildPage(root, CardIdentity::IsFriend); }
void BuildNeutralsPage(Node& root) { BuildPage(root, CardIdentity::IsNeutral); }
