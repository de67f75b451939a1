/*
 * Marks its own rectangle on each change; the layout step climbs from there to the group above,
 * which measures its children again.
 */
#include "platform/ui/LayoutItem.h"
#include "platform/core/Change.h"
#include "platform/ui/Layout.h"

DESCRIBE(LayoutItem, Component)
    FIELDS(ignored, minSize)
END

void LayoutItem::SetIgnored(bool on) {
    if (Change(ignored, on))
        Layout::ContentChanged(*this);
}

void LayoutItem::OnFields() { Layout::ContentChanged(*this); }
void LayoutItem::OnEnable() { Layout::ContentChanged(*this); }
void LayoutItem::OnDisable() { Layout::ContentChanged(*this); }
