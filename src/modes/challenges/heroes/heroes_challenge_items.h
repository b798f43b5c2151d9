#pragma once

#include "engine/scene/node.h"
#include "records/ids/card_kinds.h"

class Beckon;
class Button;
class HeroesChallengeUI;
class Image;
class Label;

// The tile of a chapter.
class HeroesChallengeChapterItem : public Component {
 public:
  void Init(HeroesChallengeUI& screen, int chapter, const std::string& title);
  void SetProgress(bool isOpen, int won, int count);
  void SelectThis();

  Ref<Label> txtTitle, txtProgress;
  Ref<Button> button;
  Ref<Node> refLocked;

 private:
  Ref<HeroesChallengeUI> ui;
  int index = 0;
};

// One fight of a chapter, as a plate on the way through it.
class HeroesChallengeSelectionItem : public Component {
 public:
  enum class State { Won, Next, Ahead };

  void Init(HeroesChallengeUI& screen, int challenge);
  void SetState(State state, CardId leader);
  void SelectThis();
  void OnPointedAt();
  void OnPointerLeft();

  Ref<Button> button;
  Ref<Image> plate;
  Ref<Beckon> beckon;
  Callback<CardId> showHero;  // `NoCard`: nobody.

 private:
  Ref<HeroesChallengeUI> ui;
  int index = 0;
};
