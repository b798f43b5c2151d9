#pragma once

#include <deque>
#include <string>

#include "cards/rewards/reward.h"
#include "engine/scene/single.h"

class CardUI;
class Image;
class Label;
class PopsOut;

// Gives the player something at once, and shows it as soon as the gifts and popups before it are gone:
//   GiftPopup::Instance()->DoGem(10, "Streak Reward", Bind(*this, &Streak::OnClaimed));
class GiftPopup : public Component, public Single<GiftPopup> {
 public:
  using Text = const std::string&;

  // The description is shown as it is. A fake gift is only shown: the player has it already.
  void Do(const Reward& reward, Text description, Callback<> onClaimed = {}, bool isFake = false);

  // For what may fall due where there is no popup, as at the title: there it is given unseen.
  static void Give(const Reward& reward, Text description);

  void DoIdea(int count, Text description, Callback<> onClaimed = {}, bool isFake = false);
  void DoGem(int count, Text description, Callback<> onClaimed = {}, bool isFake = false);
  void DoStone(int count, Text description, Callback<> onClaimed = {}, bool isFake = false);
  void DoPizzaSlice(int count, Text description, Callback<> onClaimed = {}, bool isFake = false);
  void DoBossTicket(int count, Text description, Callback<> onClaimed = {}, bool isFake = false);
  void DoBookNeutral(int count, Text description, Callback<> onClaimed = {}, bool isFake = false);
  void DoBookEpic(int count, Text description, Callback<> onClaimed = {}, bool isFake = false);
  void DoBookLegendary(int count, Text description, Callback<> onClaimed = {}, bool isFake = false);
  void DoBookZhuangBi(int count, Text description, Callback<> onClaimed = {}, bool isFake = false);
  void DoCard(CardId id, int count, Text description, Callback<> onClaimed = {}, bool isFake = false);
  void DoArtifact(ArtifactId id, int level, Text description, Callback<> onClaimed = {}, bool isFake = false);

  void OnClaimed();
  // The gift stays the player's, but its giver does not hear of it. The rest of what a chest held goes with it, unseen.
  void OnCancelled();
  bool IsOpen() const { return isOpen; }

  void Awake() override;

  Ref<Node> root;
  Ref<PopsOut> refItemParent;
  Ref<Node> btnClose;  // Only there while no giver waits for the claim.
  Ref<Image> imgGenericItem;
  Ref<CardUI> normalCardUIInstance;
  Ref<Label> txtGenericItemCount, txtName, txtDescription, txtWaiting;

 private:
  struct Gift {
    Reward reward;
    std::string description;
    Callback<> onClaimed;
  };

  void ShowFirst();
  void ShowWaiting();
  void Close(Callback<> then);
  bool ClaimByBackKey();

  std::deque<Gift> gifts;  // The first one is shown, or waits for its turn.
  bool isInQueue = false;
  bool isOpen = false;
};
