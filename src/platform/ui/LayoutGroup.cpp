/*
 * Shared base of the row, column and grid layouts. It selects the children that take part and
 * converts padding and alignment into lengths along an axis, from which derived classes compute
 * positions. Changes to its fields and switching it on or off mark the rectangle, so the
 * arrangement follows in the next layout step.
 */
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
        Layout::ContentChanged(*this);
}

void LayoutGroup::OnFields() { Layout::ContentChanged(*this); }
void LayoutGroup::OnEnable() { Layout::ContentChanged(*this); }
void LayoutGroup::OnDisable() { Layout::ContentChanged(*this); }

// The span points into a buffer that the next call refills, so don't keep it across another call
// on the same group.
std::span<RectTransform* const> LayoutGroup::Items() {
    items.clear();
    for (int i = 0; i < GetTransform().ChildCount(); i++) {
        RectTransform* child = RectTransform::Of(GetTransform().Child(i));
        if (!child || !child->GetObject().IsActive())
            continue;
        auto* item = child->Get<LayoutItem>();
        // A disabled LayoutItem can't exclude its object.
        if (!item || !item->IsEnabled() || !item->IsIgnored())
            items.push_back(child);
    }
    return items;
}

float LayoutGroup::PaddingAlong(Axis axis) const {
    return static_cast<float>(axis == Axis::X ? padding.left + padding.right : padding.top + padding.bottom);
}
float LayoutGroup::PaddingBefore(Axis axis) const {
    // Vertical positions are measured from the bottom edge, hence the lower padding.
    return static_cast<float>(axis == Axis::X ? padding.left : padding.bottom);
}
float LayoutGroup::InnerLength(Axis axis) const {
    Rect rect = RectTransform::On(*this).GetRect();
    return (axis == Axis::X ? rect.width : rect.height) - PaddingAlong(axis);
}
float LayoutGroup::AlignmentAlong(Axis axis) const {
    return axis == Axis::X ? AlignmentX(alignment) : AlignmentY(alignment);
}
