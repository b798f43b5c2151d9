#pragma once

#include <filesystem>
#include <string>

// The machine and the program itself.
namespace device {

std::string UniqueId();  // The same at every start.
std::string Version();
std::string BuildId();
std::filesystem::path DataFolder();  // Where the player's files lie; created when missing.
// False when another running game has it: two would overwrite each other's files.
bool ClaimDataFolder();
// False when nothing can be kept: it belongs to somebody else, or the disk is read-only.
bool CanWriteDataFolder();
// Where there is none, drivers only imitate one, which costs much memory.
bool HasGraphicsCard();
// How wide a window can be, in pixels. 0: nobody knows.
int LargestWindowWidth();
// While set, the screen neither dims nor sleeps.
void KeepScreenAwake(bool isAwake);
void OpenUrl(const std::string& url);
bool IsOnline();

}  // namespace device
