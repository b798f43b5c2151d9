#pragma once

#include <filesystem>
#include <string>
#include <system_error>

// The machine and the program itself.
namespace device {

// The same at every start, and it moves with the data folder. Throws std::runtime_error unless CanReadUniqueId.
std::string UniqueId();
bool CanReadUniqueId();  // False when its file is there but cannot be read.
std::string Version();
std::string BuildId();
std::filesystem::path DataFolder();  // Where the player's files lie; made when missing.
// For its user alone. Where the id is missing that the running game signs its files with, it is written again.
std::error_code MakeFolder(const std::filesystem::path& folder);
// False when another running game has it: two would overwrite each other's files.
bool ClaimDataFolder();
// False when nothing can be kept: it belongs to somebody else, or the disk is read-only.
bool CanWriteDataFolder();
// Where there is none, drivers only imitate one, which costs much memory.
bool HasGraphicsCard();
// While set, the screen neither dims nor sleeps.
void KeepScreenAwake(bool isAwake);
void OpenUrl(const std::string& url);

}  // namespace device
