#include "scenes/hub/page_book.h"

#include "core/ui/panels_controller.h"
#include "records/ids/panel_ids.h"
#include "scenes/parts/parts.h"

void hub::PageBook::Awake() { PanelsController::Instance()->PanelsStateChanged.Add(Bind(*this, &PageBook::MakeWay)); }

// The header leads to other pages, which would open below this one.
void hub::PageBook::MakeWay() {
  const PanelProperties* page = PanelsController::Instance()->CurrentPanel();
  if (node.IsShown() && page && page->id != HomePanelId) ui->OnClosed();
}

void hub::OpenAsPage(StandardUI& ui, Node& book, std::optional<RewardKind> currency) {
  Node& wall = parts::Wall(book);
  wall.Add<PointerTarget>();
  wall.MoveToIndex(0);
  // It covers the header's gear.
  parts::CloseButton(book, {1216, 8}, Bind(ui, &StandardUI::OnClosed), 48).node.order = 1;
  book.Hide();
  book.Add<PageBook>(ui, currency);
  ui.root = book;
}
