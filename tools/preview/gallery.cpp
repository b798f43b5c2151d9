/*
 * Registers one scene for each row of a table, and gives it arrow buttons that load the scenes of
 * the rows beside it by name. The order of the rows is therefore the order of leafing, and a
 * page's builder and its arrows share nothing but the root they fill.
 */
#include "gallery.h"

#include "engine/scene/scenes.h"
#include "pages.h"
#include "scenes/parts/buttons.h"

namespace {

constexpr struct {
  const char* name;
  void (*build)(Node& root);
} Pages[] = {{"gallery", BuildPartsPage},
             {"gallery-panels", BuildPanelsPage},
             {"gallery-book", BuildBookPage},
             {"gallery-screens", BuildScreensPage},
             {"gallery-cast", BuildCastPage},
             {"gallery-friends", BuildFriendsPage},
             {"gallery-neutrals", BuildNeutralsPage},
             {"gallery-details", BuildDetailsPage},
             {"gallery-effects", BuildFirstEffectsPage},
             {"gallery-effects-more", BuildMoreEffectsPage}};

void Turn(int page) { Scenes::Get().Load(Pages[page].name); }

// The two bounds keep Turn inside the table: page 0 gets no left arrow, and with ten rows page 9
// equals Last and gets no right one.
void AddArrows(Node& root, int page) {
  constexpr int Last = std::size(Pages) - 1;
  if (page > 0) {
    parts::ArrowButton(
        root, {1176, 4}, parts::Way::Left, [page] { Turn(page - 1); }, 32);
  }
  if (page < Last) {
    parts::ArrowButton(
        root, {1216, 4}, parts::Way::Right, [page] { Turn(page + 1); }, 32);
  }
}

}  // namespace

void AddGallery(Scenes& scenes) {
  for (int page = 0; page < static_cast<int>(std::size(Pages)); ++page) {
    scenes.Add(Pages[page].name, [page](Node& root) {
      Pages[page].build(root);
      AddArrows(root, page);
    });
  }
}
