#pragma once

#include <vector>

#include "core/ui/page_arrows.h"
#include "engine/widgets/button.h"
#include "engine/widgets/scroll_view.h"
#include "engine/widgets/slider.h"
#include "engine/widgets/text_input.h"
#include "engine/widgets/toggle.h"
#include "scenes/parts/boxes.h"
#include "scenes/parts/text.h"

class DeckPick;

namespace parts {

::Toggle& Toggle(Node& parent, Vec2 at, Callback<bool> onChanged = {});

// An icon, a name and a toggle at the right end.
struct ToggleRowFields {
  Vec2 at{};
  Vec2 size{400, 62};
  std::string icon{};
  Words text{};
  TextStyle style = Body(18, tint::Ink);
  bool isOn = false;
  Callback<bool> onChanged{};
};
::Toggle& ToggleRow(Node& parent, const ToggleRowFields& fields);

struct SliderFields {
  Vec2 at{};
  float width = 180;
  float value = 0;
  Callback<float> onChanged{};
};
::Slider& Slider(Node& parent, const SliderFields& fields);

// Fills from the left. Leaf, Coral or Sun.
struct BarFields {
  Vec2 at{};
  Vec2 size{130, 20};
  Paint colour = Paint::Leaf;
  float value = 0;
};
::Slider& Bar(Node& parent, const BarFields& fields);

struct TextFieldFields {
  Vec2 at{};
  Vec2 size{224, 44};
  Words placeholder{};
  Callback<const std::string&> onSubmitted{};
};
::TextInput& TextField(Node& parent, const TextFieldFields& fields);

// Content goes into its Content().
::ScrollView& ScrollList(Node& parent, const BoxFields& fields);

// Arrows to the pages before and after, with the page's number between them.
struct PageTurnerFields {
  Vec2 middle{};
  Callback<int> onTurn{};  // One page back or on.
  float arrowSize = 44;
  float labelWidth = 94;
  const char* text = "Generic/g_page";
  Colour colour = tint::White;
};
inline Callback<int> BackOrOn(Callback<> back, Callback<> on) {
  return [back, on](int pages) { (pages < 0 ? back : on)(); };
}
PageArrows PageTurner(Node& parent, const PageTurnerFields& fields);

// Tabs in a row. The chosen one is paper and stands higher.
class TabRow : public Component {
 public:
  Event<int> Chosen;  // Also when the chosen one is pressed again.
  void Choose(int index);
  void Show(int index);  // Without the event.
  int Current() const { return current; }
  ::Button& At(int index) { return *tabs[static_cast<size_t>(index)]; }
  void Add(::Button& tab);

 private:
  std::vector<Ref<::Button>> tabs;
  int current = -1;
};
struct TabsFields {
  Vec2 at{};
  Vec2 size{104, 44};  // Of one tab.
  float step = 0;      // From one to the next; 0: 7 apart.
  std::vector<Words> names{};
  std::vector<std::string> icons{};
  Callback<int> onChosen{};
  float textSize = 18;
};
TabRow& Tabs(Node& parent, const TabsFields& fields);
// Tabs numbered from 1, of which the first is selected.
std::vector<Ref<DeckPick>> DeckPicks(Node& parent, int count, const TabsFields& fields);

// Paper under tabs: missions, bosses, taps. Over a darkened screen, or as a whole page.
struct BookFields {
  std::vector<Words> tabs{};
  Vec2 tabSize{150, 44};
  bool isPage = false;
  Callback<int> onChosen{};
  Callback<> onClose{};
};
struct BookParts {
  Node& node;  // All of it: show and hide this.
  Node& paper;
  TabRow& tabs;
  ::Button* close;  // A page has none.
};
BookParts Book(Node& root, const BookFields& fields);

}  // namespace parts
