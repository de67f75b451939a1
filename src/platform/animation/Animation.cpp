#include "platform/animation/Animation.h"
#include "platform/core/Log.h"
#include "platform/scene/Frame.h"
#include <algorithm>

namespace {
struct Mover {
    int order;
    Ref<Component> component;
    void (*step)(Component&);
    bool operator<(const Mover& other) const {
        return order != other.order ? order < other.order : component < other.component;
    }
};
std::vector<Mover> movers;
std::vector<Mover> thisFrame; // what comes and goes during the step waits for the next one

void Step() {
    thisFrame = movers;
    for (Mover& mover : thisFrame) {
        Component* component = mover.component.Get();
        if (!component || !component->IsWorking())
            continue;
        try {
            mover.step(*component);
        } catch (...) {
            Log::Exception(std::current_exception(), mover.component.Get());
        }
    }
}

[[maybe_unused]] const bool isHung = [] {
    Frame::Add(Phase::Animation, Step);
    Frame::AddReset([] { movers.clear(); });
    return true;
}();
} // namespace

void Animation::Join(Component& component, void (*step)(Component&)) {
    Mover mover{component.GetType().order, &component, step};
    movers.insert(std::upper_bound(movers.begin(), movers.end(), mover), mover);
}

void Animation::Leave(Component& component) {
    // By its number: a Ref to what is being destroyed reads none.
    std::erase_if(movers, [&](const Mover& mover) { return mover.component == Ref<Component>(&component); });
}
