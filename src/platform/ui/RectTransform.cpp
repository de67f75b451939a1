/*
 * Computes the rectangle of an interface element from its anchors, pivot, place and size, and
 * converts positions and lengths back into these fields. FullSize and Hook climb the parents on
 * demand, so no resolved size is stored that could become stale. Setters compare first and mark
 * the transform as moved or resized only if a value differs. The lifecycle methods pass changes on
 * to the layout, the canvas tree and the pointer tracker.
 */
#include "platform/ui/RectTransform.h"
#include "platform/animation/VisibilityGroup.h"
#include "platform/core/Change.h"
#include "platform/ui/CanvasTree.h"
#include "platform/ui/Layout.h"
#include "platform/ui/PointerTracker.h"

DESCRIBE(RectTransform, Transform)
    FIELDS(anchorMin, anchorMax, pivot, place, size)
END

RectTransform* RectTransform::Of(Transform* transform) {
    // Comparing the exact type is enough, because the class is final.
    bool isOne = transform && &transform->GetType() == &TypeOf<RectTransform>();
    return isOne ? static_cast<RectTransform*>(transform) : nullptr;
}

RectTransform& RectTransform::On(const Component& component) {
    RectTransform* rect = Of(&component.GetTransform());
    Require(rect, "An interface element needs a RectTransform");
    return *rect;
}

// Equal anchors need no parent size, which also ends the recursion with FullSize early.
Vec2 RectTransform::ParentSize() const {
    if (anchorMin == anchorMax)
        return {};
    const RectTransform* parent = ParentRect();
    return parent ? parent->FullSize() : Vec2{};
}

Vec2 RectTransform::FullSize() const {
    if (anchorMin == anchorMax)
        return size;
    // In a parent of 800 x 600, anchors (0, 0) and (1, 0.5) with size (-20, 10) give 780 x 310.
    return size + ParentSize() * (anchorMax - anchorMin);
}

Vec2 RectTransform::Hook() const {
    const RectTransform* parent = ParentRect();
    if (!parent)
        return {};
    // The pivot also selects the point between the anchors. With anchors 0 and 1, pivot 0.25 and a
    // parent 800 wide with pivot 0.5, the result is 800 * (0.25 - 0.5) = -200.
    Vec2 anchor = anchorMin + (anchorMax - anchorMin) * pivot;
    return parent->FullSize() * (anchor - parent->pivot);
}

// x and y of localPosition are only derived from place; z is kept, as it has no other source.
void RectTransform::UpdateLocal() const {
    Vec2 now = Hook() + place;
    localPosition.x = now.x;
    localPosition.y = now.y;
}

Vec3 RectTransform::LocalPosition() const {
    UpdateLocal();
    return localPosition;
}

void RectTransform::SetLocalPosition(Vec3 position) {
    Vec2 newPosition = Vec2{position.x, position.y} - Hook();
    if (newPosition == place && position.z == localPosition.z)
        return;
    place = newPosition;
    localPosition = position;
    MarkMoved();
}

void RectTransform::SetAnchoredPosition(Vec2 newPosition) {
    if (Change(place, newPosition))
        MarkMoved();
}

// Children are positioned relative to the rectangle, so they move too.
void RectTransform::MarkResized() {
    MarkMoved();
    Layout::Resized(*this);
}

void RectTransform::SetAnchorMin(Vec2 anchor) {
    if (Change(anchorMin, anchor))
        MarkResized();
}
void RectTransform::SetAnchorMax(Vec2 anchor) {
    if (Change(anchorMax, anchor))
        MarkResized();
}
void RectTransform::SetPivot(Vec2 newPivot) {
    if (Change(pivot, newPivot))
        MarkResized();
}
void RectTransform::SetSize(Vec2 newSize) {
    if (Change(size, newSize))
        MarkResized();
}

