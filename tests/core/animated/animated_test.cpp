#include <gmock/gmock.h>

#include "core/animated/canvas_group_mator.h"
#include "core/animated/incrementing_number_text.h"
#include "core/animated/incrementing_text.h"
#include "engine/text/label.h"
#include "engine/widgets/button.h"
#include "support/bare_screen.h"

using testing::ElementsAre;

namespace {

using Animated = BareScreen;

TEST_F(Animated, AReversedTransitionGoesBackFromWhereItIs) {
  using Type = CanvasGroupMator::TransitionType;
  Node& box = Scene().AddChild();
  box.position = {100, 100};
  auto& mator = box.Add<CanvasGroupMator>(
      CanvasGroupMator::Settings{.switchTime = 1, .offsetEnter = {0, 50}, .offsetExit = {-200, 0}});
  mator.SetStateDirect(Type::ExitGeneric);
  EXPECT_EQ(box.position.x, -100);

  mator.SetState(Type::EnterGeneric, {.onDone = [this] { log.emplace_back("entered"); }});
  Wait(0.4f);
  EXPECT_NEAR(box.alpha, 0.4f, 0.01f);
  EXPECT_NEAR(box.position.y, 130, 0.5f);
  EXPECT_FALSE(box.interactable);

  mator.SetState(Type::ExitGeneric, {.delayTime = 0.1f, .onDone = [this] { log.emplace_back("left"); }});
  Wait(0.1f);
  EXPECT_NEAR(box.alpha, 0.4f, 0.01f) << "waits first";
  Wait(0.35f);
  EXPECT_THAT(Happened(), ElementsAre());
  Wait(0.1f);
  EXPECT_EQ(box.alpha, 0);
  EXPECT_FALSE(box.takesPointer);
  EXPECT_THAT(Happened(), ElementsAre("left")) << "the first transition never ended";

  mator.SetState(Type::EnterGeneric);
  Wait(1.05f);
  EXPECT_TRUE(box.interactable && box.takesPointer);
  EXPECT_EQ(box.position.x, 100);
}

TEST_F(Animated, WhatFadesCannotBePressedButLooksAsItWill) {
  using Type = CanvasGroupMator::TransitionType;
  Node& group = Scene().AddChild();
  auto& mator = group.Add<CanvasGroupMator>();
  Button& ready = group.AddChild().Add<Button>();
  Button& disabled = group.AddChild().Add<Button>();
  disabled.SetInteractable(false);
  mator.SetStateDirect(Type::ExitGeneric);
  for (const Type way : {Type::EnterGeneric, Type::ExitGeneric}) {
    mator.SetState(way);
    Wait(0.1f);
    EXPECT_FALSE(ready.IsInteractable());
    EXPECT_FALSE(ready.LooksDisabled());
    EXPECT_TRUE(disabled.LooksDisabled());
    Wait(LongEnough);
  }
}

TEST_F(Animated, NumbersCountToTheirNewValue) {
  Node& first = Scene().AddChild();
  Label& plain = first.Add<Label>();
  auto& text = first.Add<IncrementingText>(CountSeconds{.defaultDuration = 1, .addonDuration = 0.2f});
  Node& second = Scene().AddChild();
  Label& large = second.Add<Label>();
  auto& number = second.Add<IncrementingNumberText>(CountSeconds{.defaultDuration = 1, .addonDuration = 0.2f});
  const auto shown = [&] { return plain.Text() + " " + large.Text(); };
  const auto set = [&](int value) { text.SetText(value, "x{0}"), number.SetText(value); };

  set(40);
  EXPECT_EQ(shown(), "x40 40") << "the first value is there at once";
  const Colour own = plain.style.colour;
  set(140);
  Wait(0.5f);
  EXPECT_EQ(shown(), "x90 90");
  EXPECT_NE(plain.style.colour, own);
  set(240);
  Wait(0.05f);
  // 0.55 of 1.2 seconds. The small counter shows the new value; the large one goes on from 90.
  EXPECT_EQ(shown(), "x240 158");
  Wait(0.8f);
  EXPECT_EQ(shown(), "x240 240");
  EXPECT_EQ(plain.style.colour, own);
  text.SetDirectText(7), number.SetDirectText(7);
  EXPECT_EQ(shown(), "x240 240") << "the resting value";

  text.SetText(-12.9, "", true);
  Wait(1.1f);
  EXPECT_EQ(plain.Text(), "-12");
  text.SetText(2'000'000'001, "");
  Wait(1.1f);
  EXPECT_EQ(plain.Text(), "2000000001") << "to the last digit";
}

}  // namespace
