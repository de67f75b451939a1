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
uint32_t nextSlot = 1; // slot 0 stays free: empty Refs point to it
// Never destroyed: when the program ends, some assets are destroyed later than the variables of this file.
std::vector<uint32_t>& FreeSlots() {
    static auto& slots = *new std::vector<uint32_t>;
    return slots;
}
} // namespace

Object::Object() {
    std::lock_guard lock(mutex);
    std::vector<uint32_t>& freeSlots = FreeSlots();
    if (freeSlots.empty()) {
        if (nextSlot == ObjectSlots::maxObjects)
            throw AssertionError("Too many objects exist at the same time");
        slot = nextSlot++;
    } else {
        slot = freeSlots.back();
        freeSlots.pop_back();
    }
    id = ++lastId;
    ObjectSlots::slots[slot] = {id, this};
}

Object::~Object() {
    std::lock_guard lock(mutex);
    if (ObjectSlots::slots[slot].id == id)
        ObjectSlots::slots[slot] = {};
    FreeSlots().push_back(slot);
}

void Object::InvalidateRefs() {
    if (IsAlive())
        ObjectSlots::slots[slot] = {};
}

const Type& Object::GetType() const {
    if (!type) {
        type = Type::Of(typeid(*this));
        if (!type)
            throw AssertionError(std::string("Missing DESCRIBE for class ") + typeid(*this).name());
    }
    return *type;
}
