#pragma once

#include "board/sides/hand_controller.h"

// The deck that the player presses to draw.
class PlayerDeck : public Component {
 public:
  explicit PlayerDeck(Ref<Node> root) : deckRoot(std::move(root)) {}

  void Press() {
    if (isPressable) DeckPressed.Raise();
  }
  void SetDeckPressable(bool value) { isPressable = value; }

  Ref<Node> deckRoot;  // What is seen and pressed of it.
  Event<> DeckPressed;

 private:
  bool isPressable = true;
};

// Charges for drawing: each draw from the deck takes one, and they come back with time.
class DrawLimit : public Component {
 public:
  struct Settings {
    Ref<HandController> hand;
    float baseAdditionTime;  // Seconds a charge.
    int baseAdditionMax;
  };
  explicit DrawLimit(Settings s) : settings(std::move(s)), additionMax(settings.baseAdditionMax) {}

  void Start() override;
  void Update(float seconds) override;

  bool CanDraw() const { return currentCount > 0; }
  int CurrentCount() const { return currentCount; }
  int AdditionMax() const { return additionMax; }
  bool Maxed() const { return currentCount >= additionMax; }
  float AdditionTime() const;
  float Progress() const { return Maxed() ? 1 : additionTimer / AdditionTime(); }  // Toward the next charge.

  void SetCurrentCount(int count);
  void SetCounting(bool active) { doCounting = active; }
  void IncreaseMaxDeckPendingDraw(int count);
  void IncreaseOnePendingCountIfNotMaxed(int count);
  void IncreasePendingToFull();

  AddictiveBonusPack pendingSpeedBonus;  // Seconds off the time of a charge.
  Event<> PendingCountModified;

 private:
  void OnNormalDraw() { SetCurrentCount(currentCount - 1); }

  Settings settings;
  int additionMax;
  int currentCount = 0;
  float additionTimer = 0;
  bool doCounting = false;
};
