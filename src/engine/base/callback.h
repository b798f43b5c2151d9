#pragma once

#include <memory>
#include <tuple>
#include <type_traits>
#include <utility>

#include "engine/base/ref.h"

// A member function bound to its object: see Bind.
template <class T, class Method, class... Bound>
struct BoundMember {
  Ref<T> object;
  Method method;
  std::tuple<Bound...> bound;

  friend bool operator==(const BoundMember&, const BoundMember&) = default;
};

// An operation of an object as a callback. It does nothing once the object is gone, and two are equal when they call
// the same operation of the same object. Values given here come before those of the call; an operation may leave out
// the last values of the call.
template <class T, class Class, class Result, class... Params, class... Bound>
auto Bind(T& object, Result (Class::*method)(Params...), Bound... bound) {
  return BoundMember<T, Result (Class::*)(Params...), Bound...>{object, method, {std::move(bound)...}};
}
template <class T, class Class, class Result, class... Params, class... Bound>
auto Bind(T& object, Result (Class::*method)(Params...) const, Bound... bound) {
  return BoundMember<T, Result (Class::*)(Params...) const, Bound...>{object, method, {std::move(bound)...}};
}

// Something to call later. May be empty: calling it then does nothing.
template <class... Args>
class Callback {
 public:
  Callback() = default;
  Callback(std::nullptr_t) {}

  template <class T, class Method, class... Bound>
  Callback(BoundMember<T, Method, Bound...> member)
      : target(std::make_shared<Member<T, Method, Bound...>>(std::move(member))) {}

  template <class F>
  requires(!std::is_same_v<std::decay_t<F>, Callback> && std::is_invocable_v<std::decay_t<F>&, Args...>)
      Callback(F function)
      : target(std::make_shared<Function<F>>(std::move(function))) {}

  void operator()(Args... args) const {
    // The call may replace or drop this callback.
    if (const auto kept = target) kept->Call(args...);
  }

  explicit operator bool() const { return target && target->IsAlive(); }
  friend bool operator==(const Callback& a, const Callback& b) {
    return a.target == b.target || (a.target && b.target && a.target->Equals(*b.target));
  }

 private:
  template <class... Others>
  friend class Event;

  struct Target {
    virtual ~Target() = default;
    virtual void Call(Args... args) = 0;
    virtual bool IsAlive() const { return true; }
    virtual bool Equals(const Target&) const { return false; }
  };

  template <class F>
  struct Function final : Target {
    explicit Function(F f) : function(std::move(f)) {}
    void Call(Args... args) override { function(args...); }
    F function;
  };

  template <class T, class Method, class... Bound>
  struct Member final : Target {
    explicit Member(BoundMember<T, Method, Bound...> m) : member(std::move(m)) {}

    void Call(Args... args) override {
      T* object = member.object.Get();
      if (!object) return;
      CallWith(*object, std::tuple_cat(member.bound, std::tuple<Args...>(args...)),
               std::make_index_sequence<ParameterCount(static_cast<Method>(nullptr))>());
    }
    bool IsAlive() const override { return static_cast<bool>(member.object); }
    bool Equals(const Target& other) const override {
      const auto* same = dynamic_cast<const Member*>(&other);
      return same && same->member == member;
    }

    template <class C, class R, class... P>
    static constexpr size_t ParameterCount(R (C::*)(P...)) {
      return sizeof...(P);
    }
    template <class C, class R, class... P>
    static constexpr size_t ParameterCount(R (C::*)(P...) const) {
      return sizeof...(P);
    }
    template <class All, size_t... I>
    void CallWith(T& object, [[maybe_unused]] All all, std::index_sequence<I...>) {
      (object.*member.method)(std::get<I>(all)...);
    }

    BoundMember<T, Method, Bound...> member;
  };

  std::shared_ptr<Target> target;
};
