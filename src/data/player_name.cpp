#include "data/player_name.h"

#include "core/texts/wx_localization.h"
#include "data/player_runtime_data.h"
#include "engine/base/utf8.h"
#include "engine/text/text_layout.h"

std::string ShownPlayerName(const std::string& name) {
  constexpr int MostLetters = 60;
  const std::string chosen = ChosenPlayerName(name);
  std::string shown;
  int letters = 0;
  for (const char byte : chosen.empty() ? WxLocalization::GetValue("Generic/g_guest") : chosen) {
    if (!ContinuesLetter(byte) && ++letters > MostLetters) break;
    shown += static_cast<unsigned char>(byte) < ' ' ? ' ' : byte;
  }
  return Verbatim(shown);
}

std::string ChosenPlayerName(const std::string& name) { return name == PlayerRuntimeData().playerName ? "" : name; }
