#include "online/analytics/analytix_manager.h"

#include "cards/catalogue/card_identity.h"
#include "online/account/google_musts.h"
#include "records/ids/card_ids.h"
#include "records/ids/endless_constants.h"

namespace AnalytixManager {
namespace {

using namespace AnalytixConstants;

constexpr int FirstLoggedPrestigeStage = 31;

void Log(std::string_view name, std::string_view parameter = {}, std::variant<std::string, int> value = {}) {
  LogEvent({std::string(name), std::string(parameter), std::move(value)});
}

void LogOption(std::string_view name, bool accept) { Log(name, "option", std::string(accept ? OptionYes : OptionNo)); }

}  // namespace

void LogPlayerStartGame() { Log(EventLogin); }

void LogDeck(const std::vector<CardId>& deck) {
  for (const CardId card : deck) {
    if (CardIdentity::IsFriend(card)) {
      Log(CardUseFriend, ParameterCharacter, ToName(card));
    } else if (CardIdentity::IsNeutral(card)) {
      Log(CardUseNeutral, ParameterCharacter, ToName(card));
    }
  }
}

void LogPrestigeIndex(int index) {
  if (EndlessConstants::StageIndex(index) >= FirstLoggedPrestigeStage) Log(PrestigeIndex, "index", index);
}

void LogCardpackDraw(CardPackId pack) { Log(CardpackDraw, "pack_id", ToName(pack)); }
void LogAdsPickGem(bool accept) { LogOption(AdsDawgPickGem, accept); }
void LogAdsPickBrains(bool accept) { LogOption(AdsDawgPickBrains, accept); }
void LogArtifactReroll(ArtifactId id) { Log(ArtifactRerollTarget, "target", ToName(id)); }
void LogArtifactSell(ArtifactId id) { Log(ArtifactSellTarget, "target", ToName(id)); }

void LogEvent(const AnalytixEvent& event) {
  const GoogleMusts* services = GoogleMusts::Instance();
  if (services && services->FirebaseReady()) EventLogged().Raise(event);
}

Event<const AnalytixEvent&>& EventLogged() {
  static Event<const AnalytixEvent&> logged;
  return logged;
}

}  // namespace AnalytixManager
