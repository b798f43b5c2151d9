#include "meta/collection/card_collection_ui.h"

#include <algorithm>
#include <iterator>

#include "artifacts/artifact_composer.h"
#include "cards/catalogue/card_factory.h"
#include "cards/lists/card_book.h"
#include "cards/lists/collection_card_item.h"
#include "core/texts/text_sections.h"
#include "core/texts/wx_localization.h"
#include "meta/collection/collection_artifact_item.h"
#include "records/ids/card_ids.h"

namespace {

std::vector<ArtifactId> ArrangeArtifactBook() {
  using namespace ArtifactComposer;
  Ids book = UniqueArtifacts();
  for (const Ids& crafted : {AllArtifacts(), FourFactionArtifacts()})
    std::ranges::copy(crafted, std::back_inserter(book));
  return book;
}

template <class Item, class Id>
void FillSheet(const Node& sheet, const std::vector<Id>& book, size_t place) {
  for (Item* item : sheet.GetAllInChildren<Item>()) {
    item->Set(place < book.size() ? book[place] : Id::Undefined);
    ++place;
  }
}

}  // namespace

void CardCollectionUI::Awake() {
  cardBook = ArrangeCardBook(CardsPerPage);
  cardPages->pageCount = cardBook.size() / CardsPerPage;
  cardPages->draw = Bind(*this, &CardCollectionUI::DrawCards);
  artifactBook = ArrangeArtifactBook();
  artifactPages->pageCount = (artifactBook.size() + ArtifactsPerPage - 1) / ArtifactsPerPage;
  artifactPages->draw = Bind(*this, &CardCollectionUI::DrawArtifacts);
  WxLocalization::LanguageChanged().Add(Bind(*this, &CardCollectionUI::UpdateTitle));
}

void CardCollectionUI::OnOpened() {
  cardPages->ShowPage(0);
  artifactPages->ShowPage(0);
  SelectSelections(Cards);
  StandardUI::OnOpened();
}

void CardCollectionUI::OnClosed() {
  StandardUI::OnClosed();
  UIClosed.Raise();
}

void CardCollectionUI::SelectSelections(int tab) {
  cardPages->node.Parent()->SetShown(tab == Cards);
  artifactPages->node.Parent()->SetShown(tab == Artifacts);
  SelectionChanged.Raise(tab);
}

void CardCollectionUI::DrawCards(int sheet, int page) {
  const size_t first = static_cast<size_t>(page) * CardsPerPage;
  FillSheet<CollectionCardItem>(cardPages->Sheet(sheet), cardBook, first);
  if (first >= cardBook.size()) return;  // A broken table of cards leaves the book empty.
  const FactionVisual faction = CardFactory::GetFactionVisual(CardFactory::Instance().GetFaction(cardBook[first]));
  imgFactionLogo->SetPicture(faction.logo);
  lkFactionName = faction.lkFactionName;
  UpdateTitle();
}

void CardCollectionUI::DrawArtifacts(int sheet, int page) {
  FillSheet<CollectionArtifactItem>(artifactPages->Sheet(sheet), artifactBook,
                                    static_cast<size_t>(page) * ArtifactsPerPage);
}

void CardCollectionUI::UpdateTitle() {
  if (!lkFactionName.empty())
    txtTitleLabel->SetText(WxLocalization::GetValue(WxLocalization::FactionName + lkFactionName));
}
