#include "scenes/hub/page_book.h"

#include "scenes/parts/parts.h"

void hub::OpenAsPage(StandardUI& ui, Node& book) {
  Node& wall = parts::Wall(book);
  wall.Add<PointerTarget>();
  wall.MoveToIndex(0);
  // It covers the header's gear.
  parts::CloseButton(book, {1216, 8}, Bind(ui, &StandardUI::OnClosed), 48).node.order = 1;
  book.Hide();
  ui.root = book;
}
