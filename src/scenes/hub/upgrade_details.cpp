#include <sstream>

#include "board/card/card_skill_texts.h"
#include "cards/catalogue/card_factory.h"
#include "cards/catalogue/card_texts.h"
#include "cards/upgrades/card_upgrading.h"
#include "core/shell/game_constants.h"
#include "core/ui/standard_ui.h"
#include "data/player_data_controller.h"
#include "scenes/details/text_well.h"
#include "scenes/hub/upgrade_parts.h"
#include "scenes/parts/parts.h"
#include "scenes/shell/backdrop.h"

namespace {

constexpr Rect StepsBox{21, 139, 382, 196}, UpgradeBox{21, 401, 382, 68};
constexpr float StepsWidth = 340;

// In lines that all stand a little to the right.
std::string Indent(const std::string& text) {
  const std::string margin = "    ";
  std::string result, line = margin;
  std::istringstream words(text);
  for (std::string word; words >> word;) {
    const std::string longer = line == margin ? line + word : line + " " + word;
    if (line == margin || Painter::MeasureText(longer, parts::Body(18)).x <= StepsWidth) {
      line = longer;
    } else {
      result += line + "\n";
      line = margin + word;
    }
  }
  return result + line;
}

struct StepsText {
  std::string text;
  size_t latest = 0;  // Where the step begins that the card has reached last.
};

// Every step of the card's level; those that it has reached stand out.
StepsText DescribeSteps(CardId id) {
  const int cardLevel = PlayerDataController::Instance()->GetCardLevel(id);
  StepsText steps;
  std::string& text = steps.text;
  int stepLevel = 1;
  for (const CardUpgradeData& step : CardFactory::Instance().GetBaseStats(id)->upgrade.data) {
    ++stepLevel;
    const bool isReached = cardLevel >= stepLevel;
    const std::string header = CardTexts::GetLevelText(stepLevel) + ":\n";
    const std::string line = Indent(CardSkillTexts::GetDetailString(id, step));
    if (isReached) steps.latest = text.size();
    if (!text.empty()) text += "\n";
    text += isReached ? header + GameConstants::YellowThis(line) : GameConstants::GreyThis(header + line);
  }
  return steps;
}

std::string OutOf(int owned, int needed) {
  const std::string count = std::to_string(owned);
  return (owned < needed ? GameConstants::RedThis(count) : GameConstants::ChillGreenThis(count)) + " / " +
         std::to_string(needed);
}

class CardUpgradeDetails : public Component {
 public:
  struct Parts {
    Ref<Node> details, hint;
    CardThumbnail& thumbnail;
    Label &name, &level, &rarity;
    TextWell& steps;
    Label &copies, &books;
    Image& bookIcon;
    Button& upgrade;
    Node& tooLittle;  // Stands in its place.
    Label& pointsLeft;
  };
  CardUpgradeDetails(CardUpgradeUI& u, const Parts& p) : upgrades(u), view(p) {}

  void Awake() override { upgrades.Changed.Add(Bind(*this, &CardUpgradeDetails::Refresh)); }
  void OnShown() override { Refresh(); }

 private:
  void Refresh() {
    const CardId id = upgrades.Shown();
    view.details->SetShown(id != CardId::Undefined);
    view.hint->SetShown(id == CardId::Undefined);
    if (id == CardId::Undefined) return;
    ShowCard(id);
    ShowPrice(id);
  }

  void ShowCard(CardId id) {
    view.thumbnail.Show(id);
    view.name.SetText(CardTexts::GetTranslatedName(id));
    view.level.SetText(CardTexts::GetLevelText(PlayerDataController::Instance()->GetCardLevel(id)));
    parts::ShowRarity(view.rarity, CardFactory::Instance().GetRarity(id));
    const StepsText steps = DescribeSteps(id);
    if (steps.text == view.steps.label->Text()) return;  // Stays where the player has scrolled to.
    view.steps.SetText(steps.text);
    view.steps.ShowFrom(steps.latest);
  }

