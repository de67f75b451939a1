#include "platform/animation/RunningAnimations.h"
#include "platform/animation/VisibilityGroup.h"
#include "platform/core/Change.h"
#include "platform/core/Log.h"
#include "platform/scene/Frame.h"
#include <algorithm>

namespace {
struct Entry {
    int order;
    Ref<Component> component;
    bool (*step)(Component&);
    bool isIdle = false;
    bool operator<(const Entry& other) const {
        return order != other.order ? order < other.order : component < other.component;
    }
};
std::vector<Entry> entries;
std::vector<Entry> thisFrame; // changes to `entries` during the step take effect in the next frame
size_t processed = 0;         // number of entries of this frame that were stepped
int visibilityChanges = 0;

Entry* Find(std::vector<Entry>& all, const Entry& wanted) {
    auto found = std::lower_bound(all.begin(), all.end(), wanted);
    return found != all.end() && found->component == wanted.component ? &*found : nullptr;
}

void Step() {
    const bool wakesAll = Change(visibilityChanges, VisibilityGroup::changes);
    thisFrame.clear();
    for (Entry& entry : entries) {
        entry.isIdle &= !wakesAll;
        if (!entry.isIdle)
            thisFrame.push_back(entry);
    }
    for (processed = 0; processed < thisFrame.size();) {
        const Entry entry = thisFrame[processed++];
        Component* component = entry.component.Get();
        if (!component || !component->IsWorking())
            continue;
        try {
            if (entry.step(*component))
                continue;
            if (Entry* own = Find(entries, entry))
                own->isIdle = true;
        } catch (...) {
            Log::Exception(std::current_exception(), entry.component.Get());
        }
    }
    processed = 0;
    thisFrame.clear();
}

[[maybe_unused]] const bool isAnimationRegistered = [] {
    Frame::Add(Phase::Animation, Step);
    Frame::AddReset([] { entries.clear(); });
    return true;
}();
} // namespace

void RunningAnimations::Join(Component& component, bool (*step)(Component&)) {
    Entry entry{component.GetType().order, &component, step};
    entries.insert(std::upper_bound(entries.begin(), entries.end(), entry), entry);
}

// A component woken during the step still moves in this frame, unless its turn is over.
void RunningAnimations::Wake(Component& component) {
    Entry* entry = Find(entries, {component.GetType().order, &component, nullptr});
    if (!entry || !std::exchange(entry->isIdle, false) || processed == 0)
        return;
    auto position = std::upper_bound(thisFrame.begin(), thisFrame.end(), *entry);
    if (position - thisFrame.begin() >= static_cast<ptrdiff_t>(processed))
        thisFrame.insert(position, *entry);
}

void RunningAnimations::Leave(Component& component) {
    // Compared by id, because a Ref to a component that is being destroyed returns null.
    std::erase_if(entries, [&](const Entry& entry) { return entry.component == Ref<Component>(&component); });
}
