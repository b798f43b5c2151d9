#include "cards/lists/collection_card_item.h"
#include "core/dialogs/pop_up.h"
#include "engine/widgets/grid.h"
#include "meta/collection/card_collection_ui.h"
#include "meta/collection/collection_artifact_item.h"
#include "scenes/hub/entrances.h"
#include "scenes/hub/screens.h"
#include "scenes/parts/block.h"
#include "scenes/parts/dialogs.h"
#include "scenes/parts/parts.h"

namespace {

constexpr GridRules Cards{.columns = 6, .step = {168, 206}, .start = {49, 87}};
constexpr GridRules Artifacts{.columns = 7, .step = {142, 118}, .start = {37, 23}};

void AddCards(Node& sheet) {
  constexpr float CardWidth = 128;
  for (int i = 0; i < CardCollectionUI::CardsPerPage; ++i) {
    CardUI& face = parts::CardFace(sheet, Cards.CornerOf(i), CardWidth);
    auto& item = face.node.Add<CollectionCardItem>();
    item.cardUI = face;
    parts::GrowWith(face.node, face.node);
    face.node.Add<Button>().Clicked.Add(Bind(item, &CollectionCardItem::OnClickedThis));
  }
}

void AddArtifacts(Node& sheet) {
  constexpr Vec2 Size{134, 110};
  constexpr float MedalSize = 70, NameHeight = 36;
  for (int i = 0; i < CardCollectionUI::ArtifactsPerPage; ++i) {
    Node& cell = parts::AddBox(sheet, parts::BoxAt(Artifacts.CornerOf(i), Size), "ui/round", tint::Sand);
    auto& item = cell.Add<CollectionArtifactItem>();
    item.imgIcon = parts::Icon(cell, {(Size.x - MedalSize) / 2, 3}, MedalSize, {});
    item.txtName = parts::CentredText(cell, {.at = {6, Size.y - NameHeight - 2},
                                             .size = {Size.x - 12, NameHeight},
                                             .style = parts::Paragraph(14, tint::OnPaper, Align::Centre, 1.15f)});
  }
}

// What one tab shows, with its arrows at the lower edge.
TurningPages& AddPages(Node& paper, const char* name, void (*addItems)(Node& sheet), Callback<int> onTurn) {
  Node& view = paper.AddChild(name);
  auto& pages = view.AddChild("pages").Add<TurningPages>();
  for (const int sheet : {0, 1}) addItems(pages.Sheet(sheet));
  pages.pageArrows = parts::PageTurner(view, {.middle = {paper.size.x / 2, paper.size.y - 38},
                                              .onTurn = std::move(onTurn),
                                              .text = "Generic/g_page_number",
                                              .colour = tint::Ink});
  return pages;
}

}  // namespace

Callback<> hub::BuildCollection(const Doorway& doorway) {
  Node& holder = doorway.scene.AddChild("collection");
  auto& ui = holder.Add<CardCollectionUI>();
  const parts::BookParts book = parts::Book(holder, {.tabs = {"Generic/g_cards", "Generic/g_artifacts"},
                                                     .onChosen = Bind(ui, &CardCollectionUI::SelectSelections),
                                                     .onClose = Bind(ui, &CardCollectionUI::OnClosed)});
  book.node.Hide();
  book.node.Add<PopUp>();
  parts::OpenInFront(ui, book.node);
  ui.SelectionChanged.Add(Bind(book.tabs, &parts::TabRow::Show));
  ui.cardPages = AddPages(book.paper, "cards", AddCards, Bind(ui, &CardCollectionUI::MoveCardPageId));
  ui.artifactPages = AddPages(book.paper, "artifacts", AddArtifacts, Bind(ui, &CardCollectionUI::MoveArtifactPageId));
  Node& cards = *ui.cardPages->node.Parent();
  ui.imgFactionLogo = parts::Icon(cards, {36, 16}, 48, {});
  ui.txtTitleLabel = parts::Text(cards, {.at = {98, 18}, .size = {500, 44}, .style = parts::Title(26, tint::Ink)});
  return Bind(ui, &CardCollectionUI::OnOpened);
}
