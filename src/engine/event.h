#pragma once

#include <cstdint>
#include <memory>
#include <vector>

#include "engine/callback.h"

// A list of handlers, called at once and in the order in which they were added. Raising works on the handlers of that
// moment: one that adds or removes handlers changes only the next raise. Handlers of dead objects are dropped.
template <class... Args>
class Event {
 public:
  using Handler = Callback<Args...>;

  void Add(Handler handler) { List().handlers.push_back({std::move(handler), ++List().changes}); }

  // Runs at the next raise only.
  void AddOnce(Handler handler) {
    Add(std::move(handler));
    List().handlers.back().once = true;
  }

  // The same handler may have been added twice: this takes the last one away.
  void Remove(const Handler& handler) {
    if (!list) return;
    for (size_t i = list->handlers.size(); i-- > 0;) {
      Entry& entry = list->handlers[i];
      if (entry.IsRemoved() || !(entry.handler == handler)) continue;
      return Drop(entry);
    }
  }

  void Clear() {
    if (!list) return;
    for (Entry& entry : list->handlers) {
      if (!entry.IsRemoved()) entry.removedAt = ++list->changes;
    }
    list->Tidy();
  }

  void Raise(Args... args) {
    if (!list || list->handlers.empty()) return;
    const std::shared_ptr<Handlers> kept = list;  // A handler may destroy the owner of this event.
    const uint64_t now = kept->changes;
    const size_t count = kept->handlers.size();
    ++kept->raising;
    for (size_t i = 0; i < count; ++i) {
      Entry& entry = kept->handlers[i];
      if (entry.removedAt <= now) continue;
      auto* target = entry.handler.target.get();
      if (!target || !target->IsAlive()) {
        if (!entry.IsRemoved()) entry.removedAt = ++kept->changes;
        continue;
      }
      if (entry.once) {
        if (entry.IsRemoved()) continue;
        entry.removedAt = ++kept->changes;
      }
      target->Call(args...);
    }
    --kept->raising;
    kept->Tidy();
  }

  bool IsEmpty() const {
    if (!list) return true;
    for (const Entry& entry : list->handlers) {
      if (!entry.IsRemoved() && entry.handler) return false;
    }
    return true;
  }

 private:
  static constexpr uint64_t Never = ~uint64_t{0};

  struct Entry {
    Handler handler;
    uint64_t addedAt = 0;
    uint64_t removedAt = Never;
    bool once = false;

    bool IsRemoved() const { return removedAt != Never; }
  };

  struct Handlers {
    std::vector<Entry> handlers;
    uint64_t changes = 0;
    int raising = 0;

    // Entries must stay in place while a raise walks over them.
    void Tidy() {
      if (raising == 0 && changes != tidiedAt) {
        std::erase_if(handlers, [](const Entry& entry) { return entry.IsRemoved(); });
        tidiedAt = changes;
      }
    }
    uint64_t tidiedAt = 0;
  };

  Handlers& List() {
    if (!list) list = std::make_shared<Handlers>();
    return *list;
  }

  void Drop(Entry& entry) {
    entry.removedAt = ++list->changes;
    list->Tidy();
  }

  std::shared_ptr<Handlers> list;
};
