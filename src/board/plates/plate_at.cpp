#include "board/plates/plate_at.h"

#include "board/plates/plate.h"
#include "engine/input/pointer.h"

namespace {

Plate* Found(Vec2 place, const char* layer) {
  Node* hit = Probe(place, layer);
  return hit ? hit->GetInParents<Plate>() : nullptr;
}

}  // namespace

Plate* PlateAt(Vec2 place) {
  Plate* standing = Found(place, "Head");
  return standing && !standing->IsEmpty() ? standing : Found(place, "Plate");
}
