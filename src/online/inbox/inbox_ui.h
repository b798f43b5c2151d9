/*
 * Declares the inbox screen, which keeps the last list it received and draws it with rows from a
 * pool.
 */
#pragma once

#include "core/util/object_pool.h"
#include "online/cloud/generic_online_ui.h"
#include "online/inbox/inbox_runtime.h"

class InboxItem;
class Label;

// The gifts that wait for the player, the newest first.
class InboxUI : public GenericOnlineUI {
 public:
  void Awake() override;
  void Start() override;

  void RefreshInboxCheckState();
  void InboxCheckStateChanged(int unclaimedCount);
  void GetUserInboxList();
  void UpdateView();
  void OnNewInboxItemCreated(InboxItem& row);
  void OnInboxClaimed(int id);

  Node::Builder inboxItemPrefab;
  Ref<Node> itemParent;
  Ref<Label> refClaimAvailable;  // The badge; may be absent.

 private:
  void OnConnected() override { GetUserInboxList(); }
  // Judged when the content comes up, which UpdateView asks for only after the new list is stored.
  void OnContentActivated() override { refNoContentAvailable->SetShown(inboxFunctionData.IsEmpty()); }
  void OnContentDeactivated() override { refNoContentAvailable->Hide(); }
  void OnListReceived(bool ok, const InboxFunctionData& list);
  void OnCountReceived(bool ok, int count);

  ObjectPoolController inboxItemPooler;
  // Replaced as a whole by OnListReceived; the ids of the rows on show are indices into it.
  InboxFunctionData inboxFunctionData;
};
