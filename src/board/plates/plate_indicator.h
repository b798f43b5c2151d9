#pragma once

#include <vector>

#include "board/plates/placing.h"
#include "board/plates/plate_controller.h"
#include "cards/catalogue/card_data.h"
#include "core/util/object_pool.h"

class Figure;

// Marks where a chosen card may go, and shows a dragged card and its aura where it would stand. Lies on the node of the
// player's PlateController.
class PlateIndicator : public Component {
 public:
  using Type = Placing::Type;

  struct Parts {
    Ref<Node> parent;
    Node::Builder emptyHint, stackHint;
    Node::Builder shadowPlateBuff;  // Carries a ShadowPlateBuff.
    Ref<Figure> shadowCard;         // Made pale here, and red on a plate of the other side.
  };
  explicit PlateIndicator(Parts p) : parts(std::move(p)) {}
  void Awake() override;

  void InitIndicator(Type type, CardId allowId);
  void StopIndicator();

  void ShowShadow(CardId id, const Plate& plate);
  void HideShadow();  // With all panels.
  void PlaceShadowPlateBuff(const std::vector<BuffTypePair>& buffs, Vec2 place);
  void PlaceCanStack(Vec2 place);
  void ReturnShadowPlateBuffs() { shadowPlateBuffPooler.ReturnAll(); }

 private:
  void UpdateIndicator();
  void HidePlaceIndicator();
  void PlaceEmptyIndicator(Vec2 place) { emptyPooler.GetDuvaObject()->node.SetWorldPosition(place); }
  void PlaceOccupiedIndicator(Vec2 place) { occupiedPooler.GetDuvaObject()->node.SetWorldPosition(place); }

  Parts parts;
  bool isActive = false;
  Placing placing;
  ObjectPoolController emptyPooler, occupiedPooler, shadowPlateBuffPooler;
};

// The little panel of a preview: the names of the buffs, or "Skill++".
class ShadowPlateBuff : public PoolObject {
 public:
  explicit ShadowPlateBuff(std::vector<Ref<class Label>> texts) : buffTexts(std::move(texts)) {}
  void Init(const std::vector<BuffTypePair>& buffs);
  void InitStack();

 private:
  std::vector<Ref<Label>> buffTexts;
};
