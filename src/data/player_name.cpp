#include "data/player_name.h"

#include "core/texts/wx_localization.h"
#include "data/player_runtime_data.h"
#include "engine/base/utf8.h"
#include "engine/text/text_layout.h"

std::string ShownPlayerName(const std::string& name) {
  constexpr int MostLetters = 60;
  std::string shown;
  int letters = 0;
  for (const char byte : EditablePlayerName(name)) {
    if (!ContinuesLetter(byte) && ++letters > MostLetters) break;
    shown += static_cast<unsigned char>(byte) < ' ' ? ' ' : byte;
  }
  return Verbatim(shown);
}

std::string EditablePlayerName(const std::string& name) {
  return name == PlayerRuntimeData().playerName ? WxLocalization::GetValue("Generic/g_guest") : name;
}

std::string StoredPlayerName(const std::string& typed) {
  const std::string unchosen = PlayerRuntimeData().playerName;
  return typed == EditablePlayerName(unchosen) ? unchosen : typed;
}
