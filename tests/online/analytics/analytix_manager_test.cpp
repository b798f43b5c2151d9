#include "online/analytics/analytix_manager.h"

#include <gmock/gmock.h>

#include "online/account/google_musts.h"
#include "support/endless_run.h"

namespace {

using testing::ElementsAre;

class Analytics : public EndlessRun {
 protected:
  Analytics() {
    GoogleMusts::Instance()->SetFirebaseReady(true);
    AnalytixManager::EventLogged().Add([this](const AnalytixEvent& event) {
      const auto text = std::visit([](const auto& value) { return Format("{0}", value); }, event.value);
      sent.push_back(event.name + " " + event.parameter + "=" + text);
    });
  }
  ~Analytics() override { AnalytixManager::EventLogged().Clear(); }

  std::vector<std::string> sent;
};

TEST_F(Analytics, ADeckIsToldCardByCardWhileTheServicesAreReady) {
  AnalytixManager::LogDeck({CardId::NeuPizzaBoy, CardId::Undefined, CardId::FrdChef});
  GoogleMusts::Instance()->SetFirebaseReady(false);
  AnalytixManager::LogDeck({CardId::FrdChef});
  EXPECT_THAT(sent, ElementsAre("card_use_neutral character=NeuPizzaBoy", "card_use_friend character=FrdChef"));
}

TEST_F(Analytics, APrestigeIsToldFromStage31On) {
  AnalytixManager::LogPrestigeIndex(154);
  Mode().SetIndex(155);
  Mode().OnPrestigeActivated();
  EXPECT_THAT(sent, ElementsAre("prestige_index index=155"));
}

}  // namespace
