#include "artifacts/artifact_composer.h"
#include "cards/catalogue/card_factory.h"
#include "cards/lists/card_book.h"
#include "cards/lists/popout_card_info_controller.h"
#include "core/shell/text_sections.h"
#include "core/shell/wx_localization.h"
#include "core/ui/pop_up.h"
#include "data/player_data_controller.h"
#include "engine/widgets/grid.h"
#include "scenes/hub/entrances.h"
#include "scenes/hub/screens.h"
#include "scenes/hub/turning_pages.h"
#include "scenes/parts/block.h"
#include "scenes/parts/dialogs.h"
#include "scenes/parts/parts.h"

namespace {

constexpr int CardsPerPage = 12, ArtifactsPerPage = 28;
constexpr GridRules Cards{.columns = 6, .step = {168, 206}, .start = {49, 87}};
constexpr GridRules Artifacts{.columns = 7, .step = {142, 118}, .start = {37, 23}};
constexpr float AlbumCardWidth = 128;

// A card of the book; a press tells about it.
class CollectionCardItem : public Component {
 public:
  explicit CollectionCardItem(CardUI& f) : face(f) {}

  void Set(CardId newId) {
    id = newId;
    node.SetShown(id != CardId::Undefined);
    if (id == CardId::Undefined) return;
    face->InitWithId(id);
    face->SetGrey(!PlayerDataController::Instance()->CardOwned(id));
  }
  void OnClickedThis() { PopoutCardInfoController::Instance()->Popout(id); }

 private:
  Ref<CardUI> face;
  CardId id = CardId::Undefined;
};

// Faction after faction.
class CardPages : public Component {
 public:
  void DrawPage(int sheet, int page) {
    const std::vector<CollectionCardItem*> items = pages->Sheet(sheet).GetAllInChildren<CollectionCardItem>();
    const size_t first = static_cast<size_t>(page) * CardsPerPage;
    for (size_t i = 0; i < items.size(); ++i) items[i]->Set(book[first + i]);
    const CardFaction faction = CardFactory::Instance().GetFaction(book[first]);
    parts::Say(*title, WxLocalization::FactionName + ToName(faction));
    logo->SetPicture("icon/factions/" + std::to_string(ToInt(faction)));
  }

  const std::vector<CardId> book = ArrangeCardBook(CardsPerPage);
  Ref<TurningPages> pages;
  Ref<Label> title;
  Ref<Image> logo;
};

void AddCards(Node& sheet) {
  for (int i = 0; i < CardsPerPage; ++i) {
    CardUI& face = parts::CardFace(sheet, Cards.CornerOf(i), AlbumCardWidth);
    auto& item = face.node.Add<CollectionCardItem>(face);
    parts::GrowWith(face.node, face.node);
    face.node.Add<Button>().Clicked.Add(Bind(item, &CollectionCardItem::OnClickedThis));
  }
}

TurningPages& AddCardPages(Node& paper) {
  Node& view = paper.AddChild("cards");
  view.size = paper.size;
  auto& cards = view.Add<CardPages>();
  cards.logo = parts::Icon(view, {36, 16}, 48, {});
  cards.title = parts::Text(view, {.at = {98, 18}, .size = {500, 44}, .style = parts::Title(26, tint::Ink)});
  TurningPages& pages = AddTurningPages(view);
  cards.pages = pages;
  for (const int sheet : {0, 1}) AddCards(pages.Sheet(sheet));
  pages.pageCount = cards.book.size() / CardsPerPage;
  pages.draw = [&cards](int sheet, int page) { cards.DrawPage(sheet, page); };
  return pages;
}

std::vector<ArtifactId> ArrangeArtifactBook() {
  std::vector<ArtifactId> book = ArtifactComposer::UniqueArtifacts();
  const std::vector<ArtifactId>& crafted = ArtifactComposer::AllArtifacts();
  book.insert(book.end(), crafted.begin(), crafted.end());
  return book;
}

void AddArtifacts(Node& sheet) {
  constexpr Vec2 Size{134, 110};
  constexpr float MedalSize = 88;
  for (int i = 0; i < ArtifactsPerPage; ++i) {
    Node& cell = parts::Scenery(sheet, "ui/round", parts::BoxAt(Artifacts.CornerOf(i), Size));
    cell.Get<Image>()->look.tint = tint::Sand;
    parts::Icon(cell, (Size - Vec2{MedalSize, MedalSize}) * 0.5f, MedalSize, {});
  }
}

void DrawArtifacts(const Node& sheet, const std::vector<ArtifactId>& book, int page) {
  const auto& owned = PlayerDataController::Instance()->Data().artifactsDict;
  size_t place = static_cast<size_t>(page) * ArtifactsPerPage;
  for (const auto& cell : sheet.Children()) {
    cell->SetShown(place < book.size());
    if (place == book.size()) continue;
    Image& medal = *cell->Children().front()->Get<Image>();
    medal.SetPicture("icon/artifacts/" + std::to_string(ToInt(book[place])));
    medal.look.isGrey = !owned.Find(book[place]);
    ++place;
  }
}

TurningPages& AddArtifactPages(Node& paper) {
  Node& view = paper.AddChild("artifacts");
  view.size = paper.size;
  TurningPages& pages = AddTurningPages(view);
  for (const int sheet : {0, 1}) AddArtifacts(pages.Sheet(sheet));
  const std::vector<ArtifactId> book = ArrangeArtifactBook();
  pages.pageCount = (book.size() - 1) / ArtifactsPerPage + 1;
  pages.draw = [&pages, book](int sheet, int page) { DrawArtifacts(pages.Sheet(sheet), book, page); };
  return pages;
}

class CardCollectionUI : public StandardUI {
 public:
  enum Tab { Cards, Artifacts };

  void OnOpened() override {
    cards->ShowPage(0);
    artifacts->ShowPage(0);
    // Before the first one, nobody knows what they are.
    tabs->At(Artifacts).node.SetShown(!PlayerDataController::Instance()->Data().artifactsDict.empty());
    tabs->Choose(Cards);
    StandardUI::OnOpened();
  }

  void SelectSelections(int tab) {
    cards->node.Parent()->SetShown(tab == Cards);
    artifacts->node.Parent()->SetShown(tab == Artifacts);
  }

  Ref<parts::TabRow> tabs;
  Ref<TurningPages> cards, artifacts;
};

}  // namespace

Callback<> hub::BuildCollection(const Doorway& doorway) {
  Node& holder = doorway.scene.AddChild("collection");
  auto& ui = holder.Add<CardCollectionUI>();
  const parts::BookParts book =
      parts::Book(holder, {.tabs = {"Generic/g_cards", "Generic/g_artifacts"},
                           .onChosen = Bind(ui, &CardCollectionUI::SelectSelections),
                           .onClose = Bind(static_cast<StandardUI&>(ui), &StandardUI::OnClosed)});
  book.node.Hide();
  book.node.Add<PopUp>();
  parts::OpenInFront(ui, book.node);
  ui.tabs = book.tabs;
  ui.cards = AddCardPages(book.paper);
  ui.artifacts = AddArtifactPages(book.paper);
  return Bind(static_cast<StandardUI&>(ui), &StandardUI::OnOpened);
}
