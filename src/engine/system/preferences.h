#pragma once

#include <filesystem>
#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <vector>

// What the game keeps between its starts: texts and numbers by key, in one file of the user's data folder. The file is
// replaced as a whole, with the last good copy beside it, so that a crash at any moment leaves the old or the new
// state. Before a file is opened, everything lives in memory only.
class Preferences {
 public:
  static Preferences& Get();
  Preferences();
  ~Preferences();

  // Reads the file; instead of a broken one the last good copy, or what is left of both. They stay as they are until
  // the first save, which keeps the broken ones under a telling name.
  void Open(const std::filesystem::path& file);

  // False while the file is there but cannot be read. Nothing is written then.
  bool IsReadable() const;
  // Something may be missing: at this start or an earlier one, the file was broken, or part of it was set aside.
  bool WasDamaged() const;
  void ForgetDamage();
  // Reads the same file again: its folder could not be opened before.
  void Reopen();

  // A value that was set as another type reads as the fallback.
  bool Has(std::string_view key) const;
  std::vector<std::string> KeysWith(std::string_view beginning) const;
  std::string GetText(std::string_view key, std::string_view fallback = {}) const;
  // When both files were broken: what the older one says. Whoever signs his texts knows which is right.
  std::string GetOlderText(std::string_view key) const;
  int GetInt(std::string_view key, int fallback = 0) const;
  float GetFloat(std::string_view key, float fallback = 0) const;
  void SetText(std::string_view key, std::string_view value);
  void SetInt(std::string_view key, int value);
  void SetFloat(std::string_view key, float value);
  void Delete(std::string_view key);
  void DeleteAll(std::span<const std::string_view> except = {});

  // Asks for the file to be written: after the frame, all changes together.
  void Save() { isSaveWanted = true; }
  // Between two frames: starts to write what was asked for. No frame waits for the disk, unless a copy is still owed.
  void Proceed();
  // Writes now what was asked for, and waits for it: before the program ends or is paused. False when it failed (a full
  // disk): the player is told, and it is tried again at the next call.
  bool Flush();
  // Keeps a copy of everything as it is now, under a telling name. Before something that cannot be undone.
  // When that fails (false) it is tried again before every write, and the file is not replaced until the copy is safe.
  bool KeepCopy(std::string_view why);
  // The same for what cannot be used and is about to be overwritten: once the copy is safe, the player is told where it
  // lies.
  void SetAside(std::string_view why);

 private:
  bool isSaveWanted = false;
  struct Store;
  std::unique_ptr<Store> store;
};
