/*
 * Raises the events that a clip's time moves across and tells whether any living component would
 * handle them. The range arrives in clip lengths; ClipEvents::Pass cuts it into single passes
 * within 0..1, and an EventPass walks the sorted events through each one, forwards or backwards.
 * An event goes to each living component of the owner's object that has a handler of that name. As
 * handlers can destroy the owner or the clip, both are checked again before the next event,
 * component or pass.
 */
#include "platform/animation/ClipEvents.h"
#include "platform/animation/Clip.h"
#include "platform/core/Log.h"
#include "platform/scene/SceneObject.h"
#include <algorithm>
#include <cmath>

namespace {
// Calls event handlers. They may destroy the owner or the clip, which ends the calls.
class EventPass {
public:
    // The minimum keeps the divisions by length defined for a clip of length 0.
    EventPass(Component& owner, Clip& clip)
        : owner(&owner), clip(&clip), events(clip.Events()), length(std::max(clip.Length(), 1e-6f)) {}

    bool IsAlive() const { return owner && clip; }

    // Both cover one pass of the clip. An event at the end belongs to the pass that ends there.
    void Forwards(float from, float to) {
        // The start counts and the end doesn't: an event at 0.5 is raised by the step from 0.5 to
        // 0.7, not by the one from 0.2 to 0.5 too.
        for (size_t i = 0; IsAlive() && i < events.size(); i++)
            if (float at = events[i].at / length; at >= from && (at < to || to >= 1))
                Call(events[i]);
    }
    void Backwards(float from, float to) {
        for (size_t i = events.size(); IsAlive() && i-- > 0;)
            if (float at = events[i].at / length; at <= from && (at > to || to <= 0))
                Call(events[i]);
    }

private:
    void Call(const ClipEvent& event) {
        const SceneObject& object = owner->GetObject();
        bool hasListener = false;
        for (size_t i = 0; i < object.Components().size(); i++) { // by index, because handlers may add components
            Component* listener = object.Components()[i].get();
            const Handler* handler = listener->IsAlive() ? listener->GetType().FindHandler(event.call) : nullptr;
            if (!handler)
                continue;
            hasListener = true;
            // An exception ends only this handler; the remaining components still get the event.
            try {
                handler->call(listener, event.Given());
            } catch (...) {
                Log::Exception(std::current_exception(), owner.Get());
            }
            if (!IsAlive())
                return;
        }
        if (!hasListener && !event.isWarned) {
            event.isWarned = true;
            Log::Warning(std::string(clip->Name()) + ": no handler for '" + event.call + "'", owner.Get());
        }
    }

    Ref<Component> owner;
    Ref<Clip> clip;
    const std::vector<ClipEvent>& events;
    float length;
};
} // namespace

bool ClipEvents::HasListener(const Component& owner, const Clip& clip) {
    return std::ranges::any_of(clip.Events(), [&](const ClipEvent& event) {
        return std::ranges::any_of(owner.GetObject().Components(), [&](const auto& listener) {
            return listener->IsAlive() && listener->GetType().FindHandler(event.call);
        });
    });
}

void ClipEvents::Pass(Component& owner, Clip& clip, float from, float to, bool loops) {
    if (clip.Events().empty() || from == to)
        return;
    EventPass pass(owner, clip);
    if (!loops) {
        from = Clamp01(from);
        to = Clamp01(to);
        if (from < to)
            pass.Forwards(from, to);
        else if (from > to)
            pass.Backwards(from, to);
    } else if (from < to) {
        // From 0.8 to 2.3 the passes are 0.8 to 1, 0 to 1 and 0 to 0.3.
        for (float loopStart = std::floor(from); pass.IsAlive() && loopStart < to; loopStart++)
            pass.Forwards(std::max(from - loopStart, 0.0f), std::min(to - loopStart, 1.0f));
    } else {
        // From 1.2 to -0.3 the passes are 0.2 to 0, 1 to 0 and 1 to 0.7. A start at exactly 1
        // belongs to the pass that ends there.
        for (float loopStart = std::ceil(from) - 1; pass.IsAlive() && loopStart + 1 > to; loopStart--)
            pass.Backwards(std::min(from - loopStart, 1.0f), std::max(to - loopStart, 0.0f));
    }
}
