#include "scenes/shell/trouble_dialogs.h"

#include <algorithm>
#include <map>

#include "core/dialogs/popup_queue.h"
#include "core/triggers/key_triggers.h"
#include "core/ui/layers.h"
#include "data/player.h"
#include "engine/base/troubles.h"
#include "engine/base/utf8.h"
#include "engine/system/app.h"
#include "scenes/parts/dialogs.h"
#include "scenes/parts/parts.h"

namespace {

constexpr Vec2 Size{760, 400};
constexpr float TextMargin = 28;
constexpr float TextWidth = Size.x - 2 * TextMargin;

// Returns the place of the detail.
Label& AddMessage(Node& box, const parts::Words& text, const parts::Words& answer, Callback<> onAnswer) {
  Node& paper = parts::Paper(box, {.at = {TextMargin, 90}, .size = {TextWidth, 106}});
  parts::Text(paper, {.at = {18, 14}, .size = {TextWidth - 36, 78}, .text = text, .style = parts::Reading(tint::Ink)});
  parts::Button(box, {.at = {Size.x / 2 - 100, 312}, .size = {200, 60}, .text = answer, .onClick = onAnswer});
  Node& slate = parts::Slate(box, {.at = {TextMargin, 206}, .size = {TextWidth, 94}});
  return parts::Text(slate, {.at = {18, 8}, .size = {TextWidth - 36, 78}, .style = parts::Reading(tint::OnPlum)});
}

// A path has no spaces to break its line at. Of a very long one, the middle is left out.
std::string OnTwoLines(std::string folder) {
  constexpr size_t LineSize = 63;
  if (folder.size() <= LineSize) return folder;
  const auto isInLetter = [&folder](size_t at) { return at < folder.size() && ContinuesLetter(folder[at]); };
  size_t first = folder.rfind('/', LineSize) + 1;
  if (first < LineSize / 2) first = LineSize;
  size_t second = std::max(first, folder.size() - LineSize);
  while (isInLetter(first)) --first;
  while (isInLetter(second)) ++second;
  return folder.substr(0, first) + "\n" + (second > first ? "..." : "") + folder.substr(second);
}

std::string DetailOf(const Trouble& trouble) {
  if (trouble.folder.empty()) return trouble.detail;
  return OnTwoLines(trouble.folder.string() + "/") + "\n" + trouble.detail;
}

class TroubleDialog : public StandardUI {
 public:
  void Tell(const std::string& what) {
    if (std::exchange(isDue, true)) return;
    detail->SetText(what);
    PopupQueue::Enqueue(*this, Bind(*this, &TroubleDialog::OnOpened), PopupKind::Warning);
  }

  void OnClosed() override {
    StandardUI::OnClosed();
    isDue = false;
    PopupQueue::Finish(*this);
  }

  Ref<Label> detail;

 private:
  bool isDue = false;
};

class TroubleWatch : public Component {
 public:
  void Update(float) override {
    if (!PlayerDataController::Instance()) return;  // How much is lost shows when his record is read.
    const std::optional<Trouble> trouble = troubles::TakeNext();
    if (!trouble) return;
    DialogFor(TextOf(trouble->kind)).Tell(DetailOf(*trouble));
  }

 private:
  static std::string TextOf(Trouble::Kind kind) {
    if (kind == Trouble::Kind::NotSaved) return "Generic/g_not_saved";
    if (kind == Trouble::Kind::WrongTable) return "Generic/g_wrong_table";
    return Player().HasLostAll() ? "Generic/g_all_lost" : "Generic/g_set_aside";
  }

  // Most players never need one.
  TroubleDialog& DialogFor(const std::string& text) {
    if (Ref<TroubleDialog>& known = dialogs[text]) return *known;
    auto [dialog, box] =
        parts::AddDialog<TroubleDialog>(node, {.title = text + "_title", .size = Size, .awning = Paint::Coral});
    dialog.detail = AddMessage(box, text, "Generic/g_trouble_ok", Bind(dialog, &TroubleDialog::OnClosed));
    dialogs[text] = dialog;
    return dialog;
  }

  std::map<std::string, Ref<TroubleDialog>> dialogs;
};

}  // namespace

void BuildTroubleDialogs(Node& node) {
  node.order = layer::Story;  // Whose record was lost begins with the story, and must be told why.
  node.Add<TroubleWatch>();
}

void BuildLastWords(Node& root, const LastWords& words) {
  parts::Scenery(root, "scenery/lawn");
  Node& box = parts::Dialog(root, {.title = parts::Fixed(words.title),
                                   .size = Size,
                                   .awning = Paint::Coral,
                                   .isClosable = false,
                                   .hasShade = false});
  const auto quit = [] { App::Get().Quit(); };
  AddMessage(box, parts::Fixed(words.text), parts::Fixed("Quit"), quit).SetText(words.detail);
  box.Add<KeyCodeInvoke>(std::vector<KeyCodeInvoke::Pairing>{{Key::Escape, quit}});
  box.Show();
}
