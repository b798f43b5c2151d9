/*
 * Serves card objects from one pool and keeps the speed their animations share.
 */
#include "board/sides/card_spawner.h"

#include "board/card/card.h"
#include "board/card/card_animation.h"

void CardSpawner::Init(Node& spawnRoot, Node::Builder cardPrefab, std::string naming) {
  config.formatting = std::move(naming);
  objectPooler.Init(spawnRoot, std::move(cardPrefab), &config);
}

Card& CardSpawner::CreateCard(const std::function<void(Card&)>& newCardCallback) {
  return *objectPooler.GetDuvaObject<Card>(newCardCallback);
}

void CardSpawner::SetAnimSpeedOfInstance(Card& card) const { card.Animation().SetAnimSpeed(cardAnimSpeed); }

// The value is stored first, because SetAnimSpeedOfInstance reads it back for each pooled object.
// CreateCard does not apply it itself.
void CardSpawner::SetCardAnimSpeed(float value) {
  cardAnimSpeed = value;
  objectPooler.DoAll([this](PoolObject& card) { SetAnimSpeedOfInstance(static_cast<Card&>(card)); });
}
