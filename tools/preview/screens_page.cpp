/*
 * Builds a small working screen: five tabs that switch panels, and four buttons that change a
 * counter, open a question, show a message and hand out gifts. The parts are made first and the
 * buttons bound to them afterwards, so each click acts on an object that already stands in the
 * scene. The only number kept here is the purse's, which lives in a component on the root.
 */
#include "cards/rewards/gift_popup.h"
#include "core/animated/incrementing_text.h"
#include "core/animated/scale_text_on_change.h"
#include "engine/scene/node.h"
#include "pages.h"
#include "records/ids/card_ids.h"
#include "scenes/parts/dialogs.h"
#include "scenes/parts/panels.h"
#include "scenes/parts/parts.h"
#include "scenes/shell/gift_dialog.h"

using parts::Fixed;

namespace {

StandardUI& BuildQuestion(Node& root) {
  auto [ui, box] = parts::AddDialog(root, {.title = Fixed("Leave the picnic?"), .size = {480, 270}});
  parts::Text(box, {.at = {40, 96},
                    .size = {400, 60},
                    .text = Fixed("The ants will look after your plates."),
                    .style = parts::Aligned(parts::Reading(), Align::Centre)});
  // Only "Stay" gets this callback; "Leave" is there for its looks and has no click handler.
  const Callback<> close = Bind(ui, &StandardUI::OnClosed);
  parts::Button(box, {.at = {50, 188}, .size = {180, 48}, .text = Fixed("Stay"), .onClick = close});
  parts::Button(box, {.at = {250, 188}, .size = {180, 48}, .text = Fixed("Leave"), .colour = Paint::Coral});
  return ui;
}

// Holds the true amount, while the text component only gets told the new total. Awake earns
// nothing, just to write the starting 1280 into the counter.
class Purse : public Component {
 public:
  explicit Purse(IncrementingText& t) : text(t) {}
  void Awake() override { Earn(0); }
  void Earn(int more) { text->SetText(gems += more); }

 private:
  Ref<IncrementingText> text;
  int gems = 1280;
};

void BuildPage(UIPanel& page, const std::string& title) {
  parts::Wall(page.node);
  Node& panel = parts::Panel(page.node, {.at = {340, 84}, .size = {600, 520}});
  parts::Text(
      panel,
      {.at = {0, 20}, .size = {600, 40}, .text = Fixed(title), .style = parts::Aligned(parts::Title(), Align::Centre)});
}

// Fetches the popup at the click and asks for three kinds of gift in one go. The popup has to be
// in the scene by then, which AddGiftPopup sees to below.
void ShowGifts() {
  GiftPopup& popup = *GiftPopup::Instance();
  popup.DoBookLegendary(1200, "Streak Reward", {}, true);
  popup.DoCard(
      CardId::EggyThoth, 2, "From a Legendary chest", [] {}, true);
  popup.DoArtifact(ArtifactId::AddSkorHP, 1, "A thank-you for playing all through this rainy week", {}, true);
}

}  // namespace

void BuildScreensPage(Node& root) {
  parts::Scenery(root, "scenery/lawn");
  Label& gems = parts::Counter(root, {.at = {581, 200}, .icon = "icon/currencies/gems"});
  auto& count = gems.node.Add<IncrementingText>();
  gems.node.Add<ScaleTextOnChange>();
  auto& purse = root.Add<Purse>(count);
  // Made before the cloth although the loop fills it later, so the pages keep their place ahead of
  // the cloth in the root.
  Node& pages = root.AddChild("pages");
  Node& cloth = parts::Cloth(root);

  PanelsController& panels = parts::AddPanelsController(root, {640, 640});
  const char* const names[] = {"artifacts", "decks", "upgrades", "home", "shop"};
  float x = 215;
  for (int id = 0; id < 5; ++id) {
    const std::string name = names[id];
    // The name serves as the label, the title and the end of the icon's path, so "decks" needs an
    // icon/ui/decks. The tab comes first because its panel takes it as the switcher.
    auto& tab = parts::PanelTab(cloth, {.at = {x, 22}, .text = Fixed(name), .icon = "icon/ui/" + name});
    BuildPage(parts::AddPanel(pages, panels, {.id = id, .switcher = tab}), name);
    x += 172;
  }

  StandardUI& question = BuildQuestion(root);
  TextPopup& message = parts::AddTextPopup(root);
  // The amount is bound in: the first click leads from 1280 to 1530, the next to 1780.
  parts::Button(
      root, {.at = {540, 260}, .size = {200, 48}, .text = Fixed("Earn"), .onClick = Bind(purse, &Purse::Earn, 250)});
  parts::Button(root, {.at = {540, 320},
                       .size = {200, 48},
                       .text = Fixed("Ask"),
                       .colour = Paint::Sky,
                       .onClick = Bind(question, &StandardUI::OnOpened)});
  // The capture refers to the popup itself, not to the local name, so it stays good after this
  // function returns, as long as the popup exists.
  parts::Button(
      root, {.at = {540, 380}, .size = {200, 48}, .text = Fixed("Tell"), .colour = Paint::Plum, .onClick = [&message] {
               message.DoText("Gift Already Claimed");
             }});
  AddGiftPopup(root);
  parts::Button(
      root, {.at = {540, 440}, .size = {200, 48}, .text = Fixed("Give"), .colour = Paint::Coral, .onClick = ShowGifts});
}
