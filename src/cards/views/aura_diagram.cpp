#include "cards/views/aura_diagram.h"

#include "cards/catalogue/aura_reach.h"
#include "core/constants/game_constant_data.h"
#include "engine/scene/node.h"

namespace {

constexpr float DiscSize = 28, Step = 31;

constexpr const char* Reached = "ui/disc-s/leaf";
constexpr const char* NotReached = "ui/disc-s/sand";
constexpr const char* TheCard = "ui/disc-s/sky";

using enum AffectDirection;

constexpr struct {
  AffectDirection direction;
  Vec2 place;  // In steps.
} Places[] = {{Self, {0, 0}}, {Front, {1, 0}}, {FrontEX, {2, 0}}, {Back, {-1, 0}}, {BackEX, {-2, 0}},
              {Up, {0, -1}},  {UpEX, {0, -2}}, {Down, {0, 1}},    {DownEX, {0, 2}}};

}  // namespace

AuraDiagram::AuraDiagram() : board(node.AddChild("board")), around(node.AddChild("around")) {
  for (int id = 0; id < GameConstantData::StandardCountOnPlate; ++id) {
    const auto [row, column] = GameConstantData::GetPlateCoord(id);
    plates.emplace_back(AddDisc(board, {static_cast<float>(column) - 1, static_cast<float>(row) - 1.5f}));
  }
  for (const auto& [direction, place] : Places) neighbours.push_back({direction, AddDisc(around, place)});
}

Image& AuraDiagram::AddDisc(Node& parent, Vec2 place) {
  const Vec2 corner = place * Step - Vec2{DiscSize, DiscSize} * 0.5f;
  Node& disc = parent.AddChild("disc");
  disc.SetBox({corner.x, corner.y, DiscSize, DiscSize});
  return disc.Add<Image>(NotReached);
}

void AuraDiagram::Show(const BuffGig& aura) {
  const bool isOnBoard = AuraReach::IsShownOnBoard(aura);
  board.SetShown(isOnBoard);
  around.SetShown(!isOnBoard && !aura.directions.empty());
  if (isOnBoard) {
    for (size_t id = 0; id < plates.size(); ++id) {
      plates[id]->SetPicture(AuraReach::ReachesPlate(aura, static_cast<int>(id)) ? Reached : NotReached);
    }
    return;
  }
  for (const auto& [direction, disc] : neighbours) {
    const bool isReached = AuraReach::ReachesNeighbour(aura, direction);
    disc->SetPicture(isReached ? Reached : direction == Self ? TheCard : NotReached);
  }
}
