#include "cards/card_factory.h"
#include "cards/card_identity.h"
#include "pages.h"
#include "scenes/parts/parts.h"

namespace {

constexpr int Columns = 12;
constexpr Vec2 First{14, 44}, Step{105, 135};
constexpr float Width = 90;

void BuildPage(Node& root, bool (*isShown)(CardId)) {
  parts::Wall(root);
  int place = 0;
  for (const CardDataPair& card : CardFactory::Instance().Cards()) {
    if (!isShown(card.key)) continue;
    const Vec2 at = First + Vec2{place % Columns * Step.x, place / Columns * Step.y};
    parts::CardFace(root, at, Width, card.key);
    ++place;
  }
}

}  // namespace

void BuildFriendsPage(Node& root) { BuildPage(root, CardIdentity::IsFriend); }
void BuildNeutralsPage(Node& root) { BuildPage(root, CardIdentity::IsNeutral); }
