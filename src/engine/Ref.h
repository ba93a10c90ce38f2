#pragma once

#include <concepts>
#include <utility>

namespace engine {

// Owns one reference of an engine object and drops it at the end.
// Objects from the engine's create... functions and from `new` come with a reference of ours: adopt() takes
// it over. Objects from add... and get... functions belong to somebody else: share() takes a reference of our
// own.
template <class T>
class Ref {
 public:
  Ref() = default;
  static Ref adopt(T* object) { return Ref(object); }
  static Ref share(T* object) {
    if (object) object->grab();
    return Ref(object);
  }

  // A reference to an object is one to its base class as well.
  template <class Derived>
  requires std::convertible_to<Derived*, T*> Ref(Ref<Derived> other) : object(other.release()) {}

  Ref(const Ref& other) : Ref(share(other.object)) {}
  Ref(Ref&& other) noexcept : object(std::exchange(other.object, nullptr)) {}
  Ref& operator=(Ref other) noexcept {
    std::swap(object, other.object);
    return *this;
  }
  ~Ref() {
    if (object) object->drop();
  }

  T* get() const { return object; }
  T* operator->() const { return object; }
  T& operator*() const { return *object; }
  explicit operator bool() const { return object != nullptr; }

  // Hands our reference to the caller, who drops it.
  T* release() { return std::exchange(object, nullptr); }

 private:
  explicit Ref(T* taken) : object(taken) {}
  T* object = nullptr;
};

// For an object that has just been made: adopt(new Row(...)).
template <class T>
Ref<T> adopt(T* object) {
  return Ref<T>::adopt(object);
}

}  // namespace engine
