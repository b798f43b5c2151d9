#pragma once

#include <cstdint>
#include <memory>
#include <vector>

#include "engine/base/callback.h"

// How many handlers all events hold together. A figure that keeps rising shows a leak.
inline size_t subscriptionCount = 0;

// A list of handlers, called at once and in the order in which they were added. Raising works on the handlers of that
// moment: one that adds or removes handlers changes only the next raise. Handlers of dead objects are dropped.
template <class... Args>
class Event {
 public:
  using Handler = Callback<Args...>;

  void Add(Handler handler) { AddEntry(std::move(handler), false); }

  // Runs at the next raise only.
  void AddOnce(Handler handler) { AddEntry(std::move(handler), true); }

  // The same handler may have been added twice: this takes the last one away.
  void Remove(const Handler& handler) {
    if (!list) return;
    for (size_t i = list->entries.size(); i-- > 0;) {
      Entry& entry = list->entries[i];
      if (entry.IsRemoved() || !(entry.handler == handler)) continue;
      list->Remove(entry);
      return list->Tidy();
    }
  }

  void Clear() {
    if (!list) return;
    for (Entry& entry : list->entries) list->Remove(entry);
    list->Tidy();
  }

  void Raise(Args... args) {
    if (!list || list->entries.empty()) return;
    const std::shared_ptr<List> kept = list;  // A handler may destroy the owner of this event.
    const uint64_t removalsBefore = kept->removals;
    const size_t count = kept->entries.size();
    ++kept->raising;
    for (size_t i = 0; i < count; ++i) {
      Entry& entry = kept->entries[i];
      if (entry.removal <= removalsBefore) continue;
      if (entry.once && entry.IsRemoved()) continue;  // It has run inside of another handler.
      auto* target = entry.handler.target.get();
      const bool isAlive = target && target->IsAlive();
      if (entry.once || !isAlive) kept->Remove(entry);
      if (isAlive) target->Call(args...);
    }
    --kept->raising;
    kept->Tidy();
  }

  bool IsEmpty() const {
    if (!list) return true;
    for (const Entry& entry : list->entries) {
      if (!entry.IsRemoved() && entry.handler) return false;
    }
    return true;
  }

 private:
  struct Entry {
    static constexpr uint64_t Never = ~uint64_t{0};

    Handler handler;
    bool once = false;
    uint64_t removal = Never;  // Which one of the list's removals took it away.

    bool IsRemoved() const { return removal != Never; }
  };

  struct List {
    std::vector<Entry> entries;
    uint64_t removals = 0;
    uint64_t tidied = 0;
    int raising = 0;

    ~List() { subscriptionCount -= entries.size(); }

    void Remove(Entry& entry) {
      if (!entry.IsRemoved()) entry.removal = ++removals;
    }

    // Entries must stay in place while a raise walks over them.
    void Tidy() {
      if (raising > 0 || removals == tidied) return;
      subscriptionCount -= std::erase_if(entries, [](const Entry& entry) { return entry.IsRemoved(); });
      tidied = removals;
    }

    // An event that is hardly ever raised would keep them for ever.
    void DropDead() {
      if (raising == 0) subscriptionCount -= std::erase_if(entries, [](const Entry& entry) { return !entry.handler; });
    }
  };

  void AddEntry(Handler handler, bool once) {
    if (!list) list = std::make_shared<List>();
    if (list->entries.size() == list->entries.capacity()) list->DropDead();
    list->entries.push_back({std::move(handler), once});
    ++subscriptionCount;
  }

  std::shared_ptr<List> list;
};
