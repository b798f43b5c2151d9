#pragma once

#include "engine/scene/node.h"

class BossChallengeUI;
class HeroesChallengeChapterItem;
class HeroesChallengeSelectionItem;
class Image;
class Label;
struct SO_CustomWaveData;

// The heroes' tab: all chapters, or the way through one of them.
class HeroesChallengeUI : public Component {
 public:
  void OnOpened();
  void OnClosed() { root->Hide(); }

  void ExitChapter();
  void GoToChapter(int index);  // These refuse what is not open yet.
  void SelectChapter(int index) { GoToChapter(index); }
  void SelectChallenge(int index);
  void Describe(int index);

  Ref<Node> root, refAllChapterView, refCurrentChapterView;
  std::vector<Ref<HeroesChallengeChapterItem>> chapterItems;  // One for each chapter.
  std::vector<Ref<HeroesChallengeSelectionItem>> selectionItems;
  Ref<Image> imgScenery;
  Ref<Label> txtChapter, txtTitle, txtDescription, txtStage, txtFirstClearReward;
  Ref<Node> refFirstClear;
  Ref<BossChallengeUI> page;  // That it is a tab of.

 private:
  const SO_CustomWaveData* OpenChallenge(int index) const;

  size_t currentChapter = 0;
};
