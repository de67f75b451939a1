#pragma once
#include "platform/scene/Transform.h"
#include "platform/ui/Layout.h"
#include <array>

ENUM(Axis, uint8_t, X, Y)

// Transform of an interface element: a rectangle attached to two anchors in its parent's rectangle. On a canvas, world
// positions are screen pixels.
class RectTransform final : public Transform {
    DESCRIBED(RectTransform)

public:
    Vec2 AnchorMin() const { return anchorMin; }
    void SetAnchorMin(Vec2 anchor);
    Vec2 AnchorMax() const { return anchorMax; }
    void SetAnchorMax(Vec2 anchor);
    Vec2 Pivot() const { return pivot; }
    void SetPivot(Vec2 newPivot);
    // Position of the pivot relative to the anchors.
    Vec2 AnchoredPosition() const { return place; }
    void SetAnchoredPosition(Vec2 newPosition);
    // Added to the size of the rectangle between the anchors. It is the whole size if both anchors are equal.
    Vec2 GetSize() const { return size; }
    void SetSize(Vec2 newSize);
    // Lower left and upper right corner, relative to their anchors.
    Vec2 OffsetMin() const;
    void SetOffsetMin(Vec2 offset);
    Vec2 OffsetMax() const;
    void SetOffsetMax(Vec2 offset);

    // Relative to the pivot, in local units.
    Rect GetRect() const;
    // In world space: lower left, upper left, upper right, lower right.
    std::array<Vec3, 4> Corners() const { return Corners(GetRect()); }
    std::array<Vec3, 4> Corners(const Rect& local) const;
    Rect WorldRect() const;   // axis-aligned bounds in world space
    Vec3 WorldCenter() const; // independent of the pivot, unlike Position()
    // Sets the real width or height, independent of the anchors.
    void SetLength(Axis axis, float length);
    // Sets position and length along one axis, measured from the parent's lower left corner, independent of the
    // anchors.
    void SetStretch(Axis axis, float start, float length);

    using Transform::ToLocal;
    Vec2 ToLocal(Vec2 screenPoint) const;
    bool Contains(Vec2 screenPoint) const;

    // Null if the transform is not a RectTransform.
    static RectTransform* Of(Transform* transform);
    static RectTransform& On(const Component& component); // on the same object; throws if there is none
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
    Vec2 ParentSize() const; // 0 if the anchors don't stretch
    Vec2 FullSize() const;
    Vec2 Hook() const; // position of the anchors relative to the parent's pivot
    void MarkResized();

    // Used by the layout step only.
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
