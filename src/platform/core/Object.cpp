#include "platform/core/Object.h"
#include "platform/core/Describe.h"
#include <mutex>
#include <typeinfo>
#include <vector>

DESCRIBE(Object)
END

namespace Lives {
Life lives[most];

void RaiseNoObject() { throw NoObject("Something was asked of an object that is gone"); }
} // namespace Lives

namespace {
std::mutex mutex; // assets may be made on a loading thread
uint32_t lastId = 0;
uint32_t fresh = 1; // place 0 stays empty: an empty Ref points there
std::vector<uint32_t> freePlaces;
} // namespace

Object::Object() {
    std::lock_guard lock(mutex);
    if (freePlaces.empty()) {
        if (fresh == Lives::most)
            throw BrokenPromise("Too many objects live at once");
        place = fresh++;
    } else {
        place = freePlaces.back();
        freePlaces.pop_back();
    }
    id = ++lastId;
    Lives::lives[place] = {id, this};
}

Object::~Object() {
    std::lock_guard lock(mutex);
    if (Lives::lives[place].id == id)
        Lives::lives[place] = {};
    freePlaces.push_back(place);
}

void Object::EndLife() {
    if (IsAlive())
        Lives::lives[place] = {};
}

const Type& Object::GetType() const {
    if (!type) {
        type = Type::Of(typeid(*this));
        if (!type)
            throw BrokenPromise(std::string("A class without a description: ") + typeid(*this).name());
    }
    return *type;
}
