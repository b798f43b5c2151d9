#pragma once

#include <set>
#include <vector>

#include "board/plates/plate.h"

using Plates = std::vector<Plate*>;

// The board of one side. Column 0 is the rearmost, the last one the frontline; row 0 is the top. Plates are numbered
// row by row and live as long as this does.
class PlateController : public Component {
 public:
  struct Grid {
    int horizontalCount = 3;
    Vec2 spacing{};   // Between columns and rows; a negative x turns the side around.
    float shear = 0;  // How far each row stands further to the right.
    std::vector<int> locsActive{0, 0, 1, 1, 1, 1, 1, 1, 1, 0, 0, 1};  // Row by row, 1 where a plate stands.
    std::function<void(Node&)> platePrefab{};                         // Dresses the node of a plate.
  };
  explicit PlateController(Grid g) : grid(std::move(g)) {}
  void Awake() override;

  const Plates& ActivePlates() const { return activePlates; }
  // One list per column, and an empty one after the last.
  const std::vector<Plates>& ActivePlatesOrdered() const { return activePlatesOrdered; }
  const Plates& FrontlinePlates() const { return frontlinePlates; }
  const Plates& BacklinePlates() const { return backlinePlates; }
  const Plates& GetCrossPlates(const Plate& centre) const;
  int ActivePlateCount() const { return static_cast<int>(activePlates.size()); }
  int HorizontalCount() const { return grid.horizontalCount; }
  int EmptyPlatesLeft() const;
  bool IsFull() const { return EmptyPlatesLeft() == 0; }
  bool IsEmpty() const { return EmptyPlatesLeft() == ActivePlateCount(); }
  bool AnyReady() const;
  bool IsInFrontLine(int plateId) const;
  bool IsInBackLine(int plateId) const { return !IsInFrontLine(plateId); }
  const Plates& GetLineOf(const Plate& plate) const {
    return IsInFrontLine(plate.Id()) ? frontlinePlates : backlinePlates;
  }
  Vec2 Center() const { return Center(activePlates); }
  static Vec2 Center(const Plates& plates);

  // --- Cards
  void CardEnter(Card& card, int plateId);
  void CardReady(Plate& plate);
  void CardRemove(Plate& plate);
  void SetPlatesTouchable(bool value);

  // --- Buffs of the whole side
  int AddGlobalBuff(CardBuffType type, double value, BonusType bonusType = BonusType::Other);
  void RemoveGlobalBuff(CardBuffType type, int id);
  void ModifyGlobalBuff(CardBuffType type, int id, double value);

  // --- Questions. Lists come in the order of the plates' ids; "ready" leaves out cards that are still arriving.
  Plates GetOccupiedPlates() const;
  Plates GetEmptyPlates() const;
  Plates GetEmptyPlatesAlsoId(CardId cardId) const;
  Plates GetPlatesWithCard(CardId id) const;
  Plates GetPlatesWithType(CardType type, const std::set<CardId>* only = nullptr,
                           const std::set<CardId>* except = nullptr) const;
  Plates GetPlatesWithGender(Gender gender) const;
  Plates GetPlatesWithAttribute(CardAttribute attribute) const;
  Plates GetPlatesNotAttribute(CardAttribute attribute) const;
  Plates GetPlatesWithFaction(CardFaction faction) const;
  Plates GetPlatesExcept(const std::set<int>& plateIds, bool requireReady) const;
  static Plates TrimToReadyOnly(const Plates& plates);

  Plate& GetPlate(int id) const { return *activePlates.at(static_cast<size_t>(id)); }
  Plate* GetPlate(int column, int row) const;  // None where no plate stands.
  Plate* GetPlateWithCard(CardId id) const;
  Plate* GetPlateWithLowestHealth() const;
  int TrimExcessCount(int count) const;
  Plates GetPlatesOnRow(int rowId) const;
  Plates GetPlatesOnCol(int columnId) const;

  // --- Picks by chance
  Plate* GetAnyEmptyPlate() const;
  Plate* GetAnyOccupiedPlate(bool requireReady, CardId exceptId = NoCard,
                             CardType onlyType = CardType::Undefined) const;
  Plates GetSomeReadyPlate(int count) const;
  Plates GetSomeEmptyPlate(int count) const;
  Plates GetSomePlate(int count) const;
  Plate* GetClosestOccupiedPlate(Vec2 place, bool requireReady) const;
  // A ready card of the foremost column that has one. Only for a side of which AnyReady.
  Plate* GetAnyPlateSinceFront() const;
  Plates GetForemostLine() const;  // The line of such a card, empty plates included.
  Plates GetForemostRow() const;   // Its row. With nobody there it is the middle one, for those who come.

  Event<CardBuffType> AnyPlateModifiedByBuff;
  Event<Plate&> CardReadyEnteredPlate;
  Event<Plate&, CardId> CardRemoved;
  Event<Plate&> PlateTouched, PlatePointerUpped;
  Event<Plate&, DamageInfo&, Plate*> PlateDamaged;
  Event<CardId> PlatesModified;  // A card became ready, or left.

  BuffPack globalBuffs;

 private:
  void BuildPlates();
  void LinkPlates();
  template <class F>
  Plates Filter(F qualifies) const;
  template <class F>
  Plates PickSome(int count, F qualifies) const;

  Grid grid;
  Plates activePlates;
  std::vector<Plates> activePlatesOrdered;
  Plates frontlinePlates, backlinePlates;
  std::vector<Plates> crossPlates;
};
