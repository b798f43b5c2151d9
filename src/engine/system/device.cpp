#include "engine/system/device.h"

#include <SDL.h>
#include <fcntl.h>
#include <link.h>
#include <sys/file.h>
#include <unistd.h>

#include <algorithm>
#include <cerrno>
#include <cstdio>
#include <cstdlib>
#include <cstring>
#include <fstream>
#include <mutex>
#include <random>
#include <stdexcept>

#include "engine/base/digest.h"
#include "engine/base/log.h"

namespace fs = std::filesystem;

namespace {

std::string FirstWord(const fs::path& file) {
  std::string word;
  std::ifstream(file) >> word;
  return word;
}

constexpr const char* IdName = "device-id";
constexpr size_t IdSize = 32;

fs::path IdFile() { return device::DataFolder() / IdName; }

std::mutex idMutex;  // Saves are written on a thread of their own.
std::string idInUse;

// Nothing for half of one: no save is signed with that.
std::string ReadId(const fs::path& idFile) {
  const std::string id = FirstWord(idFile);
  if (id.size() == IdSize || id.empty()) return id;
  LogWarning(idFile.string() + " is damaged and made anew");
  return {};
}

// Whole and safe on the disk, or not at all: half an id would be taken for another one.
bool WriteId(const fs::path& idFile, const std::string& id) {
  const std::string next = idFile.string() + ".new", line = id + "\n";
  const int file = open(next.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, 0600);
  if (file < 0) return false;
  const bool isWritten = write(file, line.data(), line.size()) == std::ssize(line) && fsync(file) == 0;
  return close(file) == 0 && isWritten && std::rename(next.c_str(), idFile.c_str()) == 0;
}

std::string RandomId() {
  std::random_device random;
  std::string digits;
  for (int i = 0; i < 8; ++i) digits += std::to_string(random());
  return Sha256(digits).substr(0, IdSize);
}

// Saves from before there was a file are signed with the machine's id, so that is what a new file gets.
std::string NewId() {
  const std::string machine = FirstWord("/etc/machine-id");
  return machine.empty() ? RandomId() : Sha256("Brainy Picnic " + machine).substr(0, IdSize);
}

// The linker marks every build with a note in the program's own file.
std::string FindBuildId(const dl_phdr_info& program) {
  for (int i = 0; i < program.dlpi_phnum; ++i) {
    const ElfW(Phdr)& part = program.dlpi_phdr[i];
    if (part.p_type != PT_NOTE) continue;
    const char* place = reinterpret_cast<const char*>(program.dlpi_addr + part.p_vaddr);
    const char* end = place + part.p_memsz;
    while (place < end) {
      ElfW(Nhdr) note;
      std::memcpy(&note, place, sizeof note);
      const auto padded = [](size_t size) { return (size + 3) & ~size_t{3}; };
      const char* content = place + sizeof note + padded(note.n_namesz);
      if (note.n_type == NT_GNU_BUILD_ID) return Sha256({content, note.n_descsz}).substr(0, 8);
      place = content + padded(note.n_descsz);
    }
  }
  return "unknown";
}

}  // namespace

namespace device {

std::string UniqueId() {
  if (!CanReadUniqueId()) throw std::runtime_error(IdFile().string() + " cannot be read.");
  const fs::path idFile = IdFile();
  const std::lock_guard lock(idMutex);
  std::string id = ReadId(idFile);
  if (id.empty()) {
    id = idInUse.empty() ? NewId() : idInUse;
    if (!WriteId(idFile, id)) LogWarning(idFile.string() + " cannot be written");
  }
  return idInUse = id;
}

bool CanReadUniqueId() {
  std::error_code error;
  if (!fs::exists(IdFile(), error)) return !error;
  std::ifstream file(IdFile());
  file.peek();
  return file.is_open() && !file.bad();
}

std::string Version() { return GAME_VERSION; }

std::string BuildId() {
  std::string id;
  // The first of the loaded files is the program itself.
  dl_iterate_phdr(
      [](dl_phdr_info* program, size_t, void* out) {
        *static_cast<std::string*>(out) = FindBuildId(*program);
        return 1;
      },
      &id);
  return id;
}

fs::path DataFolder() {
  const char* data = std::getenv("XDG_DATA_HOME");
  const char* home = std::getenv("HOME");
  fs::path folder = data ? data : "";
  if (!folder.is_absolute()) folder = fs::path(home ? home : ".") / ".local/share";
  folder /= "brainy-picnic";
  if (const std::error_code error = MakeFolder(folder)) {
    LogWarning(folder.string() + " cannot be made: " + error.message());
  }
  return folder;
}

std::error_code MakeFolder(const fs::path& folder) {
  std::error_code error;
  fs::create_directories(folder, error);
  if (error) return error;
  std::error_code notOurs;  // The gate finds out what can be done there.
  fs::permissions(folder, fs::perms::group_all | fs::perms::others_all, fs::perm_options::remove, notOurs);
  const std::lock_guard lock(idMutex);
  const bool lacksId = !fs::exists(folder / IdName, error) && !error;
  if (lacksId && !idInUse.empty()) WriteId(folder / IdName, idInUse);
  return {};
}

// The lock lasts as long as the program, however it ends.
bool ClaimDataFolder() {
  const int folder = open(DataFolder().c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
  return folder < 0 || flock(folder, LOCK_EX | LOCK_NB) == 0 || errno != EWOULDBLOCK;
}

bool CanWriteDataFolder() { return access(DataFolder().c_str(), W_OK | X_OK) == 0; }

bool HasGraphicsCard() {
  std::error_code none;  // No folder, no card.
  const fs::directory_iterator devices("/dev/dri", none);
  return std::any_of(begin(devices), end(devices), [](const fs::directory_entry& device) {
    return device.path().filename().string().starts_with("renderD") && access(device.path().c_str(), R_OK | W_OK) == 0;
  });
}

void KeepScreenAwake(bool isAwake) {
  if (isAwake) {
    SDL_DisableScreenSaver();
  } else {
    SDL_EnableScreenSaver();
  }
}

void OpenUrl(const std::string& url) {
  if (SDL_OpenURL(url.c_str()) != 0) LogWarning(url + " cannot be opened: " + SDL_GetError());
}

}  // namespace device
