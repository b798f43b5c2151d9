#pragma once

#include <string>

#include "engine/base/callback.h"
#include "engine/base/single.h"
#include "records/ids/artifact_ids.h"
#include "records/ids/card_ids.h"

enum class GiftKind {
  Idea,
  Gem,
  Stone,
  PizzaSlice,
  BossTicket,
  BookNeutral,
  BookEpic,
  BookLegendary,
  BookZhuangBi,
  Card,
  Artifact
};

struct Gift {
  GiftKind kind = GiftKind::Gem;
  int count = 1;  // An artifact's level.
  CardId card = CardId::Undefined;
  ArtifactId artifact = ArtifactId::Undefined;
  std::string description{};
  Callback<> onClaimed{};
  bool isFake = false;  // Only shown: the player has it already.
};

// Gives the player something and shows it. The scene's gift popup derives from this; whoever gives asks for the
// instance.
class GiftPopup : public Component, public Single<GiftPopup> {
 public:
  virtual void Do(const Gift& gift) = 0;
};
