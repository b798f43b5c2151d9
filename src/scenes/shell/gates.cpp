// What a player passes before the game: a place for the saved game, the agreement, the language. Each question is
// asked once.
#include "core/boot/ask_for_language.h"
#include "core/boot/ask_for_obb_permission.h"
#include "core/boot/initial_load.h"
#include "core/boot/tarvold_agree_d.h"
#include "core/texts/wx_localization.h"
#include "core/triggers/key_triggers.h"
#include "engine/system/device.h"
#include "records/ids/card_ids.h"
#include "scenes/long_lived.h"
#include "scenes/parts/parts.h"
#include "scenes/scene_builders.h"
#include "scenes/shell/backdrop.h"
#include "scenes/shell/reading.h"

namespace {

constexpr float Margin = 28;
constexpr float Inside = 424;  // Between the margins of a gate.
constexpr Vec2 AnswersAt{Margin, 388};

Node& Gate(Node& root, const char* title, Paint awning, float height = 500) {
  return parts::Dialog(
      root, {.title = title, .size = {480, height}, .awning = awning, .isClosable = false, .hasShade = false});
}

// Two guests in front of the striped wall.
Node& AddView(Node& gate, CardId left, CardId right, float apart = 190) {
  Node& view = parts::PrizeView(gate, {.at = {Margin, 90}, .size = {Inside, 122}});
  parts::Standing(view, {left, {(Inside - apart) / 2, 116}, 0.47f});
  parts::Standing(view, {right, {(Inside + apart) / 2, 116}, 0.47f, true});
  return view;
}

void AddPaper(Node& gate, const char* text, float height) {
  Node& paper = parts::Paper(gate, {.at = {Margin, 222}, .size = {Inside, height}});
  parts::Text(paper,
              {.at = {18, 14}, .size = {Inside - 36, height - 28}, .text = text, .style = parts::Reading(tint::Ink)});
}

// The back key belongs to the loader's objects, and they do not exist yet.
StandardUI& AddPage(Node& root, const char* title, const char* text) {
  StandardUI& page = AddReading(root, title, text);
  page.node.Add<KeyCodeInvoke>(std::vector<KeyCodeInvoke::Pairing>{{Key::Escape, Bind(page, &StandardUI::OnClosed)}});
  return page;
}

Node& AddPermissionPanel(Node& root, const char* text, const parts::AnswersFields& answers) {
  Node& panel = Gate(root, device::CanWriteDataFolder() ? "Generic/g_unreadable_title" : "Generic/g_permission_title",
                     Paint::Coral);
  AddView(panel, CardId::FrdRoadblocker, CardId::FrdPrefectGuy);
  AddPaper(panel, text, 106);
  Node& folder = parts::Slate(panel, {.at = {Margin, 338}, .size = {Inside, 36}});
  parts::Text(folder, {.at = {12, 0},
                       .size = {Inside - 24, 36},
                       .text = parts::Fixed(device::DataFolder().string()),
                       .style = parts::Aligned(parts::Body(16), Align::Centre)});
  parts::Answers(panel, answers);
  return panel;
}

Node& AddAgreement(Node& root, TarvoldAgreeD& agreement) {
  Node& gate = Gate(root, "Generic/g_agreement_title", Paint::Sun);
  AddView(gate, CardId::FrdLouSai, CardId::FrdHeadmaster);
  AddPaper(gate, "Generic/g_agreement", 92);
  agreement.PnC = AddPage(root, "Generic/g_privacy", "Page/privacy");
  agreement.TnC = AddPage(root, "Generic/g_terms", "Page/terms");
  const auto link = [&](float x, const char* text, Callback<> onClick) {
    parts::Button(
        gate,
        {.at = {x, 324}, .size = {206, 48}, .text = text, .colour = Paint::Sky, .onClick = onClick, .textSize = 17});
  };
  link(Margin, "Generic/g_privacy", Bind(agreement, &TarvoldAgreeD::GoToPnC));
  link(Margin + 218, "Generic/g_terms", Bind(agreement, &TarvoldAgreeD::GoToTnC));
  parts::Answers(gate, {.at = AnswersAt,
                        .onLeave = TarvoldAgreeD::Reject,
                        .goOn = "Generic/g_agree",
                        .onGoOn = Bind(agreement, &TarvoldAgreeD::Accept)});
  return gate;
}

Node& AddLanguages(Node& root, AskForLanguage& question) {
  constexpr float First = 228;
  const auto& languages = WxLocalization::Languages();
  const bool areFew = languages.size() <= 3;
  const float height = areFew ? 68 : 48, step = areFew ? 80 : 56;
  Node& gate =
      Gate(root, "Generic/g_your_language", Paint::Sky, First + step * static_cast<float>(languages.size()) + 32);
  Node& view = AddView(gate, CardId::MsiaAngpauBoy, CardId::FrdScoutBoy, 284);
  parts::Icon(view, {Inside / 2 - 48, 10}, 96, "icon/ui/language");
  float y = First;
  for (const auto& language : languages) {
    parts::Button(gate, {.at = {Margin, y},
                         .size = {Inside, height},
                         .text = parts::Fixed(language.name),
                         .colour = Paint::Sky,
                         .onClick = Bind(question, &AskForLanguage::PickedLanguage, language.id)});
    y += step;
  }
  return gate;
}

// Hidden: it begins when it is shown.
Node& AddLoader(Node& root) {
  Node& loader = root.AddChild("loader");
  loader.Hide();
  parts::Scenery(loader, "scenery/logo", {290, 34, 700, 300});
  Node& slate = parts::Slate(loader, {.at = {440, 640}, .size = {400, 36}});
  loader.Add<InitialLoad>(LongLivedObjects()).txtLoadingLabel =
      parts::Text(slate, {.size = {400, 36}, .style = parts::Aligned(parts::Body(17), Align::Centre)});
  return loader;
}

}  // namespace

void BuildPermissionGate(Node& root) {
  parts::PicnicLawn(root);
  auto& gate = root.Add<AskForObbPermission>(GatesScene);
  const bool canWrite = device::CanWriteDataFolder();
  gate.firstAskRoot = AddPermissionPanel(root, canWrite ? "Generic/g_unreadable" : "Generic/g_permission",
                                         {.at = AnswersAt,
                                          .onLeave = AskForObbPermission::ExitGame,
                                          .goOn = "Generic/g_try_again",
                                          .onGoOn = Bind(gate, &AskForObbPermission::AskForStorageReadPermission)});
  gate.secondAskRoot = AddPermissionPanel(root, canWrite ? "Generic/g_unreadable_again" : "Generic/g_permission_again",
                                          {.at = AnswersAt,
                                           .onLeave = AskForObbPermission::ExitGame,
                                           .goOn = "Generic/g_open_folder",
                                           .onGoOn = AskForObbPermission::GoToSettings,
                                           .colour = Paint::Sky});
}

void BuildGates(Node& root) {
  parts::PicnicLawn(root);
  Node& loader = AddLoader(root);

  Node& languageStep = root.AddChild("language");
  languageStep.Hide();
  auto& language = languageStep.Add<AskForLanguage>();
  language.root = AddLanguages(root, language);
  language.LanguagePickDone.Add(Bind(loader, &Node::Show));
  language.LanguagePickDone.Add([] { Pictures::Get().Prepare(TitlePictures()); });  // Beside the loader's work.

  auto& agreement = root.Add<TarvoldAgreeD>();
  agreement.refRoot = AddAgreement(root, agreement);
  agreement.onCompleted.Add(Bind(languageStep, &Node::Show));
}
