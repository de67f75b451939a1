#pragma once
#include "platform/core/Errors.h"
#include <cstdint>
#include <functional>
#include <string>
#include <string_view>
#include <type_traits>

struct Type;
class Object;
template <class T> struct Tag;

// Who is alive. Each object has a place here; a Ref looks it up there.
namespace ObjectSlots {
struct ObjectSlot {
    uint32_t id; // 0: free slots here
    Object* object;
};
constexpr uint32_t maxObjects = 1u << 22;
extern ObjectSlot slots[maxObjects];
} // namespace ObjectSlots

// Base of scene objects, components and loaded assets.
class Object {
    friend const Type& DescribeType(Tag<Object>);

public:
    Object();
    virtual ~Object();
    Object(const Object&) = delete;
    Object& operator=(const Object&) = delete;

    // Rising, never reused in a run.
    int Id() const { return static_cast<int>(id); }
    virtual std::string_view Name() const { return name; }
    virtual void SetName(std::string_view newName) { name = newName; }
    const Type& GetType() const;

    // From now on every Ref to this object reads none. Called by whoever destroys it.
    void InvalidateRefs();
    bool IsAlive() const { return ObjectSlots::slots[place].id == id; }

private:
    template <class> friend class Ref;
    friend class SceneCopier;
    uint32_t id;
    uint32_t place;
    mutable const Type* type = nullptr;
    Object* twin = nullptr; // while a tree is copied: this object's copy
    std::string name;
};

namespace ObjectSlots {
[[noreturn]] void ThrowDestroyedObject();
template <class T> const Object* ObjectOf(const T* interface) {
    if constexpr (std::is_base_of_v<Object, T>)
        return interface;
    else
        return dynamic_cast<const Object*>(interface);
}
} // namespace ObjectSlots

// How anything outside a call remembers an object: it reads as none from the moment its object is destroyed.
// Two Refs to one object stay equal after its end. T may be an interface.
template <class T> class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    template <class U>
    requires std::is_convertible_v<U*, T*> Ref(U* target) {
        if (!target)
            return;
        const Object* object = ObjectSlots::ObjectOf(target);
        pointer = target;
        id = object->id;
        place = object->place;
    }
    template <class U>
    requires(!std::is_same_v<U, T> && std::is_convertible_v<U*, T*>) Ref(const Ref<U>& other)
        : pointer(other.pointer), id(other.id), place(other.place) {}

    T* Get() const { return ObjectSlots::slots[place].id == id && id ? pointer : nullptr; }
    explicit operator bool() const { return Get() != nullptr; }
    T* operator->() const {
        if (T* target = Get())
            return target;
        ObjectSlots::ThrowDestroyedObject();
    }
    T& operator*() const { return *operator->(); }

    // The object as such, whatever T is.
    Object* GetObject() const {
        return ObjectSlots::slots[place].id == id && id ? ObjectSlots::slots[place].object : nullptr;
    }

    // Same object, also after its end.
    template <class U> bool operator==(const Ref<U>& other) const { return id == other.id; }
    template <class U>
    requires std::is_convertible_v<U*, const Object*> || std::is_convertible_v<U*, const T*>
    bool operator==(U* other) const {
        return other ? id != 0 && id == static_cast<uint32_t>(ObjectSlots::ObjectOf(other)->Id()) : !Get();
    }
    bool operator==(std::nullptr_t) const { return !Get(); }
    template <class U> bool operator<(const Ref<U>& other) const { return id < other.id; }
    size_t Hash() const { return id; }

private:
    template <class> friend class Ref;
    T* pointer = nullptr;
    uint32_t id = 0;
    uint32_t place = 0;
};

template <class T> struct std::hash<Ref<T>> {
    size_t operator()(const Ref<T>& ref) const noexcept { return ref.Hash(); }
};
