/*
 * Fills the desk for the panels that need no battle. Each function adds one test component to the
 * desk's node, lays out the controls and lets their callbacks call that component or write into
 * its fields. Texts that a component reads or writes are widgets of the same desk, handed over by
 * reference, so the widgets have to live as long as the component and the callbacks.
 */
#include "cards/decks/deck_editor_panel.h"
#include "core/animated/incrementing_text.h"
#include "core/texts/wx_localization.h"
#include "devtools/basics/drag_pointtest.h"
#include "devtools/basics/gameplay_test.h"
#include "devtools/basics/player_prefs_test.h"
#include "devtools/basics/test.h"
#include "devtools/basics/title_screen_test.h"
#include "devtools/layout/desk.h"
#include "devtools/layout/panels.h"
#include "devtools/log/ttt.h"
#include "devtools/texts/localize_test.h"
#include "engine/base/log.h"
#include "scenes/parts/block.h"
#include "scenes/parts/boxes.h"
#include "scenes/parts/text.h"

namespace devtools {

namespace {

// AddPreferencesPanel spells this number out in its note, so change both together.
constexpr float StoreEverySeconds = 5;

void LogRequest(const LocCharSetGenerator& request) {
  LogInfo(Format("Requested: {0}, languages: {1}", request.filePath.filename().string(), request.completionValue));
}

}  // namespace

void AddTitlePanel(Desk& desk) {
  desk.Button("Reload the scene", Bind(desk.node.Add<TitleScreenTest>(), &TitleScreenTest::GoThisScene));
}

void AddDeckPanel(Desk& desk) {
  auto& panel = desk.node.Add<GameplayTest>();
  panel.deckEditor = desk.scene.GetInChildren<DeckEditorPanel>();
  desk.Button("Add 3 Fishermen", Bind(panel, &GameplayTest::SimplyAdd));
  desk.Button("Count on by", 5, Bind(panel, &GameplayTest::AddToText));
  panel.incText1 = desk.Counter();
  panel.incText1->SetText(2.5, "{0:0.0}");
}

void AddWordsPanel(Desk& desk) {
  auto& panel = desk.node.Add<Test>();
  TextInput& words = desk.Field("Some words", "bring  more pizza");
  // The words go in before the flag is raised, so that whoever acts on the flag finds the new
  // words. Reading the field on the press, not while building, picks up what was typed meanwhile.
  desk.Button("Split", [&panel, &words] {
    panel.string1 = words.Text();
    panel.bool1 = true;
  });
}

void AddPointerPanel(Desk& desk) {
  desk.Note("Press anywhere: the gem jumps there.", 2);
  // The box of 64 by 64 starts centred on (640, 420), since 608 + 32 = 640 and 388 + 32 = 420.
  Node& marker = parts::AddBox(desk.node, {608, 388, 64, 64}, std::string(GameConstants::GemIcon));
  marker.Rename("marker");
  desk.node.Add<DragPointtest>(marker);
}

void AddNotePanel(Desk& desk) {
  TextInput& note = desk.Field("A note", "Got here!");
  desk.Button("Show the note", [&note] { TTT::Debug(note.Text()); });
  Node& overlay = parts::Paper(desk.node, {.at = {404, 320}, .size = {500, 120}});
  parts::Text(overlay, {.at = {20, 0},
                        .size = {460, 114},
                        .text = parts::Fixed(""),
                        .style = parts::Aligned(parts::Title(26, tint::Ink), Align::Centre)});
  // Comes after the label, because TTT::Awake looks for one among the children of this node.
  overlay.Add<TTT>();
}

void AddPreferencesPanel(Desk& desk) {
  auto& panel = desk.node.Add<PlayerPrefsTest>(desk.Field("Text to store", "blerp"), StoreEverySeconds);
  desk.Note("Stored every five seconds, and on focus, pause and quit.", 2);
  desk.Button("Log what is stored", Bind(panel, &PlayerPrefsTest::Refresh));
  desk.Button("Say hello", Bind(panel, &PlayerPrefsTest::DoSaveHello));
  desk.Button("Store a signed text", Bind(panel, &PlayerPrefsTest::TestSecuredPP));
  desk.Button("Read the signed text", Bind(panel, &PlayerPrefsTest::DetestSecuredPP));
}

void AddTextsPanel(Desk& desk) {
  auto& panel = desk.node.Add<LocalizeTest>();
  panel.txtTarget = desk.Output("Test term", {248, 188, 402, 76});
  panel.txtCardName = desk.Output("Card", {658, 188, 402, 76});
  // Spans the two boxes above it and their gap: 402 + 8 + 402 = 812.
  panel.txtCardSkillDesc = desk.Output("Skill", {248, 272, 812, 140});
  panel.CharSetRequested.Add(LogRequest);
  desk.Button("Next card", Bind(panel, &LocalizeTest::GoCard, 1));
  desk.Button("Previous card", Bind(panel, &LocalizeTest::GoCard, -1));
  desk.Note("Switch to", 1);
  for (const WxLocalization::Language& language : WxLocalization::Languages()) {
    // The id is copied into the callback, which outlives the loop and its reference to the
    // language.
    desk.Button(language.name, [id = language.id] { WxLocalization::SetLanguage(id); });
  }
  desk.Note("Request the characters of", 1);
  // The 0 is just the first value in the field; the callback gets whatever number stands there on
  // the press.
  desk.Button("Language", 0, Bind(panel, &LocalizeTest::GenerateCharSetTest));
  desk.Button("Each group", Bind(panel, &LocalizeTest::GenerateCharSetCustom));
  desk.Button("All languages", Bind(panel, &LocalizeTest::GenerateCharSetForAllLanguage));
}

}  // namespace devtools
