/*
 * Stands in PointerTracker's list while enabled, and answers Find with what the canvas beside it
 * has at the event's position.
 */
#include "platform/interface/PointerRaycaster.h"
#include "platform/interface/Canvas.h"
#include "platform/interface/CanvasTree.h"
#include "platform/interface/PointerTracker.h"

DESCRIBE(PointerRaycaster, Component)
END

void PointerRaycaster::Find(PointerEvent& event, std::vector<PointerHit>& hits) {
    // Without an enabled canvas, hits stays as it was.
    if (const Canvas* canvas = Get<Canvas>(); canvas && canvas->IsEnabled())
        CanvasTree::Find(*canvas, event.position, *this, hits);
}

void PointerRaycaster::OnEnable() { PointerTracker::Raycasters().push_back(this); }
void PointerRaycaster::OnDisable() { std::erase(PointerTracker::Raycasters(), this); }
