/*
 * Turns the touches and the wheel movement of a frame into hook calls on interface components.
 * Step keeps one Pointer per finger and leads it through Press, Move and Release. Receivers are
 * found by raycasting for the top object and then climbing its parents. Presses and drags end
 * through EndPress and EndDrag, whether the finger was lifted, the touch was cancelled or the
 * receiver went away; only Reset drops them silently. Two records outside the pointers, lastTap
 * and slowTaps, carry the history of taps from one touch to the next.
 */
#include "platform/ui/PointerTracker.h"
#include "platform/device/Input.h"
#include "platform/device/Screen.h"
#include "platform/scene/Time.h"
#include "platform/ui/Canvas.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/PointerInput.h"
#include "platform/ui/PointerRaycaster.h"
#include "platform/ui/RectTransform.h"
#include "platform/ui/WheelReceiver.h"
#include <limits>

// Entries stay after the finger is lifted and are reused when it returns; isDown tells whether one
// is in use. Only Reset removes them.
std::vector<PointerTracker::Pointer> PointerTracker::pointers;

namespace {
struct HookEntry {
    uint32_t bit;
    void (Component::*call)(PointerEvent&);
};
// EntryOf uses the numeric value of a PointerHook as index, so the rows must stay in the order of
// that enumeration.
constexpr HookEntry hooks[] = {
    {Hook::PointerDown, &Component::OnPointerDown},
    {Hook::PointerUp, &Component::OnPointerUp},
    {Hook::Click, &Component::OnClick},
    {Hook::PotentialDrag, &Component::OnPotentialDrag},
    {Hook::BeginDrag, &Component::OnBeginDrag},
    {Hook::Drag, &Component::OnDrag},
    {Hook::EndDrag, &Component::OnEndDrag},
};
const HookEntry& EntryOf(PointerHook hook) { return hooks[static_cast<size_t>(hook)]; }

// The series of quick taps that ContinuesTaps checks. A null receiver means that there is none.
struct {
    const SceneObject* receiver = nullptr; // only compared, never dereferenced: it may be destroyed
    Vec2 position;
    double click = 0, end = 0; // real time of the last accepted click, and of the last release at this position
} lastTap;

constexpr float slowTapPause = 0.9f;
// Counts presses, whether or not anything received them. The initial end lies one pause before
// time 0, so that even a press at 0 begins a new series and StartOfTaps is infinite before the
// first press.
struct {
    Vec2 position;                         // of the last press
    double start = 0, end = -slowTapPause; // real time of the first and the last press
} slowTaps;
} // namespace

// A local static is constructed at the first call, so the list exists even for a caller that runs
// during static initialization.
std::vector<PointerRaycaster*>& PointerTracker::Raycasters() {
    static std::vector<PointerRaycaster*> all;
    return all;
}

// The climb ends at the first transform that isn't a RectTransform, so objects above the interface
// never receive a hook. A null start gives null.
SceneObject* PointerTracker::ReceiverOf(SceneObject* from, PointerHook hook) {
    for (Transform* transform = from ? &from->GetTransform() : nullptr; RectTransform::Of(transform);
         transform = transform->Parent())
        for (auto& component : transform->GetObject().Components())
            if (component->IsWorking() && component->GetType().Has(EntryOf(hook).bit))
                return &transform->GetObject();
    return nullptr;
}

SceneObject* PointerTracker::ReceiverAt(Vec2 position, const SceneObject* ignored) {
    // A temporary event, so that the query leaves the events of the real pointers alone.
    PointerEvent event;
    event.position = event.pressPosition = position;
    return ReceiverOf(TopUnder(event, ignored), PointerHook::Click);
}

void PointerTracker::Notify(SceneObject& receiver, PointerHook hook, PointerEvent& event, bool includesInactive) {
    // By index, because a hook may add components to its own object.
    for (size_t i = 0; i < receiver.Components().size(); i++) {
        // The activity is checked right before each call: a component that an earlier hook has
        // disabled is skipped, unless inactive ones are included. All of them share one event, so
        // each sees what the previous one changed in it.
        Component& component = *receiver.Components()[i];
        if (!component.GetType().Has(EntryOf(hook).bit) || !(includesInactive || component.IsWorking()))
            continue;
        try {
            (component.*EntryOf(hook).call)(event);
        } catch (...) {
            // An exception ends only this component's hook; the others are still notified, and the
            // caller can finish its bookkeeping.
            Log::Exception(std::current_exception(), &component);
        }
    }
}

