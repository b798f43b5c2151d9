/*
 * Small tables on top of std::map: events by key, values by two keys, and a pair that turns itself
 * into a map. Subscribing creates a key's event, while the other lookups leave the table as it is.
 */
#pragma once

#include <map>
#include <string>

#include "engine/base/event.h"

// One event for each key.
template <class Key, class... Args>
class EventDictionary {
 public:
  void Subscribe(const Key& key, Callback<Args...> handler) { events[key].Add(std::move(handler)); }
  void Unsubscribe(const Key& key, const Callback<Args...>& handler) {
    if (const auto found = events.find(key); found != events.end()) found->second.Remove(handler);
  }
  // Raising a key without an event does nothing.
  void Invoke(const Key& key, Args... args) {
    if (const auto found = events.find(key); found != events.end()) found->second.Raise(args...);
  }
  void Clear() { events.clear(); }

 private:
  std::map<Key, Event<Args...>> events;
};

// Written as table[first][second].
template <class First, class Second, class Value>
struct MultiKeyDictionary : std::map<First, std::map<Second, Value>> {
  bool ContainsKey(const First& first, const Second& second) const {
    // Looked up by find, since table[first][second] would add the missing entries.
    const auto inner = this->find(first);
    return inner != this->end() && inner->second.contains(second);
  }
};

struct CommonPair {
  std::string id, value;

  std::map<std::string, std::string> ToDict() const { return {{"id", id}, {"value", value}}; }
};
