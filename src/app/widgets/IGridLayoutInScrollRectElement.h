#pragma once

class RectTransform;

// Something in a long grid, which is only there while it can be seen.
class IGridLayoutInScrollRectElement {
public:
    virtual ~IGridLayoutInScrollRectElement() = default;
    virtual RectTransform* RectTrans() const = 0;
    virtual void SetVisible(bool state) = 0;
};
