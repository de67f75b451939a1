/*
 * Keeps a sorted list of components and calls their step functions in the frame's animation phase.
 * Each frame runs on a copy without those at rest, so a step may join, leave or wake components
 * meanwhile. A step that answers false puts its component to rest until Wake is called or the
 * count of visibility changes differs.
 */
#include "platform/animation/Animation.h"
#include "platform/animation/VisibilityGroup.h"
#include "platform/core/Change.h"
#include "platform/core/Log.h"
#include "platform/scene/Frame.h"
#include <algorithm>

namespace {
struct Mover {
    int order;
    Ref<Component> component;
    bool (*step)(Component&);
    bool rests = false;
    bool operator<(const Mover& other) const {
        return order != other.order ? order < other.order : component < other.component;
    }
};
std::vector<Mover> movers;
std::vector<Mover> thisFrame; // what comes and goes during the step waits for the next one
size_t moved = 0;             // of them
int visibilityChanges = 0;

// A binary search by order and component: the list must stay sorted, and `step` plays no part, so
// Wake can pass null.
Mover* Find(std::vector<Mover>& all, const Mover& wanted) {
    auto found = std::lower_bound(all.begin(), all.end(), wanted);
    return found != all.end() && found->component == wanted.component ? &*found : nullptr;
}

void Step() {
    const bool wakesAll = Change(visibilityChanges, VisibilityGroup::changes);
    thisFrame.clear();
    for (Mover& mover : movers) {
        mover.rests &= !wakesAll;
        if (!mover.rests)
            thisFrame.push_back(mover);
    }
    for (moved = 0; moved < thisFrame.size();) {
        // A copy, because Wake may insert into the vector during the step and move its elements.
        const Mover mover = thisFrame[moved++];
        Component* component = mover.component.Get();
        if (!component || !component->IsWorking())
            continue;
        try {
            if (mover.step(*component))
                continue;
            // Searched again, since the step may have changed the list or removed its own
            // component.
            if (Mover* own = Find(movers, mover))
                own->rests = true;
        } catch (...) {
            // One failing step doesn't stop the others. It isn't put to rest, and the component is
            // fetched anew because the step may have destroyed it.
            Log::Exception(std::current_exception(), mover.component.Get());
        }
    }
    // Tells Wake that no step is running.
    moved = 0;
    thisFrame.clear();
}

[[maybe_unused]] const bool isHung = [] {
    Frame::Add(Phase::Animation, Step);
    Frame::AddReset([] { movers.clear(); });
    return true;
}();
} // namespace

void Animation::Join(Component& component, bool (*step)(Component&)) {
    Mover mover{component.GetType().order, &component, step};
    movers.insert(std::upper_bound(movers.begin(), movers.end(), mover), mover);
}

// During the step he still moves in this frame if his turn is to come.
void Animation::Wake(Component& component) {
    Mover* mover = Find(movers, {component.GetType().order, &component, nullptr});
    // Outside a step, clearing `rests` is enough: the next frame includes the component.
    if (!mover || !std::exchange(mover->rests, false) || moved == 0)
        return;
    auto place = std::upper_bound(thisFrame.begin(), thisFrame.end(), *mover);
    // With `moved` at 3, place 3 is still to come. Inserting at place 2 would push a component
    // that has had its turn back into the queue.
    if (place - thisFrame.begin() >= static_cast<ptrdiff_t>(moved))
        thisFrame.insert(place, *mover);
}

void Animation::Leave(Component& component) {
    // By its number: a Ref to what is being destroyed reads none.
    std::erase_if(movers, [&](const Mover& mover) { return mover.component == Ref<Component>(&component); });
}
