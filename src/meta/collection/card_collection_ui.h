#pragma once

#include <vector>

#include "core/animated/turning_pages.h"
#include "core/dialogs/standard_ui.h"
#include "engine/draw/sprite.h"
#include "records/ids/artifact_ids.h"
#include "records/ids/card_kinds.h"

// The book of all cards and all artifacts, owned or not.
class CardCollectionUI : public StandardUI {
 public:
  static constexpr int CardsPerPage = 12, ArtifactsPerPage = 28;
  enum Tab { Cards, Artifacts };

  void SelectSelections(int tab);
  void MoveCardPageId(int direction) { cardPages->Turn(direction); }
  void MoveArtifactPageId(int direction) { artifactPages->Turn(direction); }

  void Awake() override;
  void OnOpened() override;
  void OnClosed() override;

  Event<int> SelectionChanged;
  Event<> UIClosed;

  // Each has a page of items on both of its sheets, and its node's parent is all that its tab shows.
  Ref<TurningPages> cardPages, artifactPages;
  Ref<Label> txtTitleLabel;
  Ref<Image> imgFactionLogo;

 private:
  void DrawCards(int sheet, int page);
  void DrawArtifacts(int sheet, int page);
  void UpdateTitle();

  std::vector<CardId> cardBook;
  std::vector<ArtifactId> artifactBook;
  std::string lkFactionName;
};