// Starts at the parent, so that a component can hand on an event it has received itself without
// getting it again.
void PassUp(Component& from, PointerHook hook, PointerEvent& event) {
    Transform* parent = from.GetTransform().Parent();
    if (SceneObject* receiver = parent ? PointerTracker::ReceiverOf(&parent->GetObject(), hook) : nullptr)
        PointerTracker::Notify(*receiver, hook, event);
}

void PointerTracker::Step() {
    // Without a current PointerInput, held fingers are let go at once. They stay ignored until
    // they touch down anew, because Follow skips a pointer that isn't down.
    if (!PointerInput::Current())
        return CancelAll();
    for (int i = 0; i < Input::TouchCount(); i++) {
        Touch touch = Input::GetTouch(i);
        auto known = std::ranges::find(pointers, touch.finger, [](const Pointer& one) { return one.event.finger; });
        if (known == pointers.end()) {
            known = pointers.insert(known, Pointer());
            known->event.finger = touch.finger;
        }
        Follow(*known, touch);
    }
    // After the touches, so that a finger that came down in this frame already blocks the wheel.
    if (const MouseWheel wheel = Input::GetWheel(); wheel.notches != 0)
        Follow(wheel);
}

// The wheel doesn't move what a finger holds.
void PointerTracker::Follow(const MouseWheel& wheel) {
    constexpr float notch = 0.1f; // of the screen height
    if (std::ranges::any_of(pointers, &Pointer::isDown))
        return;
    PointerEvent event;
    event.position = event.pressPosition = wheel.position;
    // Converts notches to pixels: 2 notches on a screen 1080 pixels high give 2 * 0.1 * 1080 =
    // 216.
    event.delta.y = wheel.notches * notch * static_cast<float>(Screen::Current().height);
    SceneObject* top = TopUnder(event);
    // A receiver that returns false passes the wheel on. A ScrollView at its end does so, and a
    // list around it scrolls instead.
    for (Transform* transform = top ? &top->GetTransform() : nullptr; RectTransform::Of(transform);
         transform = transform->Parent())
        for (auto& component : transform->GetObject().Components())
            if (auto* receiver = dynamic_cast<WheelReceiver*>(component.get());
                receiver && component->IsWorking() && receiver->TakeWheel(event))
                return;
}

void PointerTracker::Follow(Pointer& pointer, const Touch& touch) {
    if (touch.phase == TouchPhase::Began) {
        // Closes a press or drag that is still open if the finger begins again without having
        // ended. This must precede the new event, because the hooks get the old one.
        Cancel(pointer);
        int finger = pointer.event.finger;
        pointer.event = PointerEvent();
        pointer.event.finger = finger;
        pointer.event.position = pointer.event.pressPosition = touch.position;
        pointer.isDown = true;
        pointer.pressTime = Time::ForegroundSinceStart();
        // Before Press, so that a hook that asks StartOfTaps finds this tap included.
        CountTap(pointer);
        return Press(pointer, TopUnder(pointer.event));
    }
    if (!pointer.isDown) // cancelled earlier
        return;
    // Must be computed before the position is overwritten.
    pointer.event.delta = touch.position - pointer.event.position;
    pointer.event.position = touch.position;
    pointer.event.farthest = std::max(pointer.event.farthest, Distance(touch.position, pointer.event.pressPosition));
    if (touch.phase == TouchPhase::Cancelled)
        return Cancel(pointer);
    // Before the release, so that the last bit of movement still reaches the dragged object.
    Move(pointer);
    SceneObject* top = TopUnder(pointer.event);
    if (touch.phase == TouchPhase::Ended)
        Release(pointer, top);
}

SceneObject* PointerTracker::TopUnder(PointerEvent& event, const SceneObject* ignored) {
    // Shared by all calls to save allocations. A raycaster must not get back here from Find, since
    // that would clear the hits collected so far.
    static std::vector<PointerHit> hits;
    hits.clear();
    for (size_t i = 0; i < Raycasters().size(); i++)
        if (PointerRaycaster* raycaster = Raycasters()[i]; raycaster->IsWorking())
            raycaster->Find(event, hits);
    if (ignored)
        std::erase_if(hits, [ignored](const PointerHit& hit) { return hit.object == ignored; });
    // With equal draw orders, the hit that was found first wins.
    auto top = std::ranges::max_element(hits, {}, &PointerHit::drawOrder);
    return top != hits.end() ? top->object : nullptr;
}

