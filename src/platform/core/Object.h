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

// All living objects. Each has a slot here, in which a Ref looks it up.
namespace ObjectSlots {
struct ObjectSlot {
    uint32_t id; // 0: this slot is free
    Object* object;
};
constexpr uint32_t maxObjects = 1u << 22;
extern ObjectSlot slots[maxObjects];
} // namespace ObjectSlots

// Base of scene objects, components and assets.
class Object {
    friend const Type& DescribeType(Tag<Object>);

public:
    Object();
    virtual ~Object();
    Object(const Object&) = delete;
    Object& operator=(const Object&) = delete;

    // Rising; never reused while the program runs.
    int Id() const { return static_cast<int>(id); }
    virtual std::string_view Name() const { return name; }
    virtual void SetName(std::string_view newName) { name = newName; }
    const Type& GetType() const;

    // Makes every Ref to this object empty. Called when the object is destroyed.
    void InvalidateRefs();
    bool IsAlive() const { return ObjectSlots::slots[slot].id == id; }

private:
    template <class> friend class Ref;
    friend class SceneCopier;
    uint32_t id;
    uint32_t slot;
    mutable const Type* type = nullptr;
    Object* twin = nullptr; // during a copy of its tree: this object's copy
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

// A reference that becomes empty as soon as its object is destroyed. Use it wherever an object is remembered after a
// call. T may be an interface. Two Refs to the same object stay equal after the object is destroyed.
template <class T> class Ref {
public:
    using element_type = T;

    Ref() = default;
    Ref(std::nullptr_t) {}
    template <class U>
    requires std::is_convertible_v<U*, T*> Ref(U* target) {
        if (!target)
            return;
        const Object* object = ObjectSlots::ObjectOf(target);
        pointer = target;
        id = object->id;
        slot = object->slot;
    }
    template <class U>
    requires(!std::is_same_v<U, T> && std::is_convertible_v<U*, T*>) Ref(const Ref<U>& other)
        : pointer(other.pointer), id(other.id), slot(other.slot) {}

    T* Get() const { return ObjectSlots::slots[slot].id == id && id ? pointer : nullptr; }
    explicit operator bool() const { return Get() != nullptr; }
    T* operator->() const {
        if (T* target = Get())
            return target;
        ObjectSlots::ThrowDestroyedObject();
    }
    T& operator*() const { return *operator->(); }

    // The target as an Object, whatever T is.
    Object* GetObject() const {
        return ObjectSlots::slots[slot].id == id && id ? ObjectSlots::slots[slot].object : nullptr;
    }

    // Whether both refer to the same object, even if it is destroyed.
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
    uint32_t slot = 0;
};

template <class T> struct std::hash<Ref<T>> {
    size_t operator()(const Ref<T>& ref) const noexcept { return ref.Hash(); }
};
