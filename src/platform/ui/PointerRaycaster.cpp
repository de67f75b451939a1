/*
 * Registers with PointerTracker while enabled and searches the canvas on its own object at the
 * pointer's position. Without an enabled canvas, it adds no hits.
 */
#include "platform/ui/PointerRaycaster.h"
#include "platform/ui/Canvas.h"
#include "platform/ui/CanvasTree.h"
#include "platform/ui/PointerTracker.h"

DESCRIBE(PointerRaycaster, Component)
END

void PointerRaycaster::Find(PointerEvent& event, std::vector<PointerHit>& hits) {
    if (const Canvas* canvas = Get<Canvas>(); canvas && canvas->IsEnabled())
        CanvasTree::Find(*canvas, event.position, hits);
}

void PointerRaycaster::OnEnable() { PointerTracker::Raycasters().push_back(this); }
void PointerRaycaster::OnDisable() { std::erase(PointerTracker::Raycasters(), this); }
