#pragma once

#include <algorithm>
#include <cstddef>

// Which page of a list is shown. Without anything in it, a list still has its first page.
struct Pager {
  int perPage = 15;
  int current = 0;

  int Last(size_t count) const { return count == 0 ? 0 : static_cast<int>(count - 1) / perPage; }
  size_t First() const { return static_cast<size_t>(current * perPage); }  // The place in the list it begins with.
  bool HasPrevious() const { return current > 0; }
  bool HasNext(size_t count) const { return current < Last(count); }

  // False when there is no such page.
  bool Turn(int pages, size_t count) {
    const int before = current;
    current = std::clamp(current + pages, 0, Last(count));
    return current != before;
  }
  // The list has become shorter.
  void Clamp(size_t count) { current = std::min(current, Last(count)); }
};