void PointerTracker::Press(Pointer& pointer, SceneObject* top) {
    PointerEvent& event = pointer.event;
    SceneObject* presser = ReceiverOf(top, PointerHook::Down);
    // An object that only handles clicks must be remembered as presser too, or Release would have
    // nothing to compare with.
    if (!presser)
        presser = ReceiverOf(top, PointerHook::Click);
    SceneObject* dragger = ReceiverOf(top, PointerHook::Drag);
    event.pressed = pointer.presser = presser;
    // Decided at the start and kept: a group that allows presses only later doesn't turn this
    // touch into a click.
    pointer.canClick = presser && CanvasGroup::AllowsPress(presser->GetTransform());
    event.dragged = pointer.dragger = dragger;
    if (presser)
        Notify(*presser, PointerHook::Down, event);
    if (dragger)
        Notify(*dragger, PointerHook::PotentialDrag, event);
    if (!event.pressed) // OnPotentialDrag has refused the press
        EndPress(pointer);
}

// Measures the present distance, not the farthest. With a threshold of 10, a finger that went 30
// away and came back to 3 doesn't exceed it. Without a PointerInput, any distance does.
static bool ExceedsDragThreshold(const PointerEvent& event) {
    const PointerInput* input = PointerInput::Current();
    return !input || Distance(event.position, event.pressPosition) >= input->DragThreshold();
}

void PointerTracker::PressWithHeldFinger(SceneObject& receiver) {
    for (Pointer& pointer : pointers) {
        const bool isOwn = pointer.presser == &receiver;
        // A finger is free if it drags nothing and either presses nothing or has already moved too
        // far from where it pressed.
        const bool isFree = !pointer.dragger && (!pointer.presser || ExceedsDragThreshold(pointer.event));
        if (!pointer.isDown || !(isFree || isOwn))
            continue;
        SceneObject* top = TopUnder(pointer.event);
        if (ReceiverOf(top, PointerHook::Down) != &receiver)
            continue;
        // If the receiver already has this press, it isn't ended; Press just repeats it, which
        // also decides canClick anew.
        if (!isOwn)
            EndPress(pointer);
        Press(pointer, top);
    }
}

void PointerTracker::Move(Pointer& pointer) {
    PointerEvent& event = pointer.event;
    if (!event.dragged || event.delta == Vec2{})
        return;
    if (!event.isDragging) {
        // With a threshold of 10, a finger 6 away does nothing yet; at 12 it sends OnBeginDrag and
        // OnDrag in the same step. Without usesThreshold, the first movement is enough.
        if (event.usesThreshold && !ExceedsDragThreshold(event))
            return;
        event.isDragging = true;
        Notify(*event.dragged, PointerHook::BeginDrag, event);
    }
    // Once another object is dragged, the pressed one loses its press and can't be clicked. An
    // object that is both keeps it.
    if (event.pressed && !(event.pressed == event.dragged))
        EndPress(pointer);
    // Checked again, because the hooks above can end the drag.
    if (event.dragged)
        Notify(*event.dragged, PointerHook::Drag, event);
}

void PointerTracker::CountTap(const Pointer& pointer) {
    const PointerInput* input = PointerInput::Current();
    const float thumbWidth = input ? 2 * input->DragThreshold() : 0;
    // Presses at 10.0, 10.8 and 11.5 at one place keep the start at 10.0, since each pause is
    // below 0.9. A longer pause or a distance of two drag thresholds starts anew.
    if (pointer.pressTime >= slowTaps.end + slowTapPause ||
        Distance(pointer.event.pressPosition, slowTaps.position) >= thumbWidth)
        slowTaps.start = pointer.pressTime;
    slowTaps.position = pointer.event.pressPosition;
    slowTaps.end = pointer.pressTime;
}

double PointerTracker::StartOfTaps() {
    const bool isOver = Time::ForegroundSinceStart() >= slowTaps.end + slowTapPause;
    return isOver ? std::numeric_limits<double>::infinity() : slowTaps.start;
}

// Several fast taps at one position are meant for the object that received the first one, or was visible behind an
// invisible blocker, not for one that has replaced it since.
bool PointerTracker::ContinuesTaps(const Pointer& pointer) {
    const PointerInput* input = PointerInput::Current();
    // After a click at 5.0, a tap pressed at 5.3 belongs to the series. If it is released at 5.35,
    // the next one must be pressed before 5.75, and none counts from 6.0 on, unless another click
    // is accepted.
    if (!input || !lastTap.receiver ||
        pointer.pressTime >= std::min(lastTap.end + tapSeriesPause, lastTap.click + tapSeriesLimit) ||
        Distance(pointer.event.pressPosition, lastTap.position) >= input->DragThreshold())
        return false;
    lastTap.end = Time::ForegroundSinceStart();
    // True only if something else is there now; another tap on the same receiver is an ordinary
    // click.
    return ReceiverAt(lastTap.position) != lastTap.receiver;
}

