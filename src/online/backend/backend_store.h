#pragma once

#include <condition_variable>
#include <deque>
#include <filesystem>
#include <functional>
#include <future>
#include <mutex>
#include <thread>

#include "online/cloud/firebase_response.h"

namespace SQLite {
class Database;
}

// The backend's database, and the thread that waits for its disk. Both come into being when they are first needed.
// While the game's clock is stepped by hand there is no thread: work is deferred to whoever asks for its result, so
// that one seed still gives one game.
class BackendStore {
 public:
  // Gives the answer, or throws.
  using Work = std::function<std::string()>;

  explicit BackendStore(std::filesystem::path databaseFile) : file(std::move(databaseFile)) {}
  ~BackendStore();  // Finishes what has been started.

  const std::filesystem::path& File() const { return file; }
  bool CanOpen() const;  // Or make.

  // One after the other, in the order of the calls.
  std::future<FirebaseResponse> Start(Work work);
  // For such work. All of it is written, or nothing.
  void Transact(const std::function<void(SQLite::Database&)>& change) const;

 private:
  void Serve();

  const std::filesystem::path file;
  std::mutex mutex;
  std::condition_variable hasNews;
  std::deque<std::packaged_task<FirebaseResponse()>> waiting;
  bool isClosing = false;
  std::thread worker;
};

// Letters and digits that nobody can foresee, and none that look alike. For the game's own thread.
std::string RandomToken();
