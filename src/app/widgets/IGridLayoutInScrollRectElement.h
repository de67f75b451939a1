#pragma once

class RectTransform;

// An element of a long grid, which is hidden while it is outside the view.
class IGridLayoutInScrollRectElement {
public:
    virtual ~IGridLayoutInScrollRectElement() = default;
    virtual RectTransform* RectTrans() const = 0;
    virtual void SetVisible(bool state) = 0;
};
