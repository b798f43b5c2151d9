#include "online/account/firebase_link_ui.h"
#include "online/account/player_login_ui.h"
#include "online/account/player_sync_ui.h"
#include "online/account/replace_question.h"
#include "scenes/online/online_parts.h"
#include "scenes/online/online_screens.h"
#include "scenes/parts/block.h"
#include "scenes/parts/dialogs.h"
#include "scenes/parts/parts.h"

namespace {

constexpr Vec2 DialogSize{492, 592};
constexpr float Left = 24, Width = 444, RowHeight = 62, RowEnd = 432;

// A line of the form, with its name on the left.
Node& AddRow(Node& paper, int place, const parts::Words& name) {
  Node& row = paper.AddChild("row");
  row.position = {0, 5 + RowHeight * static_cast<float>(place)};
  if (place > 0) parts::Rule(row, {16, 0}, RowEnd - 16);
  parts::Text(row, {.at = {18, 0}, .size = {170, RowHeight}, .text = name, .style = parts::Body(17, tint::Ink)});
  return row;
}

void AddLink(Node& row, Node& blocker) {
  auto& link = row.Add<FirebaseLinkUI>();
  const parts::ButtonShape shape = parts::ShapeFor(48);
  link.connected = {parts::LookOf(shape, Paint::Leaf), "Account/linked"};
  link.disconnected = {parts::LookOf(shape, Paint::Sky), "Account/link"};
  link.refBlocker = blocker;
  Button& button = parts::Button(row, {.at = {RowEnd - 174, 7},
                                       .size = {174, 48},
                                       .icon = "icon/ui/link",
                                       .onClick = Bind(link, &FirebaseLinkUI::ClickGPGS)});
  auto& item = button.node.Add<FirebaseLinkItem>();
  item.button = button;
  item.imgLink = button.Content().GetInChildren<Image>();
  item.txtButtonLabel = button.Content().GetInChildren<Label>();
}

void AddForm(Node& box, PlayerSyncUI& ui) {
  Node& paper = parts::Paper(box, {.at = {Left, 92}, .size = {Width, 258}});
  ui.inpfPlayerName =
      parts::TextField(AddRow(paper, 0, "Account/name"), {.at = {RowEnd - 284, 9},
                                                          .size = {284, 44},
                                                          .placeholder = "Generic/g_guest",
                                                          .onSubmitted = Bind(ui, &PlayerSyncUI::KeepName)});
  ui.inpfPlayerName->maxLength = 24;
  ui.txtPlayerId = parts::Text(AddRow(paper, 1, "Account/player_id"),
                               {.at = {RowEnd - 284, 0},
                                .size = {282, RowHeight},
                                .style = parts::Aligned(parts::Body(17, tint::Ink), Align::Right)});

  // In the place of the last two rows.
  Node& hint = paper.AddChild("hint");
  parts::Rule(hint, {16, 5 + 2 * RowHeight}, RowEnd - 16);
  parts::Text(hint,
              {.at = {18, 150}, .size = {408, 96}, .text = "Account/none_yet", .style = parts::Reading(tint::OnPaper)});
  ui.refNoAccount = hint;

  ui.refRecoveryCode = AddRow(paper, 2, "Account/recovery_code");
  Node& well = parts::Slate(*ui.refRecoveryCode, {.at = {RowEnd - 244, 11}, .size = {244, 40}});
  ui.txtRecoveryCode = parts::Text(well, {.size = well.size, .style = parts::Aligned(parts::Title(18), Align::Centre)});
  ui.refAuthLink = AddRow(paper, 3, "Account/this_computer");
  AddLink(*ui.refAuthLink, *ui.refBlocker);
}

void AddLogoutWarning(Node& scene, PlayerLoginUI& login) {
  auto [ui, box] =
      parts::AddDialog(scene, {.title = "Account/logout_title", .size = {520, 320}, .awning = Paint::Coral});
  const Callback<> close = Bind(ui, &StandardUI::OnClosed), logOut = Bind(login, &PlayerLoginUI::Logout);
  const auto goOn = [close, logOut] {
    close();
    logOut();
  };
  login.txtLogoutWarning =
      parts::Text(box, {.at = {36, 96}, .size = {448, 130}, .style = parts::Aligned(parts::Reading(), Align::Centre)});
  parts::Button(
      box,
      {.at = {28, 240}, .size = {226, 48}, .text = "Account/logout_anyway", .colour = Paint::Coral, .onClick = goOn});
  parts::Button(
      box, {.at = {266, 240}, .size = {226, 48}, .text = "Account/cancel", .colour = Paint::Sky, .onClick = close});
  login.suiLogout = ui;
}

struct Replacement {
  parts::Words title, text{};
  bool isOfCopy = false;  // The account's copy is what is replaced.
};

// An arrow leads from what stays, on the right, to what it would replace.
ReplaceQuestion& AddReplaceQuestion(Node& scene, const Replacement& replacement) {
  constexpr float Half = 236, LeftX = 28, RightX = LeftX + Half + 16, ArrowSize = 30;
  auto [ui, box] = parts::AddDialog<ReplaceQuestion>(
      scene, {.title = replacement.title, .size = {544, 400}, .awning = Paint::Coral});
  const auto addSide = [&box = box](float x, const parts::Words& name) -> Label& {
    Node& slate = parts::Slate(box, {.at = {x, 92}, .size = {Half, 112}});
    parts::Text(slate, {.at = {0, 6},
                        .size = {Half, 24},
                        .text = name,
                        .style = parts::Aligned(parts::Body(16, tint::OnPlum), Align::Centre)});
    return parts::Text(slate,
                       {.at = {0, 30}, .size = {Half, 76}, .style = parts::Paragraph(18, tint::White, Align::Centre)});
  };
  ui.txtProgress = addSide(replacement.isOfCopy ? RightX : LeftX, "Account/your_progress");
  ui.txtCopy = addSide(replacement.isOfCopy ? LeftX : RightX, "Account/your_copy");
  parts::Icon(box, {(box.size.x - ArrowSize) / 2, 148 - ArrowSize / 2}, ArrowSize, "icon/ui/arrow-left");
  ui.txtWarning = parts::Text(box, {.at = {32, 218},
                                    .size = {480, 84},
                                    .text = replacement.text,
                                    .style = parts::Aligned(parts::Reading(), Align::Centre)});
  parts::Button(box, {.at = {LeftX, 322},
                      .size = {Half, 48},
                      .text = "Account/replace",
                      .colour = Paint::Coral,
                      .onClick = Bind(ui, &ReplaceQuestion::Agree)});
  parts::Button(box, {.at = {RightX, 322},
                      .size = {Half, 48},
                      .text = "Account/cancel",
                      .colour = Paint::Sky,
                      .onClick = Bind(static_cast<StandardUI&>(ui), &StandardUI::OnClosed)});
  return ui;
}

void AddLogin(Node& scene, Node& box, PlayerSyncUI& sync) {
  auto& login = sync.node.Add<PlayerLoginUI>();
  login.txtPlayerId = sync.txtPlayerId;
  login.inviBlocker = online::Blocker(sync.node);
  login.refSyncingVisual = online::TurningPlate(box, {DialogSize.x / 2, 534}, 48);
  AddLogoutWarning(scene, login);
  login.suiReplaceProgress =
      AddReplaceQuestion(scene, {.title = "Account/restore_title", .text = "Account/restore_warning"});
  login.refRootLogins = parts::Button(box, {.at = {66, 510},
                                            .size = {360, 48},
                                            .text = "Account/login",
                                            .colour = Paint::Sky,
                                            .onClick = Bind(login, &PlayerLoginUI::LoginWithGPGS)})
                            .node;
  Node& whenLoggedIn = box.AddChild("when logged in");
  parts::Button(whenLoggedIn, {.at = {Left, 510},
                               .size = {238, 48},
                               .text = "Account/restore",
                               .colour = Paint::Sky,
                               .onClick = Bind(login, &PlayerLoginUI::RestoreCopy)});
  parts::Button(whenLoggedIn, {.at = {Left + 250, 510},
                               .size = {Width - 250, 48},
                               .text = "Account/logout",
                               .colour = Paint::Coral,
                               .onClick = Bind(login, &PlayerLoginUI::AskToLogout)});
  login.refLogout = whenLoggedIn;
}

}  // namespace

Callback<> hub::BuildAccount(Node& scene) {
  auto [ui, box] = parts::AddDialog<PlayerSyncUI>(scene, {.title = "Account/title", .size = DialogSize});
  ui.refBlocker = online::Blocker(ui.node);
  AddForm(box, ui);
  ui.refSyncButton = parts::Button(
      box,
      {.at = {Left, 366}, .size = {Width, 68}, .text = "Account/save", .onClick = Bind(ui, &PlayerSyncUI::StartSync)});
  ui.refSyncingVisual = online::TurningPlate(box, {Left + 44, 397}, 44);
  const TextStyle small = parts::Paragraph(17, tint::White, Align::Centre);
  ui.suiReplaceCopy = AddReplaceQuestion(scene, {.title = "Account/overwrite_title", .isOfCopy = true});
  ui.txtStatus = parts::Text(box, {.at = {Left, 448}, .size = {Width, 52}, .style = small});
  AddLogin(scene, box, ui);
  return Bind(ui, &PlayerSyncUI::OnOpened);
}
