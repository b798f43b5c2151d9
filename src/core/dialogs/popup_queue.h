#pragma once

#include <vector>

#include "engine/scene/single.h"

enum class PopupKind {
  Plain,
  GivesGifts,  // Its gifts cannot wait until it closes: they open above it.
  Gift,
  Warning,  // Lies above whatever makes the others wait.
};

// Popups that come unasked take turns, in the order of asking, and none opens under the cover of a scene change:
//   PopupQueue::Enqueue(*this, Bind(*this, &OfflineReward::OnOpened));
//   PopupQueue::Finish(*this);  // When it closes.
// A popup that is destroyed gives up its turn and its place.
class PopupQueue : public Component, public Single<PopupQueue> {
 public:
  // Opens it inside this call when nothing is in the way.
  static void Enqueue(Component& popup, Callback<> open, PopupKind kind = PopupKind::Plain);
  static void Finish(const Component& popup);
  static bool IsShowing();
  static bool IsEmpty();  // Nothing is open, and nothing waits for its turn.
  // None opens while this is shown: a lesson's shade or a pack that opens, which would lie above it.
  static void WaitWhileShown(Node& cover);

  void Awake() override;
  void Update(float) override;

 private:
  struct Turn {
    Ref<Component> popup;
    Callback<> open;
    PopupKind kind;
  };

  bool IsCovered() const;
  bool MayOpen(const Turn& turn) const;
  void OpenNext();

  std::vector<Turn> waiting, current;
  std::vector<Ref<Node>> inTheWay;
  double lastCovered = -1;  // When a popup, or what they wait for, was last shown.
};