void PointerTracker::AcceptNextTap() { lastTap = {}; }

void PointerTracker::Release(Pointer& pointer, SceneObject* top) {
    SceneObject* over = ReceiverOf(top, PointerHook::Click);
    if (over != pointer.presser && !ExceedsDragThreshold(pointer.event)) // released slightly beside it: still a click
        over = ReceiverAt(pointer.event.pressPosition);
    // Must be evaluated before EndPress, which clears the presser.
    bool isClick = over && over == pointer.presser && pointer.canClick;
    Ref<SceneObject> presser = pointer.event.pressed;
    EndPress(pointer);
    // Called even if nothing is clicked, because it also prolongs the series.
    const bool tapsOn = ContinuesTaps(pointer);
    if (isClick && presser && (!tapsOn || lastTap.receiver == presser.Get())) {
        const double now = Time::ForegroundSinceStart();
        // Stored before OnClick, so that a handler that calls AcceptNextTap has the last word.
        lastTap = {presser.Get(), pointer.event.pressPosition, now, now};
        Notify(*presser, PointerHook::Click, pointer.event);
        if (pointer.event.isBlocked)
            if (const SceneObject* behind = ReceiverAt(lastTap.position, lastTap.receiver))
                lastTap.receiver = behind;
    }
    EndDrag(pointer);
    pointer.isDown = false;
}

void PointerTracker::EndPress(Pointer& pointer) {
    // Cleared before the hook runs: if OnPointerUp disables its own object, ReleaseFrom finds no
    // presser and doesn't notify it twice. Inactive components are included, since this may run
    // while the object is being disabled.
    SceneObject* presser = std::exchange(pointer.presser, nullptr);
    if (presser)
        Notify(*presser, PointerHook::Up, pointer.event, true);
    pointer.event.pressed = nullptr;
}

void PointerTracker::EndDrag(Pointer& pointer) {
    SceneObject* dragger = std::exchange(pointer.dragger, nullptr);
    // A dragger that got only OnPotentialDrag hears nothing of the end.
    if (dragger && pointer.event.isDragging)
        Notify(*dragger, PointerHook::EndDrag, pointer.event, true);
    pointer.event.isDragging = false;
    pointer.event.dragged = nullptr;
}

void PointerTracker::Cancel(Pointer& pointer) {
    EndPress(pointer);
    EndDrag(pointer);
    pointer.isDown = false;
}

void PointerTracker::CancelAll() {
    for (Pointer& pointer : pointers)
        Cancel(pointer);
}

// Includes fingers that have been lifted since. -1 if there are no pointers.
double PointerTracker::LastPressTime() {
    double last = -1;
    for (const Pointer& pointer : pointers)
        last = std::max(last, pointer.pressTime);
    return last;
}

void PointerTracker::Reset() {
    pointers.clear();
    lastTap = {};
    slowTaps = {};
}

bool PointerTracker::IsLost(const SceneObject& receiver, PointerHook hook) {
    if (!receiver.IsActiveInTree())
        return true;
    // A disabled canvas anywhere above counts as well, although the receiver itself is still
    // active.
    for (const Transform* transform = &receiver.GetTransform(); transform; transform = transform->Parent())
        if (auto* canvas = transform->GetObject().Get<Canvas>(); canvas && !canvas->IsEnabled())
            return true;
    for (auto& component : receiver.Components())
        if (component->IsWorking() && component->GetType().Has(EntryOf(hook).bit))
            return false;
    return true;
}

// The pointer stays down without a receiver, so PressWithHeldFinger can give the finger to another
// one.
void PointerTracker::ReleaseFrom(const SceneObject& object) {
    for (Pointer& pointer : pointers) {
        if (pointer.presser == &object)
            EndPress(pointer);
        if (pointer.dragger == &object)
            EndDrag(pointer);
    }
}

void PointerTracker::ReleaseLost() {
    for (Pointer& pointer : pointers) {
        // Both hooks must be lost, because Press may have chosen the object for either.
        if (pointer.presser && IsLost(*pointer.presser, PointerHook::Down) &&
            IsLost(*pointer.presser, PointerHook::Click))
            EndPress(pointer);
        if (pointer.dragger && IsLost(*pointer.dragger, PointerHook::Drag))
            EndDrag(pointer);
    }
}
