#pragma once

#include <algorithm>
#include <initializer_list>
#include <stdexcept>
#include <utility>
#include <vector>

// A short table that is read in both directions: every key and every value occurs once. It keeps the order of entry.
// Asking for what is not there, or adding what is, is the caller's mistake and throws.
template <class Key, class Value>
class Map {
 public:
  using Pair = std::pair<Key, Value>;

  Map() = default;
  Map(std::initializer_list<Pair> origin) {
    for (const auto& [key, value] : origin) Add(key, value);
  }

  void Add(const Key& key, const Value& value) {
    if (HasKey(key) || HasValue(value)) throw std::invalid_argument("Map: entered already");
    pairs.emplace_back(key, value);
  }
  void RemoveOnKey(const Key& key) { pairs.erase(Found(FindKey(key))); }
  void RemoveOnValue(const Value& value) { pairs.erase(Found(FindValue(value))); }

  bool HasKey(const Key& key) const { return FindKey(key) != end(); }
  bool HasValue(const Value& value) const { return FindValue(value) != end(); }
  const Value& GetValue(const Key& key) const { return Found(FindKey(key))->second; }
  const Key& GetKey(const Value& value) const { return Found(FindValue(value))->first; }

  auto begin() const { return pairs.begin(); }
  auto end() const { return pairs.end(); }

 private:
  using Place = typename std::vector<Pair>::const_iterator;

  Place FindKey(const Key& key) const {
    return std::find_if(begin(), end(), [&](const Pair& pair) { return pair.first == key; });
  }
  Place FindValue(const Value& value) const {
    return std::find_if(begin(), end(), [&](const Pair& pair) { return pair.second == value; });
  }
  Place Found(Place place) const {
    if (place == end()) throw std::out_of_range("Map: no such entry");
    return place;
  }

  std::vector<Pair> pairs;
};
