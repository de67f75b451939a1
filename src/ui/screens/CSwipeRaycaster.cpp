/*
 * Uses the search for pointer hits to notice the end of a drag. If the dragged object lies below
 * this one and the finger has just been lifted, the page on this object gets OnSwipe with the
 * start and end positions.
 */
#include "ui/screens/CSwipeRaycaster.h"
#include "platform/device/Input.h"
#include "platform/scene/SceneObject.h"
#include "platform/scene/Transform.h"
#include "ui/screens/CVandTabContent.h"

DESCRIBE(CSwipeRaycaster, PointerRaycaster)
END

namespace {
bool IsReleased(int finger) {
    for (int i = 0; i < Input::TouchCount(); i++)
        if (const Touch touch = Input::GetTouch(i); touch.finger == finger)
            return touch.phase == TouchPhase::Ended;
    return false;
}
// Such as after scrolling a list down and up again.
bool HasReturned(const PointerEvent& event) {
    // With a farthest distance of 300, a drag that ends 100 from its start has returned, and one
    // that ends 200 away is a swipe.
    return Distance(event.position, event.pressPosition) < event.farthest / 2;
}
} // namespace

void CSwipeRaycaster::Find(PointerEvent& event, std::vector<PointerHit>& hits) {
    PointerRaycaster::Find(event, hits);
    if (event.isDragging && event.dragged && event.dragged->GetTransform().IsBelow(GetTransform()) &&
        IsReleased(event.finger))
        if (auto* content = Get<CVandTabContent>(); content && !HasReturned(event))
            content->OnSwipe(event.pressPosition, event.position);
    std::erase_if(hits, [this](const PointerHit& hit) { return hit.object == &GetObject(); });
}
