#include "platform/ui/LayoutGroup.h"
#include "platform/core/Change.h"
#include "platform/ui/Layout.h"
#include "platform/ui/LayoutItem.h"

DESCRIBE(Margins)
    FIELDS(left, right, top, bottom)
END

DESCRIBE(LayoutGroup, Component)
    FIELDS(padding, spacing, alignment)
END

void LayoutGroup::SetPadding(const Margins& newPadding) {
    if (Change(padding, newPadding))
        MarkDirty();
}
void LayoutGroup::SetSpacing(float newSpacing) {
    if (Change(spacing, newSpacing))
        MarkDirty();
}

void LayoutGroup::MarkDirty() {
    if (auto* rect = OwnRect())
        Layout::MarkDirty(*rect);
}
void LayoutGroup::OnFields() { MarkDirty(); }
void LayoutGroup::OnEnable() { MarkDirty(); }
void LayoutGroup::OnDisable() { MarkDirty(); }

RectTransform* LayoutGroup::OwnRect() const { return dynamic_cast<RectTransform*>(&GetTransform()); }

std::span<RectTransform* const> LayoutGroup::Items() {
    items.clear();
    for (int i = 0; i < GetTransform().ChildCount(); i++) {
        auto* child = dynamic_cast<RectTransform*>(GetTransform().Child(i));
        if (!child || !child->GetObject().IsActive())
            continue;
        auto* item = child->Get<LayoutItem>();
        if (!item || !item->IsEnabled() || !item->IsIgnored())
            items.push_back(child);
    }
    return items;
}

float LayoutGroup::PaddingAlong(Axis axis) const {
    return static_cast<float>(axis == Axis::X ? padding.left + padding.right : padding.top + padding.bottom);
}
float LayoutGroup::PaddingBefore(Axis axis) const {
    return static_cast<float>(axis == Axis::X ? padding.left : padding.bottom);
}
float LayoutGroup::InnerLength(Axis axis) const {
    Rect rect = OwnRect()->GetRect();
    return (axis == Axis::X ? rect.width : rect.height) - PaddingAlong(axis);
}
float LayoutGroup::AlignmentAlong(Axis axis) const {
    return axis == Axis::X ? AlignmentX(alignment) : AlignmentY(alignment);
}
