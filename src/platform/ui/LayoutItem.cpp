#include "platform/ui/LayoutItem.h"
#include "platform/core/Change.h"
#include "platform/ui/Layout.h"

DESCRIBE(LayoutItem, Component)
    FIELDS(ignored, minSize, preferredSize)
END

void LayoutItem::SetIgnored(bool on) {
    if (Change(ignored, on))
        Layout::ContentChanged(*this);
}
void LayoutItem::SetMinSize(Vec2 size) {
    if (Change(minSize, size))
        Layout::ContentChanged(*this);
}
void LayoutItem::SetPreferredSize(Vec2 size) {
    if (Change(preferredSize, size))
        Layout::ContentChanged(*this);
}

void LayoutItem::OnFields() { Layout::ContentChanged(*this); }
void LayoutItem::OnEnable() { Layout::ContentChanged(*this); }
void LayoutItem::OnDisable() { Layout::ContentChanged(*this); }
