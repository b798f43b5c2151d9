#include "engine/widgets/stack.h"
#include "online/inbox/inbox_item.h"
#include "online/inbox/inbox_ui.h"
#include "records/ids/card_ids.h"
#include "scenes/online/online_parts.h"
#include "scenes/online/online_screens.h"
#include "scenes/parts/dialogs.h"
#include "scenes/parts/parts.h"

namespace {

constexpr Vec2 InboxSize{692, 592}, RowSize{622, 90}, Middle{346, 342};

void BuildRow(Node& node) {
  node.size = RowSize;
  auto& row = node.Add<InboxItem>();
  Node& paper = parts::Paper(node, {.size = RowSize});
  row.imgRewardIcon = parts::Icon(paper, {13, 10}, 46, {});
  row.txtRewardCount = parts::Text(
      paper, {.at = {4, 57}, .size = {66, 24}, .style = parts::Aligned(parts::Title(17, tint::Ink), Align::Centre)});
  row.txtTitle = parts::Text(paper, {.at = {77, 8}, .size = {396, 26}, .style = parts::Title(19, tint::Ink)});
  row.txtDesc = parts::Text(paper, {.at = {77, 34}, .size = {396, 24}, .style = parts::Body(17, tint::Ink)});
  row.txtReceivedDate =
      parts::Text(paper, {.at = {77, 57}, .size = {396, 22}, .style = parts::Body(15, tint::OnPaper)});
  row.btnClaim = parts::Button(
      paper, {.at = {483, 19}, .size = {126, 48}, .text = "Inbox/claim", .onClick = Bind(row, &InboxItem::OnClaim)});
  row.refClaimPart = row.btnClaim->node;
  row.refClaimedPart = parts::IconText(paper, {.at = {483, 19},
                                               .size = {126, 48},
                                               .icon = "icon/ui/tick",
                                               .text = "Inbox/claimed",
                                               .style = parts::Title(18, tint::Ink),
                                               .iconSize = 32,
                                               .gap = 7})
                           .node.Parent();
}

}  // namespace

Callback<> hub::BuildInbox(const Doorway& doorway) {
  Ref<InboxUI> inbox;
  // It wakes when all its parts stand.
  doorway.scene.Build("inbox", [&](Node& holder) {
    InboxUI& ui = holder.Add<InboxUI>();
    Node& box = parts::Dialog(
        holder,
        {.title = "Inbox/title", .size = InboxSize, .awning = Paint::Coral, .onClose = Bind(ui, &InboxUI::OnClosed)});
    parts::OpenInFront(ui, box);
    online::AddStates(ui, box, Middle, "Inbox/why_account");
    ui.refNoContentAvailable =
        online::AddNotice(*ui.refContent, Middle, {CardId::NeuPizzaBoy, "Inbox/empty", "Inbox/empty_detail"});

    ScrollView& list = parts::ScrollList(*ui.refContent, {.at = {23, 96}, .size = {RowSize.x + 22, 474}});
    Node& rows = list.Content().AddChild("rows");
    rows.size = RowSize;
    rows.Add<Stack>(Axis::Column, StackRules{.gap = 6, .fits = true});
    ui.itemParent = rows;
    ui.inboxItemPrefab = BuildRow;
    ui.refClaimAvailable = parts::Badge(doorway.sign, {doorway.sign.size.x - 6, 6});
    inbox = ui;
  });
  return Bind(*inbox, &InboxUI::OnOpened);
}
