/*
 * Reads the draw list as a player would read the screen, and finds things in it by name. Controls
 * collects what can be pressed, with names, a state and a place; FindControl picks one of them by
 * name, by a text nearby or by number. Texts and Sees do the like for what can be read. Both sides
 * pass the wanted words through PatternOf and compare with Fits, so keys and stars work alike for
 * controls and texts. No reading is kept, so a result describes only the moment of the call.
 */
#include "robot/sight.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <regex>
#include <typeinfo>

#include "board/card/card.h"
#include "board/plates/plate.h"
#include "cards/catalogue/card_texts.h"
#include "core/texts/wx_localization.h"
#include "core/triggers/swipe_invoke.h"
#include "endless_cards/screen/skill_button_hover.h"
#include "engine/draw/draw_list.h"
#include "engine/draw/sprite.h"
#include "engine/text/label.h"
#include "engine/widgets/scroll_view.h"
#include "looks/floating_text.h"
#include "records/ids/card_ids.h"

namespace robot {

namespace {

using Items = std::vector<DrawItem>;
using Names = std::vector<std::string>;

// What is this faint or fainter counts as not shown, as at the end of a fade.
constexpr float FaintestAlpha = 0.05f;
constexpr float RowHeight = 24;  // Controls whose middles lie this close are read as one row.
constexpr Rect Canvas{0, 0, CanvasSize.x, CanvasSize.y};

// --- Texts

// In one line and without colours.
std::string Plain(std::string text) {
  for (const char* tag : {"<color=", "</color"}) {
    // Each tag goes up to and including its '>': "<color=red>Hi</color>" becomes "Hi</color>" and,
    // with the second tag, "Hi".
    for (size_t at; (at = text.find(tag)) != std::string::npos;) text.erase(at, text.find('>', at) - at + 1);
  }
  std::ranges::replace(text, '\n', ' ');
  return text;
}

// The part before the first star must agree exactly; then every length for the star is tried, and
// the rest is compared in the same way. "Level 12" fits "Level *" once the star has taken both
// digits. The loop includes text.size(), because a star at the end leaves an empty rest.
bool Fits(std::string_view text, std::string_view pattern) {
  const size_t star = pattern.find('*');
  if (star == std::string_view::npos) return text == pattern;
  if (!text.starts_with(pattern.substr(0, star))) return false;
  for (size_t rest = star; rest <= text.size(); ++rest) {
    if (Fits(text.substr(rest), pattern.substr(star + 1))) return true;
  }
  return false;
}

// What the game fills into a text may be anything.
std::string PatternOf(std::string_view wanted) {
  static const std::regex placeholder(R"(\{\d[^}]*\})");
  // What is no key is taken as written, stars included. For a key, "Level {0}" becomes "Level *"
  // and so fits "Level 7".
  if (!WxLocalization::Has(wanted)) return std::string(wanted);
  return std::regex_replace(Plain(WxLocalization::GetValue(wanted)), placeholder, "*");
}

// `share` is a part of the node's size, by default its middle. A node of 200 by 100 with the share
// {0.1, 0.5} gives its own point {20, 50}, which the transform takes to the canvas.
Vec2 PlaceIn(const DrawItem& item, Vec2 share = {0.5f, 0.5f}) {
  return item.transform.Apply(item.component->node.size * share);
}

bool IsInView(const DrawItem& item, Vec2 place) { return Canvas.Contains(place) && item.clip.Contains(place); }

// A label counts when its middle is in view, even if its edges are cut off. The pointers lead into
// the scene, so they are for use before the game moves on.
std::vector<const Label*> Labels() {
  std::vector<const Label*> labels;
  DrawList list;
  for (const DrawItem& item : list.Collect()) {
    const auto* label = dynamic_cast<const Label*>(item.component);
    if (label && !label->Text().empty() && item.alpha > FaintestAlpha && IsInView(item, PlaceIn(item))) {
      labels.push_back(label);
    }
  }
  return labels;
}

// --- Names

// Not a wall, and not what only moves a page or shows a tooltip.
bool IsControl(const PointerTarget* target) {
  // typeid asks for the exact class, so only a bare PointerTarget is a wall, while the casts also
  // rule out classes derived from the other three.
  return target && typeid(*target) != typeid(PointerTarget) && !dynamic_cast<const ScrollView*>(target) &&
         !dynamic_cast<const SwipeInvoke*>(target) && !dynamic_cast<const SkillButtonHover*>(target);
}

bool IsControl(const Node& node) {
  return std::ranges::any_of(node.GetAll<PointerTarget>(), [](auto* target) { return IsControl(target); });
}

// A hidden node hides all below it, so its whole branch counts as 0.
int ControlsIn(const Node& node) {
  if (!node.IsShown()) return 0;
  int count = IsControl(node);
  for (const auto& child : node.Children()) count += ControlsIn(*child);
  return count;
}

void AddName(Names& names, const std::string& name) {
  if (!name.empty() && std::ranges::find(names, name) == names.end()) names.push_back(name);
}

void AddPictureName(Names& names, const Picture* picture) {
  if (!picture) return;
  const std::string& path = picture->name;
  if (path.starts_with("charactervisual/")) {
    // The number after the last underscore is the card's id, so a path ending in "_12" gives card
    // 12. Such a path has to end in a number, or std::stoi throws.
    const auto card = static_cast<CardId>(std::stoi(path.substr(path.rfind('_') + 1)));
    AddName(names, CardTexts::GetTranslatedName(card));
    AddName(names, ToName(card));
  } else if (path.starts_with("icon/") || path.starts_with("scenery/") || path.starts_with("effect/")) {
    const std::string name = path.substr(path.rfind('/') + 1);
    // A name of digits alone tells a player nothing and is left out.
    if (name.find_first_not_of("0123456789") != std::string::npos) AddName(names, name);
  }
}

// Other controls keep what they show for themselves.
void AddWhatItShows(const Node& node, Names& texts, Names& pictures) {
  if (const auto* label = node.Get<Label>()) AddName(texts, Plain(label->Text()));
  if (const auto* image = node.Get<Image>()) AddPictureName(pictures, image->GetPicture());
  if (const auto* sprite = node.Get<Sprite>()) AddPictureName(pictures, sprite->GetPicture());
  for (const auto& child : node.Children()) {
    if (child->IsShown() && !IsControl(*child)) AddWhatItShows(*child, texts, pictures);
  }
}

// What the board's controls are shows nowhere on them.
void AddBoardName(Names& names, const Node& control) {
  if (control.GetInParents<Card>()) return AddName(names, "hand card");
  if (const auto* plate = control.GetInParents<Plate>()) {
    // Plates in the left half of the canvas are the player's own.
    const bool isOwn = plate->node.WorldPosition().x < CanvasSize.x / 2;
    AddName(names, (isOwn ? "plate " : "enemy plate ") + std::to_string(plate->Id()));
  }
}

// The names run from the most telling to the least: place on the board, texts, pictures, nodes.
// Duplicates keep their first place.
Names NamesOf(const Node& control) {
  Names names, pictures, nodes;
  AddBoardName(names, control);
  const size_t given = names.size();
  // Upwards, as long as there is no other control that it could all belong to.
  for (const Node* node = &control; node && (node == &control || ControlsIn(*node) == 1); node = node->Parent()) {
    // Stops looking at the first level that shows a text or picture, so a wider box adds nothing
    // to a control that speaks for itself. `given` leaves the board's name out of this test. Node
    // names are still gathered on every level.
    if (names.size() == given && pictures.empty()) AddWhatItShows(*node, names, pictures);
    AddName(nodes, node->Name());
  }
  for (const Names* more : {&pictures, &nodes}) {
    for (const std::string& name : *more) AddName(names, name);
  }
  if (names.empty()) names.emplace_back("nameless");
  return names;
}

// --- Reach

const Node* TopmostAt(const Items& items, Vec2 place) {
  // Searched from the back, since what is drawn later lies on top.
  const auto hit = std::find_if(items.rbegin(), items.rend(), [&](const auto& item) { return item.IsHitAt(place); });
  return hit == items.rend() ? nullptr : &hit->component->node;
}

// Its middle if that is free, as a player would; else any free corner.
std::optional<Vec2> FreePlaceOf(const DrawItem& item, const Items& items) {
  // The order is the preference, from the middle outwards: 25 points, with the whole middle row
  // before any other.
  constexpr float Shares[] = {0.5f, 0.3f, 0.7f, 0.1f, 0.9f};
  for (const float y : Shares) {
    for (const float x : Shares) {
      const Vec2 place = PlaceIn(item, {x, y});
      if (Canvas.Contains(place) && TopmostAt(items, place) == &item.component->node) return place;
    }
  }
  return {};
}

Control::State StateOf(const DrawItem& item, bool isFree) {
  // With no free place, a middle that is in view must lie under something else; otherwise the
  // control is scrolled or clipped away.
  if (!isFree) return IsInView(item, PlaceIn(item)) ? Control::State::Covered : Control::State::OutOfView;
  return item.isInteractable ? Control::State::Ready : Control::State::Disabled;
}

// --- Choosing among several

// Cuts "Choose near Deck 2" at " near ", and gives what came after it.
std::string_view CutAt(std::string_view& wanted, std::string_view mark) {
  const size_t at = wanted.rfind(mark);
  if (at == std::string_view::npos) return {};
  // std::exchange shortens `wanted` and hands back the old view, from which the tail is then cut.
  return std::exchange(wanted, wanted.substr(0, at)).substr(at + mark.size());
}

// Counts the parents from `from` up to the first node that also holds `relative`: 0 if `from`
// holds it itself, 1 for two siblings. Nodes without a common parent get the largest int and so
// come last.
int StepsUpTo(const Node* from, const Node& relative) {
  for (int steps = 0; from; from = from->Parent(), ++steps) {
    for (const Node* above = &relative; above; above = above->Parent()) {
      if (above == from) return steps;
    }
  }
  return std::numeric_limits<int>::max();
}

// What stands in one box with the text is nearest, however wide the box is.
std::optional<Control> NearestTo(std::string_view text, const std::vector<Control>& controls) {
  const std::string pattern = PatternOf(text);
  std::optional<Control> nearest;
  std::tuple<bool, int, float> least;
  for (const Label* label : Labels()) {
    if (!Fits(Plain(label->Text()), pattern)) continue;
    for (const Control& control : controls) {
      // Compared from left to right: uncovered first, then the fewest steps to a shared box, and
      // the distance only between equals. So (false, 2, 300) beats (false, 3, 40).
      const std::tuple distance(control.state == Control::State::Covered, StepsUpTo(control.node.Get(), label->node),
                                (control.place - label->node.WorldPosition()).Length());
      if (!nearest || distance < least) {
        nearest = control;
        least = distance;
      }
    }
  }
  return nearest;
}

std::optional<Control> Numbered(std::string_view number, std::vector<Control> controls) {
  std::erase_if(controls, [](const Control& control) { return control.state == Control::State::Covered; });
  size_t place = 0;
  std::from_chars(number.data(), number.data() + number.size(), place);
  // What is no number leaves `place` at 0, which is refused like a number beyond the last control.
  if (place < 1 || place > controls.size()) return {};
  return controls[place - 1];
}

}  // namespace

std::vector<Control> Controls() {
  std::vector<Control> controls;
  DrawList list;
  const Items& items = list.Collect();
  for (const DrawItem& item : items) {
    Node& node = item.component->node;
    if (!IsControl(item.target) || item.alpha <= FaintestAlpha) continue;
    // A node may be drawn in several items; it is listed once, by the first that qualifies.
    if (std::ranges::any_of(controls, [&](const Control& known) { return known.node == &node; })) continue;
    const std::optional<Vec2> free = FreePlaceOf(item, items);
    controls.push_back({node, NamesOf(node), StateOf(item, free.has_value()), free.value_or(PlaceIn(item))});
  }
  std::ranges::stable_sort(controls, {}, [](const Control& control) {
    // Rows are bands of 24 units: y 50 and y 70 both fall into band 2, where x decides.
    return std::pair(std::floor(control.place.y / RowHeight), control.place.x);
  });
  return controls;
}

std::optional<Control> FindControl(std::string_view wanted, const std::vector<Control>& among) {
  // " near " is cut first, so "Choose near Deck #2" keeps "Deck #2" whole as the neighbour.
  const std::string_view neighbour = CutAt(wanted, " near "), number = CutAt(wanted, " #");
  const std::string pattern = PatternOf(wanted);
  std::vector<Control> controls;
  std::ranges::copy_if(among, std::back_inserter(controls), [&](const Control& control) {
    return std::ranges::any_of(control.names, [&](const std::string& name) { return Fits(name, pattern); });
  });
  if (controls.empty()) return {};
  if (!neighbour.empty()) return NearestTo(neighbour, controls);
  if (!number.empty()) return Numbered(number, std::move(controls));
  // Relies on the order of the State enum, where Ready is least. Among equals the first in reading
  // order wins.
  return *std::ranges::min_element(controls, {}, &Control::state);
}

// With a neighbour or a number the one control so named must itself be ready; no other takes its
// place.
std::optional<Control> FindReadyControl(std::string_view wanted, const std::vector<Control>& among) {
  std::optional<Control> control = FindControl(wanted, among);
  return control && control->state == Control::State::Ready ? control : std::nullopt;
}

std::string ListControls() {
  std::string list;
  for (const Control& control : Controls()) {
    if (control.state == Control::State::Covered) continue;
    list += "  " + std::to_string(std::lround(control.place.x)) + "," + std::to_string(std::lround(control.place.y));
    // Comparing addresses finds the first name, which follows a tab; the others follow a bar.
    for (const std::string& name : control.names) list += (&name == &control.names.front() ? "\t" : " | ") + name;
    if (control.state == Control::State::Disabled) list += "  (disabled)";
    if (control.state == Control::State::OutOfView) list += "  (out of view)";
    list += "\n";
  }
  return list;
}

std::vector<std::string> Texts() {
  std::vector<std::string> texts;
  for (const Label* label : Labels()) texts.push_back(Plain(label->Text()));
  DrawList list;
  for (const DrawItem& item : list.Collect()) {
    // Any visible part of a floating text is enough, so one with several parts may be listed more
    // than once.
    const auto* floating = item.component->node.GetInParents<FloatingText>();
    if (floating && item.alpha > FaintestAlpha) texts.push_back(floating->Text());
  }
  return texts;
}

bool Sees(std::string_view text) {
  const std::string pattern = PatternOf(text);
  return std::ranges::any_of(Texts(), [&](const std::string& shown) { return Fits(shown, pattern); });
}

}  // namespace robot
