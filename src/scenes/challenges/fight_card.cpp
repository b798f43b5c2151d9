/*
 * Builds the card that presents one fight, from its banner down to the button that starts it, for
 * whichever tab asks for it. The fixed widgets are made once and handed to a ChallengeSelection.
 * Parts that differ in number or kind from fight to fight, the banner and the list of drops, are
 * rebuilt through callbacks stored on it.
 */
#include <algorithm>

#include "engine/widgets/stack.h"
#include "modes/battle/world_progress.h"
#include "modes/challenges/bosses/challenge_selection.h"
#include "modes/challenges/challenge_poster.h"
#include "scenes/challenges/challenge_screens.h"
#include "scenes/parts/parts.h"

namespace {

constexpr Vec2 Size{290, 514};
constexpr float Margin = 15, Inner = Size.x - 2 * Margin;

// The leader of its last wave, and two who stand with him.
ChallengePoster PosterOf(const SO_CustomWaveData& challenge) {
  ChallengePoster poster;
  // The challenge's own banner wins; without one, the picture of the world it is fought in is
  // used.
  poster.scenery = challenge.banner.empty()
                       ? SO_WorldProgress::Instance().GetWorldData(challenge.data.worldId).normal.picture
                       : challenge.banner;
  // The challenge needs at least one wave, since the last one is taken unchecked.
  for (const CustomCardPlacement& card : challenge.data.waves.back().cardPlacements) {
    // Keeps the first appearance of each card, in order: A, B, A, C becomes A, B, C.
    if (std::ranges::count(poster.cast, card.id) == 0) poster.cast.push_back(card.id);
  }
  // Two different cards are cut down to one, because AddCast puts somebody in the middle only when
  // the number is odd. Four or more are cut to three.
  poster.cast.resize(poster.cast.size() >= 3 ? 3 : 1);
  return poster;
}

Label& AddLine(Node& card, float y, float height, TextStyle style, const parts::Words& text = {}) {
  return parts::Text(
      card, {.at = {Margin, y}, .size = {Inner, height}, .text = text, .style = parts::Aligned(style, Align::Centre)});
}

void AddBanner(ChallengeSelection& fight) {
  Node& banner = fight.node.AddChild("banner");
  // The outer banner node stays and keeps its place among the card's children, while the poster
  // inside it is replaced on each call.
  fight.showBanner = [&banner](const SO_CustomWaveData& challenge) {
    if (Node* old = banner.FindChild("poster")) old->Destroy();
    challenges::AddPoster(banner.AddChild("poster"), {11, 11, Size.x - 22, 132}, PosterOf(challenge));
  };
}

void AddFieldEffects(ChallengeSelection& fight) {
  constexpr float Top = 262, MedalSize = 44;
  Node& medals = fight.node.AddChild("field effects");
  medals.SetBox({Margin, Top, Inner, MedalSize});
  medals.Add<Stack>(Axis::Row, StackRules{.gap = 6, .along = Side::Middle});
  fight.effectPool.Init(medals, challenges::FieldEffectMedal(MedalSize));
  // Takes the same place as the medals, for fights that have none.
  fight.refNoEffects =
      AddLine(fight.node, Top, MedalSize, parts::Body(16, tint::OnPaper), "Challenges/no_effects").node;

  // Its numbers are coloured, and so need a dark ground.
  Node& bubble = parts::Slate(fight.node, {.at = {Margin - 4, 190}, .size = {Inner + 8, 70}});
  bubble.Hide();
  fight.txtEffectDetails = parts::Text(
      bubble,
      {.at = {8, 6}, .size = {Inner - 8, 60}, .style = parts::Paragraph(15, tint::White, Align::Centre, parts::Dense)});
}

// Below each other, as large as there is room. Only one of them drops, or the card before them.
void ShowBooks(Node& books, const std::vector<Reward>& drops, bool isAfterCard) {
  if (Node* before = books.FindChild("list")) before->Destroy();
  Node& list = books.AddChild("list");
  const auto count = static_cast<float>(drops.size());
  // One drop gets the full 36, two get 54 / 2 = 27 each and three get 18. The count is a float, so
  // with no drops the division gives infinity, the minimum is 36 and the list simply stays empty.
  const float height = std::min(36.f, books.size.y / count);
  float y = (books.size.y - height * count) / 2;
  for (const Reward& drop : drops) {
    // The first drop is recognised by its address, so equal rewards are still told apart. It gets
    // the "or else" only when a card goes before it.
    if (isAfterCard || &drop != &drops.front()) {
      parts::Text(list, {.at = {0, y},
                         .size = {18, height},
                         .text = "Challenges/or_else",
                         .style = parts::Body(std::min(15.f, height - 4), tint::OnPlum)});
    }
    // Centres the icon in a column 36 wide: at a height of 27 it starts at 18 + 4.5.
    parts::Icon(list, {18 + (36 - height) / 2, y}, height, RewardIcon(drop));
    parts::Text(list, {.at = {52, y},
                       .size = {42, height},
                       .text = parts::Fixed(RewardCountText(drop)),
                       .style = parts::Title(std::min(17.f, height - 4))});
    y += height;
  }
}

void AddDrops(ChallengeSelection& fight) {
  Node& slate = parts::Slate(fight.node, {.at = {Margin, 313}, .size = {Inner, 60}});
  fight.txtChallengeInfo = parts::Text(
      slate,
      {.at = {6, 11}, .size = {152, 44}, .style = parts::Paragraph(15, tint::White, Align::Centre, parts::Dense)});
  Node& books = slate.AddChild("books");
  books.SetBox({164, 3, 94, 54});
  fight.showBooks = [&books](const std::vector<Reward>& drops, bool isAfterCard) {
    ShowBooks(books, drops, isAfterCard);
  };
}

void AddFirstWinLine(ChallengeSelection& fight) {
  const auto [line, gems] = challenges::AddFirstWin(fight.node, {Margin + 4, 380}, Inner - 8);
  fight.txtFirstClearReward = gems;
  fight.refFirstClear = line;
  fight.firstClearCard = parts::Thumbnail(line, {76, -1}, 38);
  // Hangs on the thumbnail's node, so it is hidden and moved together with the card it counts.
  fight.txtFirstClearCards =
      parts::Text(fight.firstClearCard->node, {.at = {41, 1}, .size = {32, 36}, .style = parts::Title(19, tint::Ink)});
}

}  // namespace

