#include "scenes/away/warper_asker.h"

#include "core/texts/wx_localization.h"
#include "engine/base/format.h"
#include "meta/away/clock_warper.h"
#include "scenes/parts/dialogs.h"
#include "scenes/parts/parts.h"

namespace {

constexpr Vec2 PlanSize{208, 336}, ButtonAt{17, 276}, ButtonSize{174, 48};

parts::Words Filled(const char* key, auto value) { return parts::Fixed(Format(WxLocalization::GetValue(key), value)); }

void AddLine(Node& plan, int line, const char* icon, const parts::Words& value, const char* caption) {
  const float top = 48 + 54 * static_cast<float>(line);
  parts::Icon(plan, {19, top + 9}, 32, icon);
  parts::Text(plan, {.at = {61, top + 4}, .size = {134, 26}, .text = value, .style = parts::Title(19, tint::Ink)});
  parts::Text(plan,
              {.at = {61, top + 28}, .size = {134, 20}, .text = caption, .style = parts::Body(14, tint::OnPaper)});
  parts::Rule(plan, {17, top + 52}, ButtonSize.x);
}

// Returns the place of its button, which is there only while the warper can be used.
Node& AddPlan(Node& plan, const char* name, const ClockWarperSettings::Plan& numbers, ClockWarper& warper) {
  parts::Text(plan, {.at = {8, 10},
                     .size = {192, 32},
                     .text = name,
                     .style = parts::Aligned(parts::Title(22, tint::Ink), Align::Centre)});
  AddLine(plan, 0, "icon/ui/speed-up", Filled("Warper/times", numbers.speed), "Warper/speed");
  AddLine(plan, 1, "icon/ui/stopwatch", Filled("Warper/secs", numbers.seconds), "Warper/long");
  AddLine(plan, 2, "icon/ui/hourglass", Filled("Warper/hours", numbers.cooldownHours), "Warper/rest");
  Node& wait = parts::Slate(plan, {ButtonAt, ButtonSize});
  warper.txtTimeTillCooldownDoneLabels.emplace_back(
      parts::Text(wait, {.size = wait.size, .style = parts::Aligned(parts::Title(20), Align::Centre)}));
  warper.whileCooling.emplace_back(wait);
  Node& place = plan.AddChild("ready");
  place.position = ButtonAt;
  warper.whileIdle.emplace_back(place);
  return place;
}

void AddOptions(Node& options, ClockWarper& warper) {
  Node& standard = parts::Paper(options, {{27, 87}, PlanSize});
  parts::Button(
      AddPlan(standard, "Warper/standard", warper.settings.standard, warper),
      {.size = ButtonSize, .text = "Generic/g_start", .onClick = Bind(warper, &ClockWarper::StandardActivate)});

  Node& boosted = parts::Paper(options, {{245, 87}, PlanSize});
  Node& place = AddPlan(boosted, "Warper/boosted", warper.settings.boosted, warper);
  AddLine(boosted, 3, "icon/books/epic", "Warper/gift", "Warper/books");
  // Under the button.
  parts::Text(place, {.size = ButtonSize,
                      .text = "Warper/no_clip",
                      .style = parts::Aligned(parts::Body(16, tint::OnPaper), Align::Centre)});
  warper.refBoostedButton = parts::Button(place, {.size = ButtonSize,
                                                  .text = "Warper/watch",
                                                  .icon = "icon/ui/clip",
                                                  .onClick = Bind(warper, &ClockWarper::WatchAdsForBoostedActivate)})
                                .node;
  parts::IconText(options, {.at = {27, 428},
                            .size = {426, 54},
                            .icon = "icon/ui/rooster",
                            .text = "Warper/note",
                            .style = parts::Body(17),
                            .iconSize = 48,
                            .gap = 12});
}

void AddCancel(Node& part, ClockWarper& warper) {
  Node& view = parts::PrizeView(part, {.at = {26, 87}, .size = {428, 204}});
  parts::Icon(view, {36, 30}, 144, "icon/ui/rooster");
  warper.txtDurationLeft.emplace_back(
      parts::Text(view, {.at = {196, 66}, .size = {210, 72}, .style = parts::OnFace(48)}));
  parts::Text(part, {.at = {28, 314},
                     .size = {424, 60},
                     .text = "Warper/ask_stop",
                     .style = parts::Aligned(parts::Reading(), Align::Centre)});
  const auto stop = [&warper] {
    warper.HideAsker();
    warper.CancelCurrentWarpPlan();
  };
  parts::Answers(part, {.at = {28, 394},
                        .leave = "Warper/stop",
                        .onLeave = stop,
                        .goOn = "Warper/keep_going",
                        .onGoOn = Bind(warper, &ClockWarper::HideAsker)});
}

}  // namespace

void BuildWarperAsker(Node& scene, ClockWarper& warper) {
  auto [ui, box] = parts::AddDialog(scene, {.title = "Warper/title"});
  warper.suiAsker = ui;
  warper.refShowOptions = box.AddChild("options");
  warper.refAskCancel = box.AddChild("cancel");
  AddOptions(*warper.refShowOptions, warper);
  AddCancel(*warper.refAskCancel, warper);
}
