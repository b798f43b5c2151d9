#pragma once

#include <filesystem>
#include <optional>
#include <string>
#include <string_view>

// What the game keeps between its starts: texts and numbers by key, in one file of the user's data folder. The file is
// replaced as a whole, with the last good copy beside it, so that a crash at any moment leaves the old or the new
// state.
class Preferences {
 public:
  static Preferences& Get();

  // Reads the file; a broken one is put aside under a telling name and the last good copy read instead.
  void Open(const std::filesystem::path& file);

  bool Has(std::string_view key) const;
  std::string GetText(std::string_view key, std::string_view fallback = {}) const;
  int GetInt(std::string_view key, int fallback = 0) const;
  float GetFloat(std::string_view key, float fallback = 0) const;
  void SetText(std::string_view key, std::string_view value);
  void SetInt(std::string_view key, int value);
  void SetFloat(std::string_view key, float value);
  void Delete(std::string_view key);
  void DeleteAll();

  // Asks for the file to be written: at the end of the frame, all changes of the frame together.
  void Save() { isSaveWanted = true; }
  // Writes now what was asked for. False when it failed (a full disk): said in the log, tried again at the next save.
  bool Flush();
  // Keeps a copy of the file as it is, under a telling name. Before something that cannot be undone.
  void KeepCopy(std::string_view why);

 private:
  bool isSaveWanted = false;
  struct Store;
  Store& store;
  explicit Preferences(Store& s) : store(s) {}
};
