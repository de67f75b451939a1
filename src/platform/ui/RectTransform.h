#pragma once
#include "platform/scene/Transform.h"
#include "platform/ui/Layout.h"
#include <array>

ENUM(Axis, uint8_t, X, Y)

// The place of everything on a canvas: a rectangle that hangs on two anchors of its parent's rectangle.
// On a canvas a world position is a screen pixel.
class RectTransform final : public Transform {
    DESCRIBED(RectTransform)

public:
    Vec2 AnchorMin() const { return anchorMin; }
    void SetAnchorMin(Vec2 anchor);
    Vec2 AnchorMax() const { return anchorMax; }
    void SetAnchorMax(Vec2 anchor);
    Vec2 Pivot() const { return pivot; }
    void SetPivot(Vec2 newPivot);
    // Of the pivot, from the anchors.
    Vec2 Place() const { return place; }
    void SetPlace(Vec2 newPlace);
    // Beyond the anchors' own rectangle: the whole size where both anchors are one.
    Vec2 GetSize() const { return size; }
    void SetSize(Vec2 newSize);
    // The lower left and upper right corner, from their anchors.
    Vec2 OffsetMin() const;
    void SetOffsetMin(Vec2 offset);
    Vec2 OffsetMax() const;
    void SetOffsetMax(Vec2 offset);

    // Seen from the pivot, in its own units.
    Rect GetRect() const;
    // In the world: lower left, upper left, upper right, lower right.
    std::array<Vec3, 4> Corners() const { return Corners(GetRect()); }
    std::array<Vec3, 4> Corners(const Rect& local) const;
    // Whatever the anchors.
    void SetLength(Axis axis, float length);
    // Takes this stretch of the parent's rectangle, counted from its lower left corner, whatever the anchors.
    void SetStretch(Axis axis, float start, float length);

    using Transform::ToLocal;
    Vec2 ToLocal(Vec2 screenPoint) const;
    bool Contains(Vec2 screenPoint) const;

    // Null for a transform that is no rectangle.
    static RectTransform* Of(Transform* transform);
    static RectTransform& On(const Component& component); // of its object; throws if that has none
    RectTransform* ParentRect() const { return Of(Parent()); }

    Vec3 LocalPosition() const override;
    void SetLocalPosition(Vec3 position) override;

protected:
    void OnFields() override;
    void OnEnable() override;
    void OnDisable() override;
    void UpdateLocal() const override;
    void OnChildrenChanged() override;
    void OnParentChanged() override;

private:
    Vec2 ParentSize() const; // asked only where the anchors stretch
    Vec2 FullSize() const;
    Vec2 Hook() const; // where the anchors are, from the parent's pivot
    void MarkResized();

    // Read and written by the layout step.
    friend void Layout::MarkDirty(RectTransform&);
    friend void Layout::Step();
    bool isLayoutDirty = false;
    bool isLayoutRoot = false;

    // authored
    Vec2 anchorMin{0.5f, 0.5f};
    Vec2 anchorMax{0.5f, 0.5f};
    Vec2 pivot{0.5f, 0.5f};
    Vec2 place;
    Vec2 size{100, 100};
};
