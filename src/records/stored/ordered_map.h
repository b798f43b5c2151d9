#pragma once

#include <algorithm>
#include <initializer_list>
#include <utility>
#include <vector>

// A map that keeps its entries in the order in which they came. For some hundred entries: it searches them.
template <class Key, class Value>
class OrderedMap {
 public:
  using Entry = std::pair<Key, Value>;

  OrderedMap() = default;
  OrderedMap(std::initializer_list<Entry> list) : entries(list) {}

  // None when there is no such entry. Good until the map is changed.
  Value* Find(const Key& key) {
    const auto found = std::ranges::find(entries, key, &Entry::first);
    return found == entries.end() ? nullptr : &found->second;
  }
  const Value* Find(const Key& key) const { return const_cast<OrderedMap*>(this)->Find(key); }
  bool Has(const Key& key) const { return Find(key) != nullptr; }

  // Adds an empty entry when there is none.
  Value& operator[](const Key& key) {
    if (Value* value = Find(key)) return *value;
    return entries.emplace_back(key, Value{}).second;
  }
  void Erase(const Key& key) {
    std::erase_if(entries, [&](const Entry& entry) { return entry.first == key; });
  }
  void Clear() { entries.clear(); }

  auto begin() { return entries.begin(); }
  auto end() { return entries.end(); }
  auto begin() const { return entries.begin(); }
  auto end() const { return entries.end(); }
  size_t size() const { return entries.size(); }
  bool empty() const { return entries.empty(); }

 private:
  std::vector<Entry> entries;
};
