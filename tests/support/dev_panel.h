#pragma once

#include <gmock/gmock.h>

#include <map>

#include "devtools/devtools.h"
#include "engine/base/log.h"
#include "engine/widgets/button.h"
#include "engine/widgets/slider.h"
#include "engine/widgets/text_input.h"
#include "engine/widgets/toggle.h"
#include "support/whole_game.h"

// One developer panel for a player at stage 120. The test fails on a warning, and when it leaves a control unused.
class DevPanel : public WholeGame {
 protected:
  using Lines = std::vector<std::string>;

  DevPanel() {
    robot::BecomeTypicalPlayer(120);
    devtools::AddScenes(app.scenes);
    SetLogListener([this](LogLevel level, const std::string& line) {
      EXPECT_EQ(level, LogLevel::Info) << line;
      logged.push_back(line);
    });
  }
  ~DevPanel() override {
    SetLogListener({});
    for (const auto& [control, name] : unused) ADD_FAILURE() << "Never used: " << name;
  }

  void Open(const std::string& panel) {
    game.Enter("devtools-" + panel);
    Run(0.5f);
    for (Button* button : Desk().GetAllInChildren<Button>()) Watch(*button, button->Clicked);
    for (Toggle* toggle : Desk().GetAllInChildren<Toggle>()) Watch(*toggle, toggle->Changed);
    for (Slider* slider : Desk().GetAllInChildren<Slider>()) Watch(*slider, slider->Changed);
  }

  static Node& Desk() { return *World::Get().SceneRoot().FindChild("desk"); }
  static void Fill(const std::string& field, std::string text) {
    Desk().FindChild(field)->Get<TextInput>()->SetText(std::move(text));
  }
  static void PressWith(const std::string& button, int number) {
    Fill(button + " number", std::to_string(number));
    Press(button);
  }
  Lines LoggedBy(std::string_view button) {
    logged.clear();
    Press(button);
    return logged;
  }

  Lines logged;

 private:
  void Watch(const Component& control, auto& event) {
    const std::string& name = control.node.Name();
    if (name == "all panels" || name == "clear log") return;  // Every panel has these.
    const Label* text = control.node.GetInChildren<Label>();
    unused[&control] = text ? text->Text() : name;
    event.Add([this, &control](auto...) { unused.erase(&control); });
  }

  std::map<const Component*, std::string> unused;
};
