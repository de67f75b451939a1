/*
 * Collects changed rectangles during the frame and rebuilds the layouts around them in one step.
 * Each marked rectangle leads to its outermost connected layout, and that tree is arranged from
 * the top down, first in width and then in height. Groups ask Measure for the sizes of their
 * children and set their rectangles, while a flag keeps the resulting size changes from marking
 * everything again.
 */
#include "platform/ui/Layout.h"
#include "platform/render/Sprite.h"
#include "platform/ui/FitContent.h"
#include "platform/ui/Image.h"
#include "platform/ui/LayoutGroup.h"
#include "platform/ui/LayoutItem.h"
#include "platform/ui/Measure.h"
#include "platform/ui/Text.h"

namespace {
// References instead of pointers, because a rectangle may be destroyed between its marking and the
// rebuild.
std::vector<Ref<RectTransform>> dirtyRects, dirtyRoots;
bool isArranging = false;

// Treats a disabled component like a missing one.
template <class T> T* Working(const RectTransform& rect) {
    T* found = rect.Get<T>();
    return found && found->IsEnabled() ? found : nullptr;
}

bool Fits(const RectTransform& rect, Axis axis) {
    auto* fit = Working<FitContent>(rect);
    return fit && (axis == Axis::X ? fit->FitsWidth() : fit->FitsHeight());
}

// Top-down, because a rectangle's size must be known before its children are arranged.
void ArrangeTree(RectTransform& rect, Axis axis) {
    // The rectangle takes its fitted length first, because its group reads that length when it
    // arranges the children.
    if (Fits(rect, axis))
        rect.SetLength(axis, Measure::Item(rect, axis));
    if (auto* group = Working<LayoutGroup>(rect))
        group->Arrange(axis);
    for (int i = 0; i < rect.ChildCount(); i++)
        if (RectTransform* child = RectTransform::Of(rect.Child(i)))
            if (child->GetObject().IsActive())
                ArrangeTree(*child, axis);
}

void Rebuild(RectTransform& rect) {
    // The former value is restored at the end, so a nested rebuild doesn't clear the flag for the
    // outer one.
    bool wasArranging = std::exchange(isArranging, true);
    // Widths come first, since heights can depend on them, as with the number of columns in a
    // grid.
    ArrangeTree(rect, Axis::X);
    ArrangeTree(rect, Axis::Y);
    isArranging = wasArranging;
}

// A change may affect all layouts above the rectangle, so the outermost one is rebuilt.
RectTransform& FindLayoutRoot(RectTransform& rect) {
    RectTransform* top = &rect;
    for (RectTransform* parent = rect.ParentRect(); parent; parent = parent->ParentRect()) {
        // Stops at the first parent without a working group or fit. A layout above such a parent
        // is not reached from here.
        if (!Working<LayoutGroup>(*parent) && !Working<FitContent>(*parent))
            break;
        top = parent;
    }
    return *top;
}
} // namespace

float Measure::Content(RectTransform& rect, Axis axis) {
    float length = 0;
    if (auto* group = Working<LayoutGroup>(rect))
        length = group->PreferredLength(axis);
    // Text and a group on the same object count with the larger length. An image counts only
    // without a group, so a background picture doesn't enlarge a layout.
    if (auto* text = Working<Text>(rect))
        length = std::max(length, axis == Axis::X ? text->PreferredWidth() : text->PreferredHeight());
    else if (auto* image = Working<Image>(rect); image && !Working<LayoutGroup>(rect))
        length = std::max(length, image->NaturalSize()[static_cast<int>(axis)]);
    return length;
}

bool Measure::Stretches(const RectTransform& rect, Axis axis) {
    int i = static_cast<int>(axis);
    // Different anchors mean stretching, unless the rectangle is fitted to its content on this
    // axis.
    return rect.AnchorMin()[i] != rect.AnchorMax()[i] && !Fits(rect, axis);
}

float Measure::Item(RectTransform& rect, Axis axis) {
    int i = static_cast<int>(axis);
    auto* item = Working<LayoutItem>(rect);
    float length = 0;
    if (Fits(rect, axis))
        length = Content(rect, axis);
    else if (!Stretches(rect, axis))
        length = rect.GetSize()[i];
    // The minimum also applies to a stretching item: its length of 0 becomes 50 if the minimum is
    // 50.
    return item ? std::max(length, item->MinSize()[i]) : length;
}

void Layout::RebuildNow(RectTransform& rect) { Rebuild(rect); }

void Layout::MarkDirty(RectTransform& rect) {
    // The flag keeps a rectangle from entering the list twice before the next step.
    if (!rect.isLayoutDirty) {
        rect.isLayoutDirty = true;
        dirtyRects.push_back(&rect);
    }
}

void Layout::ContentChanged(const Component& component) {
    if (RectTransform* rect = RectTransform::Of(&component.GetTransform()))
        MarkDirty(*rect);
}

void Layout::Resized(RectTransform& rect) {
    if (!isArranging)
        MarkDirty(rect);
}

void Layout::ChildrenChanged(RectTransform& rect) {
    if (Working<LayoutGroup>(rect))
        MarkDirty(rect);
}

void Layout::Step() {
    if (dirtyRects.empty())
        return;
    dirtyRoots.clear();
    for (auto& ref : dirtyRects)
        if (RectTransform* rect = ref.Get()) {
            // Cleared before the rebuild, so that a change during it can mark the rectangle for
            // the next step.
            rect->isLayoutDirty = false;
            RectTransform& top = FindLayoutRoot(*rect);
            // Several marked rectangles often share a root; the flag adds it only once.
            if (!top.isLayoutRoot && top.GetObject().IsActiveInTree()) {
                top.isLayoutRoot = true;
                dirtyRoots.push_back(&top);
            }
        }
    dirtyRects.clear();
    // A root below another root is skipped, because arranging the outer tree also visits its
    // active descendants.
    auto isInside = [](const RectTransform& rect) {
        for (RectTransform* parent = rect.ParentRect(); parent; parent = parent->ParentRect())
            if (parent->isLayoutRoot)
                return true;
        return false;
    };
    for (auto& root : dirtyRoots)
        if (root && !isInside(*root))
            Rebuild(*root);
    // Reset only after all rebuilds, since isInside reads the flags of the other roots.
    for (auto& root : dirtyRoots)
        if (root)
            root->isLayoutRoot = false;
}