Vec2 RectTransform::OffsetMin() const { return place - size * pivot; }
Vec2 RectTransform::OffsetMax() const { return place + size * (Vec2{1, 1} - pivot); }
// Keeps the upper right corner. With size 100, pivot 0.5 and place 0, moving the lower edge from
// -50 to -30 gives size 80 and place 10, so the upper edge stays at 10 + 40 = 50.
void RectTransform::SetOffsetMin(Vec2 offset) {
    Vec2 change = offset - OffsetMin();
    SetSize(size - change);
    SetAnchoredPosition(place + change * (Vec2{1, 1} - pivot));
}
// The mirror image: the lower left corner stays, so the position moves by the pivot's share of the
// change.
void RectTransform::SetOffsetMax(Vec2 offset) {
    Vec2 change = offset - OffsetMax();
    SetSize(size + change);
    SetAnchoredPosition(place + change * pivot);
}

Rect RectTransform::GetRect() const {
    Vec2 full = FullSize();
    return {-pivot.x * full.x, -pivot.y * full.y, full.x, full.y};
}

std::array<Vec3, 4> RectTransform::Corners(const Rect& rect) const {
    const Mat4& world = ToWorld();
    return {world.Point({rect.x, rect.y, 0}), world.Point({rect.x, rect.Top(), 0}),
            world.Point({rect.Right(), rect.Top(), 0}), world.Point({rect.Right(), rect.y, 0})};
}

Rect RectTransform::WorldRect() const {
    const std::array<Vec3, 4> corners = Corners();
    const auto [left, right] = std::ranges::minmax(corners, {}, &Vec3::x);
    const auto [bottom, top] = std::ranges::minmax(corners, {}, &Vec3::y);
    return {left.x, bottom.y, right.x - left.x, top.y - bottom.y};
}

Vec3 RectTransform::WorldCenter() const {
    const std::array<Vec3, 4> corners = Corners();
    // Opposite corners, so their mean is the center even if the rectangle is rotated.
    return (corners[0] + corners[2]) / 2;
}

void RectTransform::SetLength(Axis axis, float length) {
    int i = static_cast<int>(axis);
    Vec2 newSize = size;
    // Solves FullSize for size: a length of 300 between anchors 0 and 1 in a parent of 800 needs
    // 300 - 800 = -500.
    newSize[i] = length - ParentSize()[i] * (anchorMax[i] - anchorMin[i]);
    SetSize(newSize);
}

void RectTransform::SetStretch(Axis axis, float start, float length) {
    SetLength(axis, length);
    int i = static_cast<int>(axis);
    const RectTransform* parent = ParentRect();
    float whole = parent ? parent->FullSize()[i] : 0;
    float anchor = anchorMin[i] + (anchorMax[i] - anchorMin[i]) * pivot[i];
    Vec2 newPosition = place;
    // With a parent of 800, anchors and pivot at 0.5, start 100 and length 200, this gives 100 +
    // 100 - 400 = -200.
    newPosition[i] = start + length * pivot[i] - whole * anchor;
    SetAnchoredPosition(newPosition);
}

Vec2 RectTransform::ToLocal(Vec2 screenPoint) const {
    // The point is taken at the depth of this transform, since a screen point has none.
    Vec3 local = Transform::ToLocal(Vec3{screenPoint.x, screenPoint.y, Position().z});
    return {local.x, local.y};
}
bool RectTransform::Contains(Vec2 screenPoint) const { return GetRect().Contains(ToLocal(screenPoint)); }

void RectTransform::OnFields() { MarkResized(); }
void RectTransform::OnEnable() {
    Layout::MarkDirty(*this);
    CanvasTree::MarkChanged();
}
void RectTransform::OnDisable() {
    // The tracker holds raw pointers to its receivers, so it must let go of this object before it
    // can be destroyed.
    PointerTracker::ReleaseFrom(GetObject());
    if (RectTransform* parent = ParentRect())
        Layout::ChildrenChanged(*parent);
    CanvasTree::MarkChanged();
}
void RectTransform::OnChildrenChanged() {
    Layout::ChildrenChanged(*this);
    CanvasTree::MarkChanged();
}
void RectTransform::OnParentChanged() {
    Layout::MarkDirty(*this);
    VisibilityGroup::changes++;
    CanvasTree::MarkChanged();
}
