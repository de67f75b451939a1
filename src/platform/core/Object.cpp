#include "platform/core/Object.h"
#include "platform/core/Describe.h"
#include <mutex>
#include <typeinfo>
#include <vector>

DESCRIBE(Object)
END

namespace ObjectSlots {
ObjectSlot slots[maxObjects];

void ThrowDestroyedObject() { throw DestroyedObject("A destroyed object was used"); }
} // namespace ObjectSlots

namespace {
std::mutex mutex; // assets may be created on a loading thread
uint32_t lastId = 0;
uint32_t fresh = 1; // slot 0 stays free: empty Refs point to it
std::vector<uint32_t> freePlaces;
} // namespace

Object::Object() {
    std::lock_guard lock(mutex);
    if (freePlaces.empty()) {
        if (fresh == ObjectSlots::maxObjects)
            throw AssertionError("Too many objects exist at the same time");
        place = fresh++;
    } else {
        place = freePlaces.back();
        freePlaces.pop_back();
    }
    id = ++lastId;
    ObjectSlots::slots[place] = {id, this};
}

Object::~Object() {
    std::lock_guard lock(mutex);
    if (ObjectSlots::slots[place].id == id)
        ObjectSlots::slots[place] = {};
    freePlaces.push_back(place);
}

void Object::InvalidateRefs() {
    if (IsAlive())
        ObjectSlots::slots[place] = {};
}

const Type& Object::GetType() const {
    if (!type) {
        type = Type::Of(typeid(*this));
        if (!type)
            throw AssertionError(std::string("Missing DESCRIBE for class ") + typeid(*this).name());
    }
    return *type;
}
