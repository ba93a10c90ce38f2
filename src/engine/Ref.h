#pragma once

#include <concepts>
#include <utility>

namespace engine {

// Owns one reference of an engine object and drops it at the end. Objects from the engine's create...
// functions and from `new` come with a reference that the caller must drop: adopt() takes it over. Objects
// from add... and get... functions belong to somebody else: share() adds a reference.
template <class T>
class Ref {
 public:
  Ref() = default;
  static Ref adopt(T* object) { return Ref(object); }
  static Ref share(T* object) {
    if (object) object->grab();
    return Ref(object);
  }

  // A Ref to a derived class converts to one to its base class.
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

  // Hands the reference to the caller, who must drop it.
  T* release() { return std::exchange(object, nullptr); }

 private:
  explicit Ref(T* taken) : object(taken) {}
  T* object = nullptr;
};

// The same as Ref<T>::adopt, without naming the type: adopt(new Row(...)).
template <class T>
Ref<T> adopt(T* object) {
  return Ref<T>::adopt(object);
}

}  // namespace engine