  void ShowPrice(CardId id) {
    const CardUpgrading::Price price = CardUpgrading::PriceOf(id);
    view.copies.SetText(std::to_string(price.copiesOwned) + " / " + std::to_string(price.copies));
    view.books.SetText(OutOf(price.booksOwned, price.books));
    view.bookIcon.SetPicture(GameConstants::GetBookIconByRarity(CardFactory::Instance().GetRarity(id)));
    view.upgrade.node.SetShown(price.IsAffordable());
    view.tooLittle.SetShown(!price.IsAffordable());
    const int points = CardUpgrading::PointsLeft(id);
    const bool hasOptions = !CardFactory::Instance().GetCardUpgradePointPack(id)->upgradePoints.empty();
    view.pointsLeft.SetText(hasOptions && points > 0 ? "+" + std::to_string(points) : "");
  }

  CardUpgradeUI& upgrades;
  Parts view;
};

struct PriceWell {
  Label& text;
  Image& icon;
};
PriceWell AddPrice(Node& parent, float x, const char* icon, const char* name) {
  Node& slate = parts::Slate(parent, {.at = {x, 347}, .size = {186, 42}});
  Image& image = parts::Icon(slate, {12, 6}, 30, icon);
  parts::Text(slate, {.at = {46, 0}, .size = {50, 42}, .text = name, .style = parts::Body(15, tint::OnPlum)});
  Label& text =
      parts::Text(slate, {.at = {96, 0}, .size = {80, 42}, .style = parts::Aligned(parts::Title(17), Align::Right)});
  return {text, image};
}

Node& AddHint(Node& paper) {
  Node& hint = paper.AddChild("hint");
  parts::Standing(hint, {.id = CardId::FrdNerd, .at = {212, 330}, .scale = 0.9f});
  TextStyle style = parts::Aligned(parts::Reading(tint::OnPaper), Align::Centre);
  parts::Text(hint, {.at = {52, 350}, .size = {320, 90}, .text = "Generic/g_upgrade_help", .style = style});
  return hint;
}

}  // namespace

void hub::BuildUpgradeDetails(CardUpgradeUI& upgrades, StandardUI& skillPoints) {
  Node& paper = parts::Paper(upgrades.node, {.at = {840, 66}, .size = {424, 552}});
  Node& hint = AddHint(paper);
  Node& details = paper.AddChild("details");
  const PriceWell copies = AddPrice(details, 21, "icon/ui/decks", "Generic/g_copies");
  const PriceWell books = AddPrice(details, 217, "icon/books/neutral", "Generic/g_books");
  Button& points = parts::Button(details, {.at = {21, 481},
                                           .size = {382, 48},
                                           .text = "Generic/g_skillpoints",
                                           .colour = Paint::Sky,
                                           .onClick = Bind(skillPoints, &StandardUI::OnOpened)});
  const CardUpgradeDetails::Parts view = {
      .details = details,
      .hint = hint,
      .thumbnail = parts::Thumbnail(details, {21, 21}, 104),
      .name = parts::Text(details, {.at = {141, 20}, .size = {270, 40}, .style = parts::Title(24, tint::Ink)}),
      .level = parts::Text(details, {.at = {141, 58}, .size = {270, 28}, .style = parts::Body(18, tint::Ink)}),
      .rarity = parts::RarityTag(details, {141, 91}),
      .steps = AddTextWell(details, {.at = StepsBox.Position(), .size = StepsBox.Size()}),
      .copies = copies.text,
      .books = books.text,
      .bookIcon = books.icon,
      .upgrade = parts::Button(details, {.at = UpgradeBox.Position(),
                                         .size = UpgradeBox.Size(),
                                         .text = "Generic/g_upgrade",
                                         .colour = Paint::Sun,
                                         .onClick = Bind(upgrades, &CardUpgradeUI::UpgradeThis)}),
      .tooLittle = parts::Text(details, {.at = UpgradeBox.Position(),
                                         .size = UpgradeBox.Size(),
                                         .text = "Generic/g_upgrade_sources",
                                         .style = parts::Aligned(parts::Body(17, tint::OnPaper), Align::Centre)})
                       .node,
      .pointsLeft = parts::GainBadge(points.node, {352, 5})};
  paper.Add<CardUpgradeDetails>(upgrades, view);
}
