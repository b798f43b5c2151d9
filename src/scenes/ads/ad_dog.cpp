#include "scenes/ads/ad_dog.h"

#include "core/animated/motion.h"
#include "engine/motion/animator.h"
#include "engine/tables/table.h"
#include "modes/ad_dog/ads_dawg.h"
#include "modes/ad_dog/ads_reward.h"
#include "scenes/board/orders.h"
#include "scenes/parts/block.h"
#include "scenes/parts/dialogs.h"
#include "scenes/parts/parts.h"

namespace {

constexpr float Size = 104;
constexpr Vec2 Start{-80, 512};  // Of its middle.
constexpr float TurningX = 640;

AdsDawg::Settings ReadSettings(const TableRow& row) {
  return {.baseRunChance = row.Float("baseRunChance", {.least = 0, .most = 100}),
          .chanceIncrementPerFail = row.Float("chanceIncrementPerFail", {.least = 0, .most = 100}),
          .chanceInterval = row.Float("chanceInterval", {.least = 1, .most = 3600}),
          .baseRunSpeed = row.Float("baseRunSpeed", {.least = 1, .most = 10'000}),
          .interactedRunSpeed = row.Float("interactedRunSpeed", {.least = 1, .most = 10'000}),
          .turningX = TurningX};
}

AdsDawg& AddDog(Node& field) {
  Node& dog = field.AddChild("dog's way");
  dog.position = Start;
  dog.order = order::AdDog;
  Node& visual = dog.AddChild("visual");
  parts::AddBox(visual, {-38, 32, 76, 20}, "char/shadow");
  Node& body = visual.AddChild("ad dog");
  body.SetBox({-Size / 2, -Size / 2, Size, Size});
  body.Add<Animator>(ClipSet::Load("ad_dog"));
  Button& touch = body.Add<Button>();
  Image& picture = parts::Icon(body, {}, Size, "effect/dog");
  picture.look.isFlipped = true;
  BrightenWith(touch, picture);
  Node& parcel = parts::Icon(body, {Size - 24, 34}, 40, "icon/ui/gift").node;
  parcel.Rename("parcel");

  auto& dawg = dog.Add<AdsDawg>(ReadSettings(ReadAsOneRow("modes/endless.json")[0].Row("adDog")), visual);
  touch.Pressed.Add(Bind(dawg, &AdsDawg::OnClicked));  // He has run on when a slow hand lets go.
  dawg.Clicked.Add(Bind(parcel, &Node::Hide));
  dawg.CameOut.Add(Bind(parcel, &Node::Show));
  return dawg;
}

AdsReward& AddOffer(Node& scene, EndlessGameplay& run) {
  auto [offer, box] = parts::AddDialog<AdsReward>(scene, {.title = "AdDog/title", .awning = Paint::Leaf}, run);
  Node& view = parts::PrizeView(box, {.at = {26, 87}, .size = {428, 260}});
  parts::Icon(view, {60, 26}, 150, "effect/dog").look.isFlipped = true;
  offer.imgAdsType = parts::Icon(view, {226, 36}, 130, "icon/ui/gift");
  TextStyle amount = parts::OnFace(26);
  amount.wraps = true;
  amount.lineHeight = 1.2f;
  offer.txtValue = parts::Text(view, {.at = {10, 180}, .size = {402, 68}, .style = amount});
  parts::Text(box, {.at = {26, 358},
                    .size = {428, 32},
                    .text = "AdDog/offer",
                    .style = parts::Aligned(parts::Body(), Align::Centre)});
  offer.btnDecline = parts::Button(box, {.at = {28, 412},
                                         .size = {150, 48},
                                         .text = "AdDog/decline",
                                         .colour = Paint::Coral,
                                         .onClick = Bind(offer, &AdsReward::DenyThis)});
  parts::Button(box, {.at = {194, 402},
                      .size = {258, 68},
                      .text = "Clip/watch",
                      .icon = "icon/ui/clip",
                      .onClick = Bind(offer, &AdsReward::AcceptThis)});
  return offer;
}

}  // namespace

void AddAdDog(const EndlessScene& scene) {
  scene.mode.SetAdsDawg(AddDog(scene.battlefield.field), AddOffer(scene.root, scene.mode));
}
