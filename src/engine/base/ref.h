#pragma once

#include <type_traits>
#include <utility>

// Something that others may remember by a Ref.
class Referable {
 public:
  Referable() = default;
  Referable(const Referable&) = delete;
  Referable& operator=(const Referable&) = delete;

 protected:
  ~Referable() {
    if (!anchor) return;
    anchor->alive = false;
    Release(anchor);
  }

  // Every Ref reads as empty, also one that is taken later.
  void Vanish() {
    if (!anchor) anchor = new Anchor;
    anchor->alive = false;
  }

 private:
  template <class T>
  friend class Ref;

  struct Anchor {
    int holders = 1;
    bool alive = true;
  };

  static void Release(Anchor* anchor) {
    if (anchor && --anchor->holders == 0) delete anchor;
  }

  Anchor* Hold() {
    if (!anchor) anchor = new Anchor;
    ++anchor->holders;
    return anchor;
  }

  Anchor* anchor = nullptr;
};

// Ends the program: whoever uses a Ref asks first. The use's own name tells the type.
[[noreturn]] void FailForEmptyRef(const char* use, bool wasFilled);

// Remembers an object that may be destroyed meanwhile: it then reads as empty at once.
template <class T>
class Ref {
 public:
  Ref() = default;
  Ref(std::nullptr_t) {}
  Ref(T& target) : object(&target), anchor(Base(target).Hold()) {}
  Ref(T* target) {
    if (target) *this = Ref(*target);
  }
  Ref(const Ref& other) : object(other.object), anchor(other.anchor) {
    if (anchor) ++anchor->holders;
  }
  template <class Derived>
  requires(!std::is_same_v<Derived, T> && std::is_convertible_v<Derived*, T*>) Ref(const Ref<Derived>& other)
      : Ref(static_cast<T*>(other.Get())) {}
  Ref(Ref&& other) noexcept
      : object(std::exchange(other.object, nullptr)), anchor(std::exchange(other.anchor, nullptr)) {}
  Ref& operator=(Ref other) noexcept {
    std::swap(object, other.object);
    std::swap(anchor, other.anchor);
    return *this;
  }
  ~Ref() { Referable::Release(anchor); }

  T* Get() const { return anchor && anchor->alive ? object : nullptr; }
  explicit operator bool() const { return Get() != nullptr; }
  T& operator*() const { return *operator->(); }
  T* operator->() const {
    T* target = Get();
    if (!target) FailForEmptyRef(__PRETTY_FUNCTION__, anchor != nullptr);
    return target;
  }

  friend bool operator==(const Ref& a, const Ref& b) { return a.Get() == b.Get(); }
  friend bool operator==(const Ref& a, const T* b) { return a.Get() == b; }

 private:
  static Referable& Base(T& target) { return const_cast<std::remove_const_t<T>&>(target); }

  T* object = nullptr;
  Referable::Anchor* anchor = nullptr;
};
