#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/scene/single.h"
#include "records/ids/card_kinds.h"
#include "tutorials/bring_front_task.h"
#include "tutorials/tutorial_data.h"

class Backstory;
class DragHint;
class Label;
class TextAutoFeed;
class Tutorial_Resolver;

struct CustomButtonArg {
  Vec2 pos;
  Callback<> customButtonCallback;
};

// What a lesson's text is about.
struct Subject {
  Ref<Node> lit{};    // Stays bright under the shade.
  Rect area{};        // The text box keeps clear of it.
  Ref<Node> onTop{};  // Laps over what is lit without being a part of it, and stays above it.
};

// Starts the lessons of its scene, and owns what they all speak and point with.
class TutorialManager : public Component, public Single<TutorialManager> {
 public:
  void Awake() override;
  void Start() override;
  void Update(float seconds) override;
  void Layout() override;

  void InitHooks(const std::vector<TutorialHook>& hooks);

  // --- Texts. One runtime plays at a time; one that is replaced or abandoned never reports its end.
  void SetCurrentResolver(Tutorial_Resolver* lesson);
  void ApplyRuntime(const TutorialRuntime* runtime);
  void IterateRuntimeData();
  void ReadOn();                    // Completes the text, or does what Next does.
  std::string CurrentText() const;  // Whole, however much of it has been typed.
  void EndTutorial();
  void EndCurrentRuntimeData() { SetRootState(false); }
  void SetRootState(bool isShown) { refRoot->SetShown(isShown); }
  void SetTextBoxState(bool isShown) { refTextBox->SetShown(isShown); }
  void SetPotrait(CardId speaker);

  // --- Where the text box would like to stand. It gives way to its subject and to whatever is pointed at.
  void TextBoxGoSuperUp() { wantedPlace = refTextBoxSuperUp; }
  void TextBoxGoUp() { wantedPlace = refTextBoxUp; }
  void TextBoxGoDown() { wantedPlace = refTextBoxDown; }
  void TextBoxReset() {
    wantedPlace.reset();
    refTextBox->position = refTextBoxOrigin;
  }
  void SpeakOf(Subject next);
  std::vector<Rect> KeptClear() const;

  // --- Pointing. The arrows follow their targets; none takes the arrow away.
  void ShowerDownThis(Node* target, bool showRoot = true) { Point(down, target, showRoot); }
  void ShowerUpThis(Node* target, bool showRoot = true) { Point(up, target, showRoot); }
  std::optional<Rect> PointedAt() const;
  BringFrontTask BringFrontThis(Node& target);
  void SetCustomButtonPos(const CustomButtonArg* arg);
  void CustomButtonClicked() { customButtonCallback(); }

  // --- The task that the player is working on
  void ShowObjective(const std::string& term, int count, int target);
  void HideObjective() { refObjective->Hide(); }

  // --- Texts without a lesson: each runtime's id is the progress at which it plays.
  const TutorialRuntime* GetCurrentRuntime();  // When none is left, the manager goes.
  void RefreshState() { ApplyRuntime(GetCurrentRuntime()); }
  void GoNext();
  std::vector<TutorialRuntime> runtimes;

  Ref<Node> refRoot, refTextBox, refNextButton, potraitParent;
  Ref<Node> refShowerDown, refShowerUp, refRing, btnCustomClick, refObjective;
  Ref<Label> txtTextBox, txtSpeaker, txtObjectiveLabel, txtObjectiveValue;
  Ref<TextAutoFeed> textAutoFeed;
  Ref<DragHint> dragHint;
  Ref<Backstory> backstoryHandler;
  Vec2 refTextBoxOrigin, refTextBoxSuperUp, refTextBoxUp, refTextBoxDown;
  std::vector<Vec2> sparePlaces;

 private:
  bool StartLesson(const TutorialHook& hook);
  void OnTextTyped();
  void Point(Ref<Node>& pointed, Node* target, bool showRoot);
  void PlaceMarks();
  void SetLit(bool isLit);
  void PlaceTextBox();

  TutorialRuntime currentRuntime;
  size_t textsBegun = 0;
  Ref<Tutorial_Resolver> currentResolver;
  Ref<Node> currentPotrait, down, up, highlighted;
  std::optional<Vec2> wantedPlace;
  Subject subject;
  std::vector<BringFrontTask> lights;
  Callback<> customButtonCallback;
};
