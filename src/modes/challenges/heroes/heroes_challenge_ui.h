#pragma once

#include "engine/scene/node.h"

class BossChallengeUI;
class Button;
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
  // Chapters and fights that are not open yet are refused.
  void GoToChapter(int index);
  void SelectChapter(int index) { GoToChapter(index); }
  void SelectChallenge(int index);

  void Describe(int index);
  void DescribeNext();  // The fight that is to be won now. Of a finished chapter, the last.
  void FightThis() { SelectChallenge(described); }
  // Where the next fight waits: in this chapter, or in the one that its last win has opened.
  void ReturnTo(size_t chapter);

  Ref<Node> root, refAllChapterView, refCurrentChapterView;
  std::vector<Ref<HeroesChallengeChapterItem>> chapterItems;  // One for each chapter.
  std::vector<Ref<HeroesChallengeSelectionItem>> selectionItems;
  Ref<Image> imgScenery;
  Ref<Label> txtChapter, txtTitle, txtDescription, txtStage, txtFirstClearReward;
  Ref<Node> refFirstClear;
  Ref<Button> btnFight;
  Ref<BossChallengeUI> page;  // That it is a tab of.

 private:
  const SO_CustomWaveData* OpenChallenge(int index) const;

  size_t currentChapter = 0;
  int described = 0;  // Of its fights.
};
