#include "cards/card_book.h"
#include "cards/card_factory.h"
#include "cards/popout_card_info_controller.h"
#include "core/pop_up.h"
#include "core/wx_localization.h"
#include "data/player_data_controller.h"
#include "scenes/hub/entrances.h"
#include "scenes/hub/screens.h"
#include "scenes/hub/turning_pages.h"
#include "scenes/parts/dialogs.h"
#include "scenes/parts/parts.h"

namespace {

constexpr int CardsInRow = 6, CardsPerPage = 12;
constexpr float CardWidth = 128;

// A card of the book; a press tells about it.
class CollectionCardItem : public Component {
 public:
  explicit CollectionCardItem(const parts::CardFaceParts& f) : face(f) {}

  void Set(CardId newId) {
    id = newId;
    node.SetShown(id != CardId::Undefined);
    if (id == CardId::Undefined) return;
    face.Show(id);
    face.SetGrey(!PlayerDataController::Instance()->CardOwned(id));
  }
  void OnClickedThis() { PopoutCardInfoController::Instance()->Popout(id); }

 private:
  parts::CardFaceParts face;
  CardId id = CardId::Undefined;
};

class CardCollectionUI : public StandardUI {
 public:
  void OnOpened() override {
    pages->ShowPage(0);
    StandardUI::OnOpened();
  }

  void DrawPage(int sheet, int page) {
    const std::vector<CollectionCardItem*> items = pages->Sheet(sheet).GetAllInChildren<CollectionCardItem>();
    const size_t first = static_cast<size_t>(page) * CardsPerPage;
    for (size_t i = 0; i < items.size(); ++i) items[i]->Set(book[first + i]);
    const CardFaction faction = CardFactory::Instance().GetFaction(book[first]);
    parts::Say(*title, "FactionName/" + ToName(faction));
    logo->SetPicture("icon/factions/" + std::to_string(ToInt(faction)));
  }

  const std::vector<CardId> book = ArrangeCardBook(CardsPerPage);
  Ref<TurningPages> pages;
  Ref<Label> title;
  Ref<Image> logo;
};

void AddCards(Node& sheet) {
  for (int i = 0; i < CardsPerPage; ++i) {
    const Vec2 at{49 + 168 * static_cast<float>(i % CardsInRow), 87 + 206 * static_cast<float>(i / CardsInRow)};
    const parts::CardFaceParts face = parts::CardFace(sheet, at, CardWidth);
    auto& item = face.node.Add<CollectionCardItem>(face);
    face.node.Add<Button>().Clicked.Add(Bind(item, &CollectionCardItem::OnClickedThis));
  }
}

}  // namespace

Callback<> hub::BuildCollection(Node& scene, Button&) {
  Node& holder = scene.AddChild("collection");
  auto& ui = holder.Add<CardCollectionUI>();
  const parts::BookParts book = parts::Book(
      holder, {.tabs = {"Generic/g_cards"}, .onClose = Bind(static_cast<StandardUI&>(ui), &StandardUI::OnClosed)});
  book.node.Hide();
  book.node.Add<PopUp>();
  parts::OpenInFront(ui, book.node);

  ui.logo = parts::Icon(book.paper, {36, 16}, 48, {});
  ui.title = parts::Text(book.paper, {.at = {98, 18}, .size = {500, 44}, .style = parts::Title(26, tint::Ink)});
  ui.pages = AddTurningPages(book.paper);
  for (const int sheet : {0, 1}) AddCards(ui.pages->Sheet(sheet));
  ui.pages->pageCount = static_cast<int>(ui.book.size()) / CardsPerPage;
  ui.pages->draw = [&ui](int sheet, int page) { ui.DrawPage(sheet, page); };
  return Bind(static_cast<StandardUI&>(ui), &StandardUI::OnOpened);
}
