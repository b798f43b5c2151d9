#pragma once

#include <filesystem>
#include <optional>
#include <string>

// What went wrong with a file and concerns the player, who does not read the log. The screen takes them in turn.
struct Trouble {
  enum class Kind {
    NotSaved,    // The detail says why.
    SetAside,    // Something stored could not be used. The detail names the copy of it.
    WrongTable,  // The detail names file, row and field.
  };
  Kind kind;
  std::string detail;
  std::filesystem::path folder{};  // Where it happened, unless the detail says so.
};

namespace troubles {

void Add(Trouble trouble);  // While one of its kind waits, that one speaks for both.
std::optional<Trouble> TakeNext();
void Forget();

}  // namespace troubles
