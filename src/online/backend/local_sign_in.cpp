#include "online/backend/local_sign_in.h"

#include <fstream>

#include "core/shell/app_debug.h"
#include "engine/base/digest.h"
#include "online/backend/backend_store.h"
#include "online/backend/sql.h"

namespace fs = std::filesystem;

namespace {

std::optional<SignedInUser> FindUser(SQLite::Database& db, const std::string& id) {
  const auto name = sql::Find(db, "SELECT display_name FROM users WHERE id = ?", id);
  if (!name) return std::nullopt;
  SignedInUser user{.id = id, .displayName = *name};
  SQLite::Statement links = sql::Prepare(db, "SELECT provider FROM links WHERE user_id = ? ORDER BY provider", id);
  while (links.executeStep()) user.providers.push_back(links.getColumn(0).getString());
  return user;
}

void AddUser(SQLite::Database& db, const std::string& id) { sql::Change(db, "INSERT INTO users (id) VALUES (?)", id); }

std::optional<std::string> OwnerOf(SQLite::Database& db, const Credential& credential) {
  if (credential.authCode.empty()) throw std::runtime_error("The credential is empty");
  return sql::Find(db, "SELECT user_id FROM links WHERE provider = ? AND credential_hash = ?", credential.provider,
                   Sha256(credential.authCode));
}

void AddLink(SQLite::Database& db, const Credential& credential, const std::string& id) {
  sql::Change(db, "INSERT INTO links VALUES (?, ?, ?)", credential.provider, Sha256(credential.authCode), id);
}

const std::string& IdOf(const std::optional<SignedInUser>& user) {
  if (!user) throw std::runtime_error("Nobody is signed in");
  return user->id;
}

}  // namespace

// Both threads use it.
class LocalSignIn::Session {
 public:
  explicit Session(fs::path sessionFile) : file(std::move(sessionFile)) {}

  std::optional<SignedInUser> User() const {
    const std::lock_guard lock(mutex);
    return user;
  }
  void SetUser(std::optional<SignedInUser> value) {
    const std::lock_guard lock(mutex);
    user = std::move(value);
  }

  std::string KeptId() const {
    std::string id;
    std::ifstream(file) >> id;
    return id;
  }
  void Keep(const std::string& id) const {
    if (id != KeptId() && !(std::ofstream(file) << id << std::endl)) {
      throw std::runtime_error(file.string() + " cannot be written");
    }
  }
  void Forget() const {
    std::error_code error;
    fs::remove(file, error);
    if (error) AppDebug::LogWarning(file.string() + " cannot be removed: " + error.message());
  }

 private:
  const fs::path file;
  mutable std::mutex mutex;
  std::optional<SignedInUser> user;
};

LocalSignIn::LocalSignIn(std::shared_ptr<BackendStore> backendStore)
    : store(std::move(backendStore)), session(std::make_shared<Session>(store->File().parent_path() / "signed-in")) {}

std::future<FirebaseResponse> LocalSignIn::ChangeUser(auto change) {
  return store->Start([&store = *store, session = session, change] {
    std::optional<SignedInUser> user;
    store.Transact([&](SQLite::Database& db) { user = FindUser(db, change(db)); });
    session->Keep(IdOf(user));
    session->SetUser(user);
    return "";
  });
}

std::future<FirebaseResponse> LocalSignIn::CheckAvailable() {
  return store->Start([&store = *store, session = session] {
    if (!store.CanOpen()) throw std::runtime_error(store.File().string() + " cannot be opened");
    std::optional<SignedInUser> user;
    if (const std::string id = session->KeptId(); !id.empty()) {
      store.Transact([&](SQLite::Database& db) { user = FindUser(db, id); });
    }
    session->SetUser(user);
    return "";
  });
}

std::optional<SignedInUser> LocalSignIn::CurrentUser() const { return session->User(); }

// Whoever is signed in stays so, also when the database could not say that at the start.
std::future<FirebaseResponse> LocalSignIn::SignInAnonymously() {
  return ChangeUser([session = session, newId = RandomToken()](SQLite::Database& db) {
    if (const auto kept = FindUser(db, session->KeptId())) return kept->id;
    AddUser(db, newId);
    return newId;
  });
}

// A credential that nobody has linked gets a user of its own.
std::future<FirebaseResponse> LocalSignIn::SignInWithCredential(const Credential& credential) {
  return ChangeUser([credential, newId = RandomToken()](SQLite::Database& db) {
    if (const auto owner = OwnerOf(db, credential)) return *owner;
    AddUser(db, newId);
    AddLink(db, credential, newId);
    return newId;
  });
}

void LocalSignIn::SignOut() {
  session->SetUser({});
  session->Forget();
}

std::future<FirebaseResponse> LocalSignIn::LinkWithCredential(const Credential& credential,
                                                              const std::string& displayName) {
  return ChangeUser([user = CurrentUser(), credential, displayName](SQLite::Database& db) {
    if (OwnerOf(db, credential)) throw std::runtime_error("The credential is linked to an account already");
    AddLink(db, credential, IdOf(user));
    if (user->providers.empty())
      sql::Change(db, "UPDATE users SET display_name = ? WHERE id = ?", displayName, user->id);
    return user->id;
  });
}

std::future<FirebaseResponse> LocalSignIn::UnlinkProvider(const std::string& provider) {
  return ChangeUser([user = CurrentUser(), provider](SQLite::Database& db) {
    if (sql::Change(db, "DELETE FROM links WHERE provider = ? AND user_id = ?", provider, IdOf(user)) == 0) {
      throw std::runtime_error("The account is not linked to " + provider);
    }
    return user->id;
  });
}
