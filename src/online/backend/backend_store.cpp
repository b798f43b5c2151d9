#include "online/backend/backend_store.h"

#include <SQLiteCpp/SQLiteCpp.h>
#include <unistd.h>

#include "core/util/rngsus.h"
#include "engine/system/clock.h"

namespace {

constexpr int PatienceMilliseconds = 300;  // With somebody else's lock.

constexpr const char* Schema = R"(
  CREATE TABLE users (id TEXT PRIMARY KEY, display_name TEXT NOT NULL DEFAULT '');
  CREATE TABLE links (provider TEXT NOT NULL, credential_hash TEXT NOT NULL, user_id TEXT NOT NULL,
                      PRIMARY KEY (provider, credential_hash), UNIQUE (provider, user_id));
  CREATE TABLE players (id TEXT PRIMARY KEY, name TEXT NOT NULL, recovery_code TEXT NOT NULL,
                        record TEXT, upgrades TEXT NOT NULL DEFAULT '{}');
  CREATE TABLE gifts (number INTEGER PRIMARY KEY, push_id TEXT NOT NULL UNIQUE, week INTEGER,
                      gift TEXT NOT NULL, claimed_by TEXT);
  CREATE TABLE ratings (player_id TEXT NOT NULL, season INTEGER NOT NULL, rating INTEGER NOT NULL,
                        PRIMARY KEY (player_id, season));
  CREATE TABLE defences (player_id TEXT PRIMARY KEY, board TEXT NOT NULL);
  PRAGMA user_version = 1;
)";

FirebaseResponse Attempt(const BackendStore::Work& work) {
  try {
    return {.response = work(), .status = FirebaseTaskStatus::Done};
  } catch (const std::exception& trouble) {
    return {.error = trouble.what(), .status = FirebaseTaskStatus::Faulted};
  }
}

}  // namespace

BackendStore::~BackendStore() {
  if (!worker.joinable()) return;
  {
    const std::lock_guard lock(mutex);
    isClosing = true;
  }
  hasNews.notify_one();
  worker.join();
}

bool BackendStore::CanOpen() const {
  std::error_code unknown;
  const std::filesystem::file_status status = std::filesystem::status(file, unknown);
  if (!exists(status)) return access(file.parent_path().c_str(), W_OK | X_OK) == 0;
  return is_regular_file(status) && access(file.c_str(), R_OK | W_OK) == 0;
}

std::future<FirebaseResponse> BackendStore::Start(Work work) {
  auto attempt = [work = std::move(work)] { return Attempt(work); };
  if (Clock::Get().IsStopped()) return std::async(std::launch::deferred, std::move(attempt));

  const std::lock_guard lock(mutex);
  if (!worker.joinable()) worker = std::thread(&BackendStore::Serve, this);
  hasNews.notify_one();
  return waiting.emplace_back(std::move(attempt)).get_future();
}

void BackendStore::Serve() {
  for (;;) {
    std::unique_lock lock(mutex);
    hasNews.wait(lock, [this] { return isClosing || !waiting.empty(); });
    if (waiting.empty()) return;
    std::packaged_task<FirebaseResponse()> task = std::move(waiting.front());
    waiting.pop_front();
    lock.unlock();
    task();
  }
}

void BackendStore::Transact(const std::function<void(SQLite::Database&)>& change) const {
  SQLite::Database db(file.string(), SQLite::OPEN_READWRITE | SQLite::OPEN_CREATE, PatienceMilliseconds);
  SQLite::Transaction transaction(db, SQLite::TransactionBehavior::IMMEDIATE);
  if (const int version = db.execAndGet("PRAGMA user_version").getInt(); version == 0) db.exec(Schema);
  change(db);
  transaction.commit();
}

std::string RandomToken() {
  constexpr std::string_view Letters = "23456789ABCDEFGHJKLMNPQRSTUVWXYZ";
  std::string token(16, ' ');
  for (char& letter : token) letter = Letters[RNGsus::RandomInteger(0, static_cast<int>(Letters.size()))];
  return token;
}
