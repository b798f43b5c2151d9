#pragma once

#include <vector>

#include "core/util/object_pool.h"
#include "engine/base/event.h"
#include "records/ids/card_kinds.h"

class Animator;
class CameraShake;
class Image;
class Label;
class PackCardView;

// A card that has landed.
struct DrawAnimInfo {
  CardId id;
  Ref<PackCardView> view;

  friend bool operator==(const DrawAnimInfo&, const DrawAnimInfo&) = default;
};

// The opening of a pack, over the whole screen. Only a show: the cards are the player's already.
class GainCardPackPopupV2 : public Component {
 public:
  struct PopPosition {
    Vec2 middle;
    float scale = 1, angle = 0;
  };

  // The node has an Animator with the popup's clips. Card views are made from the prefab.
  GainCardPackPopupV2(Node& receivedParent, Node::Builder cardUIPrefab);

  void Init(std::vector<CardId> cards);  // Show the node first.
  void SkipToShow();
  void OnCancelled();

  // Called by its clips.
  void StartShow();
  void OnBlackenDone();
  void BoisDoRun() { BoisPlay("char_run"); }
  void BoisDoAttack() { BoisPlay("char_attk"); }
  void BoisSetShadow(int active);

  void IterateShownCount(const DrawAnimInfo& info);
  const std::vector<CardId>& AcquiredCards() const { return acquiredCards; }

  Event<> UIClosed;        // The player has closed it.
  Event<> UIDrawFullDone;  // It has faded.

  Ref<Label> txtTitle;
  Ref<Animator> machineAnimator;
  Ref<CameraShake> camera;  // Its own: the scene's is out of sight.
  Ref<Node> cancellor, skipHint, glow;
  std::vector<Ref<Image>> refGlowParticles;
  std::vector<Ref<Animator>> pizzaBoiAnimators;
  std::vector<Ref<Node>> disableWhenMute;
  Vec2 originPos;
  std::vector<PopPosition> popPositions;  // For the best card first.

 private:
  bool GoOnByBackKey();
  Routine Open();
  Routine PopOut();
  void StartPopOut();
  void Throw(size_t card);
  size_t RankOf(size_t card) const;
  bool IsNew(size_t card) const;
  CardRarity BestRarity() const;
  void Glow();
  void BoisPlay(const char* clip);

  Ref<Animator> myAnimator;
  ObjectPoolController pooler;
  std::vector<CardId> acquiredCards;
  size_t shownCounter = 0;
  bool hasPopped = false;
  bool deactive = false;
};
