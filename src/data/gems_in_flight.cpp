/*
 * Keeps a stored count of gems on their way: TakeOff raises it, Land lowers it and pays the same
 * number into the balance.
 */
#include "data/gems_in_flight.h"

#include "data/player_data_controller.h"
#include "data/storage/secured_player_prefs.h"
#include "engine/system/preferences.h"

namespace GemsInFlight {
namespace {

constexpr std::string_view Key = "gems_in_flight";

void SetCount(int count) {
  if (count > 0) {
    SecuredPlayerPrefs::SetInt(Key, count);
  } else {
    Preferences::Get().Delete(Key);
  }
  Preferences::Get().Save();
}

}  // namespace

int Count() { return SecuredPlayerPrefs::GetInt(Key); }

void TakeOff(int count) { SetCount(Count() + count); }

void Land(int count) {
  PlayerDataController* player = PlayerDataController::Instance();
  if (!player) return;  // The program is ending: they land at its next start.
  // The count is lowered and saved before the payment, so a stop in between cannot pay the gems
  // twice.
  SetCount(Count() - count);
  player->AddToGem(count);
}

void LandAll() {
  if (Count() > 0) Land(Count());
}

}  // namespace GemsInFlight
