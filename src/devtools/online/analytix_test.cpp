/*
 * Raises a sample event on the shared EventLogged signal and logs whatever passes through it, so
 * the sample shows up in the log too.
 */
#include "devtools/online/analytix_test.h"

#include "engine/base/log.h"
#include "engine/base/random.h"
#include "online/analytics/analytix_manager.h"
#include "records/ids/card_ids.h"

namespace devtools {

void AnalytixTest::Awake() { AnalytixManager::EventLogged().Add(Bind(*this, &AnalytixTest::OnEventLogged)); }

// Past LogEvent, which drops events while the online services are not ready.
void AnalytixTest::TestGoAnalytix() {
  const auto card = static_cast<CardId>(Random::Game().Int(0, 9));
  AnalytixManager::EventLogged().Raise({"select_content", std::string(AnalytixConstants::CardInDeck), ToName(card)});
}

void AnalytixTest::OnEventLogged(const AnalytixEvent& event) {
  // The value is a variant; the generic lambda formats whichever type it holds.
  std::visit([&](const auto& value) { LogInfo(Format("Event {0}: {1} = {2}", event.name, event.parameter, value)); },
             event.value);
}

}  // namespace devtools