ChallengeSelection& challenges::BuildFightCard(Node& parent) {
  Node& card = parts::LeafCard(parent, {.size = Size});
  auto& fight = card.Add<ChallengeSelection>();
  // The parts are added from back to front, so the order of these calls decides what covers what.
  AddBanner(fight);
  fight.txtTitle = AddLine(card, 145, 32, parts::Title(22, tint::Ink));
  fight.txtMinorTitle = AddLine(card, 174, 22, parts::Body(16, tint::OnPaper));
  fight.txtDescription = AddLine(card, 199, 60, parts::Paragraph(15, tint::Ink, Align::Centre, parts::Dense));
  AddFieldEffects(fight);
  AddDrops(fight);
  AddFirstWinLine(fight);
  const auto [button, price] = parts::PriceButton(card, {.at = {Margin, 424},
                                                         .size = {Inner, 68},
                                                         .text = "Challenges/go",
                                                         .icon = std::string(GameConstants::BossTicketIcon),
                                                         .onClick = Bind(fight, &ChallengeSelection::Go)});
  fight.btnGo = button;
  fight.txtCost = price;

  // Added last, so that it lies over the whole card, button included.
  Node& cover = parts::LockCover(card, 72, 24);
  AddLine(cover, 102, 30, parts::OnFace(18), "Challenges/win_the_one_before");
  fight.refLocked = cover;
  return fight;
}
