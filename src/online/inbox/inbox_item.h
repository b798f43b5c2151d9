/*
 * One pooled row shows a gift and its reward, and a claim leaves it only as an event that carries
 * the row's id.
 */
#pragma once

#include "core/util/object_pool.h"
#include "engine/draw/sprite.h"
#include "engine/text/label.h"
#include "engine/widgets/button.h"
#include "records/ids/reward_ids.h"
#include "records/stored/date_time.h"

// One row of the inbox.
class InboxItem : public PoolObject {
 public:
  // Returns a reference so that InitReward can follow in the same expression, as
  // InboxUI::UpdateView does.
  virtual InboxItem& InitVisual(int newId, const std::string& title, const std::string& desc, DateTime receivedDate,
                                bool claimed);
  void InitReward(InboxGiftType type, const std::vector<int>& values);
  void OnClaim() { Claimed.Raise(id); }

  Event<int> Claimed;  // With the gift's place in the list.

  Ref<Button> btnClaim;
  Ref<Label> txtTitle, txtDesc, txtReceivedDate, txtRewardCount;
  Ref<Node> refClaimPart, refClaimedPart;
  Ref<Image> imgRewardIcon;

 private:
  int id = 0;
};
