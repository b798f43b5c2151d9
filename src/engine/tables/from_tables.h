#pragma once

#include <utility>

// What is read from tables at the first question and then answers everybody:
//   class CardFactory : public FromTables<CardFactory> { static CardFactory Load(); ... };
template <class T>
class FromTables {
 public:
  static const T& Instance() {
    if (replacement) return *replacement;
    static const T loaded = T::Load();
    return loaded;
  }

  // While one of these lives, other data answers. It must outlast whatever has kept a part of an answer.
  class Replacement {
   public:
    explicit Replacement(const T& data) : outer(std::exchange(replacement, &data)) {}
    explicit Replacement(const T&&) = delete;
    ~Replacement() { replacement = outer; }
    Replacement(const Replacement&) = delete;

   private:
    const T* outer;
  };

 private:
  static inline const T* replacement = nullptr;
};
