#include "engine/system/preferences.h"

#include <algorithm>
#include <chrono>
#include <future>

#include "engine/base/log.h"
#include "engine/base/troubles.h"
#include "engine/system/preferences_file.h"

namespace {

using SteadyClock = std::chrono::steady_clock;

// A busy battle asks for a save many times a second; the disk is spared.
constexpr auto RestBetweenWrites = std::chrono::seconds(1);

constexpr std::string_view DamagedKey = "damaged";

template <class T>
T Find(const preferences_file::Values& values, std::string_view key, T fallback) {
  const auto found = values.find(key);
  const T* value = found == values.end() ? nullptr : std::get_if<T>(&found->second);
  return value ? *value : fallback;
}

}  // namespace

struct Preferences::Store {
  preferences_file::Values values, older;
  std::filesystem::path file;
  bool isReadable = true;
  bool isFileSound = true;
  struct Copy {
    std::string text;
    bool isTold = false;  // The player hears of it, once it is there.
  };
  std::map<std::filesystem::path, Copy> owedCopies;
  std::future<std::error_code> writing;
  SteadyClock::time_point writtenAt{};
  bool isFailureSaid = false;

  std::error_code WriteOwedCopies() {
    for (; !owedCopies.empty(); owedCopies.erase(owedCopies.begin())) {
      const auto& [name, copy] = *owedCopies.begin();
      if (const std::error_code error = preferences_file::WriteWhole(name, copy.text)) return error;
      if (copy.isTold) troubles::Add({Trouble::Kind::SetAside, name.filename().string(), name.parent_path()});
    }
    return {};
  }

  void KeepCopy(std::string_view why, bool isTold) {
    if (file.empty()) return;
    owedCopies.emplace(preferences_file::FreeNameBeside(file, why), Copy{preferences_file::Text(values), isTold});
    if (const std::error_code error = WriteOwedCopies()) {
      LogWarning("No copy of " + file.string() + " could be kept: " + error.message() + ". It is not overwritten.");
    }
  }

  void StartWriting() {
    writtenAt = SteadyClock::now();
    if (const std::error_code error = isReadable ? WriteOwedCopies() : make_error_code(std::errc::io_error)) {
      std::promise<std::error_code> refusal;
      refusal.set_value(error);
      writing = refusal.get_future();
      return;
    }
    writing =
        std::async(std::launch::async, preferences_file::Replace, file, preferences_file::Text(values), isFileSound);
  }

  bool IsWriting() const {
    return writing.valid() && writing.wait_for(std::chrono::seconds(0)) != std::future_status::ready;
  }

  // Waits for what is being written. False when it failed.
  bool FinishWriting() {
    if (!writing.valid()) return true;
    const std::error_code error = writing.get();
    if (error && !isFailureSaid) {
      LogWarning(file.string() + " cannot be written: " + error.message() + ". The last one stays; trying again.");
      troubles::Add({Trouble::Kind::NotSaved, error.message(), file.parent_path()});
    }
    isFailureSaid = bool(error);
    isFileSound |= !error;
    return !error;
  }
};

Preferences& Preferences::Get() {
  static Preferences preferences;
  return preferences;
}

Preferences::Preferences() : store(std::make_unique<Store>()) {}
Preferences::~Preferences() = default;

void Preferences::Open(const std::filesystem::path& file) {
  Flush();
  isSaveWanted = false;
  store->file = file;
  store->owedCopies.clear();
  store->isFailureSaid = false;
  std::optional<preferences_file::Content> content = preferences_file::Read(file);
  store->isReadable = content.has_value();
  if (!content) content.emplace();
  store->values = std::move(content->values);
  store->older = std::move(content->older);
  store->isFileSound = !content->broken.contains(file);
  for (auto& [name, text] : content->broken) {
    store->owedCopies.emplace(preferences_file::FreeNameBeside(name, "broken"), Store::Copy{std::move(text), true});
    SetInt(DamagedKey, 1);
  }
}

bool Preferences::IsReadable() const { return store->isReadable; }
bool Preferences::WasDamaged() const { return Has(DamagedKey); }

void Preferences::ForgetDamage() {
  Delete(DamagedKey);
  Save();
}

void Preferences::Reopen() { Open(std::filesystem::path(store->file)); }

bool Preferences::Has(std::string_view key) const { return store->values.contains(key); }

std::vector<std::string> Preferences::KeysWith(std::string_view beginning) const {
  std::vector<std::string> keys;
  for (auto entry = store->values.lower_bound(beginning); entry != store->values.end(); ++entry) {
    if (!entry->first.starts_with(beginning)) break;
    keys.push_back(entry->first);
  }
  return keys;
}

std::string Preferences::GetText(std::string_view key, std::string_view fallback) const {
  return Find(store->values, key, std::string(fallback));
}

std::string Preferences::GetOlderText(std::string_view key) const { return Find(store->older, key, std::string()); }

int Preferences::GetInt(std::string_view key, int fallback) const { return Find(store->values, key, fallback); }

float Preferences::GetFloat(std::string_view key, float fallback) const { return Find(store->values, key, fallback); }

void Preferences::SetText(std::string_view key, std::string_view value) {
  store->values.insert_or_assign(std::string(key), std::string(value));
}

void Preferences::SetInt(std::string_view key, int value) { store->values.insert_or_assign(std::string(key), value); }

void Preferences::SetFloat(std::string_view key, float value) {
  store->values.insert_or_assign(std::string(key), value);
}

void Preferences::Delete(std::string_view key) { store->values.erase(std::string(key)); }

void Preferences::DeleteAll(std::span<const std::string_view> except) {
  std::erase_if(store->values, [except](const auto& entry) { return std::ranges::count(except, entry.first) == 0; });
}

void Preferences::Proceed() {
  if (store->IsWriting()) return;
  if (!store->FinishWriting()) isSaveWanted = true;
  if (!isSaveWanted || store->file.empty() || SteadyClock::now() - store->writtenAt < RestBetweenWrites) return;
  isSaveWanted = false;
  store->StartWriting();
}

bool Preferences::Flush() {
  if (!store->FinishWriting()) isSaveWanted = true;
  if (!isSaveWanted || store->file.empty()) return true;
  store->StartWriting();
  isSaveWanted = !store->FinishWriting();
  return !isSaveWanted;
}

bool Preferences::KeepCopy(std::string_view why) {
  store->KeepCopy(why, false);
  return store->owedCopies.empty();
}

void Preferences::SetAside(std::string_view why) {
  store->KeepCopy(why, true);
  SetInt(DamagedKey, 1);
}
