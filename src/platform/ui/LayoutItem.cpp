#include "platform/ui/LayoutItem.h"
#include "platform/core/Change.h"
#include "platform/ui/RectTransform.h"

DESCRIBE(LayoutItem, Component)
    FIELDS(ignored, minSize, preferredSize)
END

void LayoutItem::SetIgnored(bool on) {
    if (Change(ignored, on))
        MarkDirty();
}
void LayoutItem::SetMinSize(Vec2 size) {
    if (Change(minSize, size))
        MarkDirty();
}
void LayoutItem::SetPreferredSize(Vec2 size) {
    if (Change(preferredSize, size))
        MarkDirty();
}

void LayoutItem::MarkDirty() {
    if (auto* rect = dynamic_cast<RectTransform*>(&GetTransform()))
        Layout::MarkDirty(*rect);
}
void LayoutItem::OnFields() { MarkDirty(); }
void LayoutItem::OnEnable() { MarkDirty(); }
void LayoutItem::OnDisable() { MarkDirty(); }
