/*
 * Places a marker along its parent through its anchors and switches its fill between white and
 * transparent.
 */
#include "menus/map/CProgressDisplayPoint.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/ui/Image.h"
#include "platform/ui/RectTransform.h"

DESCRIBE(CProgressDisplayPoint, CExtendedBehaviour)
    FIELDS(pointFill)
    ATTRIBUTES(NEEDED(pointFill))
END

void CProgressDisplayPoint::SetPosition(float part) {
    RectTransform& rect = *CachedRectTransform();
    rect.SetAnchorMin({part, 0.5f});
    rect.SetAnchorMax({part, 0.5f});
    // Zero offset puts the pivot exactly on the anchor, whatever was authored.
    rect.SetAnchoredPosition(Vec2{});
}

void CProgressDisplayPoint::SetCleared(bool state) { pointFill->SetColor(state ? Color::white : Color::clear); }
