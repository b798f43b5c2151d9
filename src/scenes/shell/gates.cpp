// What a player passes before the game: a place for the saved game, the agreement, the language. Each question is
// asked once.
#include "core/shell/wx_localization.h"
#include "core/ui/standard_ui.h"
#include "engine/input/input.h"
#include "engine/system/app.h"
#include "engine/system/device.h"
#include "engine/system/preferences.h"
#include "scenes/parts/parts.h"
#include "scenes/scene_builders.h"
#include "scenes/shell/backdrop.h"
#include "scenes/shell/loader.h"
#include "scenes/shell/reading.h"

namespace {

constexpr float Margin = 28;
constexpr float Inside = 424;  // Between the margins of a gate.
constexpr Vec2 AnswersAt{Margin, 388};

Node& Gate(Node& root, const char* title, Paint awning, float height = 500) {
  return parts::Dialog(
      root, {.title = title, .size = {480, height}, .awning = awning, .isClosable = false, .hasShade = false});
}

void Quit() { App::Get().Quit(); }

// Two guests in front of the striped wall.
Node& AddView(Node& gate, CardId left, CardId right, float apart = 190) {
  Node& view = parts::PrizeView(gate, {.at = {Margin, 90}, .size = {Inside, 122}});
  parts::Standing(view, {left, {(Inside - apart) / 2, 116}, 0.5f});
  parts::Standing(view, {right, {(Inside + apart) / 2, 116}, 0.5f, true});
  return view;
}

void AddPaper(Node& gate, const char* text, float height) {
  Node& paper = parts::Paper(gate, {.at = {Margin, 222}, .size = {Inside, height}});
  parts::Text(paper,
              {.at = {18, 14}, .size = {Inside - 36, height - 28}, .text = text, .style = parts::Reading(tint::Ink)});
}

bool CanReadSavedGame() { return Preferences::Get().IsReadable() && device::CanReadUniqueId(); }

bool CanUseDataFolder() {
  if (!Preferences::Get().IsReadable()) Preferences::Get().Reopen();
  return device::CanWriteDataFolder() && CanReadSavedGame();
}

class AskForObbPermission : public Component {
 public:
  void Start() override {
    if (device::CanWriteDataFolder() && CanReadSavedGame()) return GoToNextScene();
    BuildPanels();
    firstAskRoot->Show();
    StartRoutine(Check());
  }

  void AskForStorageReadPermission() {
    if (CanUseDataFolder()) return GoToNextScene();
    startedAsking = true;
    firstAskRoot->Hide();
    secondAskRoot->Show();
  }

  void GoToSettings() { device::OpenUrl("file://" + device::DataFolder().parent_path().string()); }

 private:
  void BuildPanels();

  // Goes on by itself soon after the player has mended it.
  Routine Check() {
    while (true) {
      co_await Seconds(1);
      if (startedAsking && CanUseDataFolder()) GoToNextScene();
    }
  }

  static void GoToNextScene() { Scenes::Get().Load(GatesScene); }

  Ref<Node> firstAskRoot, secondAskRoot;
  bool startedAsking = false;
};

class TarvoldAgreeD : public Component {
 public:
  void Awake() override {
    if (Preferences::Get().Has(PPKeyTarvoldAgreeD)) return Completed();
    refRoot->Show();
  }

  void Accept() {
    Preferences::Get().SetInt(PPKeyTarvoldAgreeD, 1);
    Preferences::Get().Save();
    Completed();
  }

  Ref<Node> refRoot, next;

 private:
  static constexpr const char* PPKeyTarvoldAgreeD = "tvd_agree_d";

  void Completed() {
    refRoot->Hide();
    next->Show();
  }
};

class AskForLanguage : public Component {
 public:
  void Start() override {
    const bool hasChoice = WxLocalization::Languages().size() > 1;
    if (!hasChoice || Preferences::Get().Has(PPKeySelectedLanguage)) return DoneThis();
    root->Show();
  }

  void PickedLanguage(std::string id) {
    WxLocalization::SetLanguage(id);
    Preferences::Get().SetText(PPKeySelectedLanguage, "");
    Preferences::Get().Save();
    DoneThis();
  }

  Ref<Node> root, next;

 private:
  static constexpr const char* PPKeySelectedLanguage = "playerSelectedLanguage";

  void DoneThis() {
    root->Hide();
    next->Show();
  }
};

// The back key belongs to the loader's objects, and they do not exist yet.
class ClosesWithEscape : public Component {
 public:
  explicit ClosesWithEscape(StandardUI& p) : page(p) {}
  void Update(float) override {
    if (Input::Get().WentDown(Key::Escape)) page.OnClosed();
  }

 private:
  StandardUI& page;
};

Node& AddPermissionPanel(Node& root, const char* text, const parts::AnswersFields& answers) {
  Node& panel = Gate(root, "Generic/g_permission_title", Paint::Coral);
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
  StandardUI& privacy = AddReading(root, "Generic/g_privacy", "Page/privacy");
  StandardUI& terms = AddReading(root, "Generic/g_terms", "Page/terms");
  for (StandardUI* page : {&privacy, &terms}) page->node.Add<ClosesWithEscape>(*page);
  const auto link = [&](float x, const char* text, StandardUI& page) {
    parts::Button(gate, {.at = {x, 324},
                         .size = {206, 48},
                         .text = text,
                         .colour = Paint::Sky,
                         .onClick = Bind(page, &StandardUI::OnOpened),
                         .textSize = 17});
  };
  link(Margin, "Generic/g_privacy", privacy);
  link(Margin + 218, "Generic/g_terms", terms);
  parts::Answers(
      gate,
      {.at = AnswersAt, .onLeave = Quit, .goOn = "Generic/g_agree", .onGoOn = Bind(agreement, &TarvoldAgreeD::Accept)});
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

void AskForObbPermission::BuildPanels() {
  parts::PicnicLawn(node);
  const bool canWrite = device::CanWriteDataFolder();
  firstAskRoot = AddPermissionPanel(node, canWrite ? "Generic/g_unreadable" : "Generic/g_permission",
                                    {.at = AnswersAt,
                                     .onLeave = Quit,
                                     .goOn = "Generic/g_try_again",
                                     .onGoOn = Bind(*this, &AskForObbPermission::AskForStorageReadPermission)});
  secondAskRoot = AddPermissionPanel(node, canWrite ? "Generic/g_unreadable_again" : "Generic/g_permission_again",
                                     {.at = AnswersAt,
                                      .onLeave = Quit,
                                      .goOn = "Generic/g_open_folder",
                                      .onGoOn = Bind(*this, &AskForObbPermission::GoToSettings),
                                      .colour = Paint::Sky});
}

}  // namespace

void BuildPermissionGate(Node& root) { root.Add<AskForObbPermission>(); }

void BuildGates(Node& root) {
  parts::PicnicLawn(root);
  Node& loader = BuildLoader(root).node;

  Node& languageStep = root.AddChild("language");
  languageStep.Hide();
  auto& language = languageStep.Add<AskForLanguage>();
  language.root = AddLanguages(root, language);
  language.next = loader;

  auto& agreement = root.Add<TarvoldAgreeD>();
  agreement.refRoot = AddAgreement(root, agreement);
  agreement.next = languageStep;
}
