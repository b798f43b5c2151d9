#include "scenes/ads/clip_theatre.h"

#include "core/dialogs/pop_up.h"
#include "core/ui/layers.h"
#include "engine/motion/animator.h"
#include "looks/figure.h"
#include "online/ads/cast_video.h"
#include "online/ads/commercial.h"
#include "online/ads/placement_ads_manager.h"
#include "scenes/parts/block.h"
#include "scenes/parts/parts.h"

namespace {

constexpr int TheatreLayer = layer::Notices + 100;
constexpr Vec2 StageSize{828, 400};

Commercial::Actor AddActor(Node& stage, float x, bool looksLeft) {
  Node& place = stage.AddChild("actor");
  place.position = {x, 366};
  place.scale = {1.1f, 1.1f};
  place.Add<Animator>(Figure::Clips(0));
  Figure& figure = place.Add<Figure>(0);
  figure.isMirrored = looksLeft;
  Label& line = parts::Tooltip(stage, {.tip = {x, 104}, .width = 330});
  line.style.size = 21;
  line.style.wraps = false;
  return {figure, line};
}

void AddFinale(Node& stage, Commercial& commercial) {
  Node& finale = stage.AddChild("finale");
  finale.size = stage.size;
  finale.Hide();
  finale.Add<PopUp>();
  Node& view = parts::PrizeView(finale, {.at = {60, 26}, .size = {702, 358}}, Colour(0xFF9F1A));
  commercial.finale = finale;
  commercial.product = parts::Icon(view, {258, 28}, 180, "icon/ui/gift");
  commercial.txtBrand = parts::Text(view, {.at = {10, 216}, .size = {676, 56}, .style = parts::OnFace(40)});
  commercial.txtSlogan = parts::Text(view, {.at = {10, 278}, .size = {676, 36}, .style = parts::OnFace(22)});
}

void AddStage(Node& box) {
  Node& stage =
      parts::View(box, {.at = {26, 87}, .size = StageSize, .scenery = "scenery/lawn", .shift = {0, 0}, .scale = 0.7f});
  auto& commercial = stage.Add<Commercial>();
  commercial.scenery = stage.GetInChildren<Image>();
  commercial.actors = {AddActor(stage, 230, false), AddActor(stage, 592, true)};
  AddFinale(stage, commercial);
}

CastVideo& AddScreen(Node& holder) {
  auto& video = holder.Add<CastVideo>();
  Node& box =
      parts::Dialog(holder, {.title = "Clip/title", .size = {880, 570}, .awning = Paint::Sun, .isClosable = false});
  video.root = box;
  AddStage(box);
  video.txtSecondsLeft = parts::Text(box, {.at = {30, 502}, .size = {150, 40}, .style = parts::Title(20)});
  video.progress = parts::Bar(box, {.at = {184, 512}, .size = {420, 20}, .colour = Paint::Sun});
  parts::Button(box, {.at = {630, 504},
                      .size = {224, 36},
                      .text = "Clip/leave",
                      .colour = Paint::Coral,
                      .onClick = Bind(video, &CastVideo::Leave)});
  return video;
}

Node& AddBlocker(Node& holder) {
  Node& blocker = holder.AddChild("blocker");
  blocker.Hide();
  blocker.size = CanvasSize;
  blocker.Add<PointerTarget>();
  return blocker;
}

}  // namespace

void BuildClipTheatre(Node& node) {
  node.order = TheatreLayer;
  auto& rewarded = node.Add<AdMobManager>();
  rewarded.refBlocker = AddBlocker(node);
  Node& placementBlocker = AddBlocker(node);
  CastVideo& video = AddScreen(node);
  rewarded.SetRewardedVideo(video);
  node.Add<PlacementAdsManager>(video).refBlocker = placementBlocker;
}
