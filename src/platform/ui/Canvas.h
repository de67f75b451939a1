#pragma once
#include "platform/animation/VisibilityGroup.h"
#include "platform/scene/Component.h"

class RectTransform;

// What interface elements are drawn on. The outermost canvas fills the screen; one inside another is a layer of it.
// Switched off, its tree neither draws nor takes pointers.
class Canvas final : public Component, public VisibilityGroup {
    DESCRIBED(Canvas)

public:
    // With an order of its own it stands before or behind the other canvases by that number; without one it keeps its
    // place in the tree.
    bool OwnOrder() const { return ownOrder; }
    void SetOwnOrder(bool own);
    int Order() const { return order; }
    void SetOrder(int newOrder);
    bool WholePixels() const { return wholePixels; }
    void SetWholePixels(bool whole) { wholePixels = whole; }

    // Screen over reference size: a taller phone only adds height, a wider tablet only width.
    float ScaleFactor() const;
    Canvas& Root();
    const Canvas& Root() const;
    RectTransform& GetRectTransform() const;

    bool HidesContent() const override { return !IsEnabled(); }

    // Heard once a frame, before anything is drawn.
    static Listeners<>& BeforeDraw();
    // The nearest canvas at or above, inactive ones included.
    static Canvas* Of(const Component& component);

    static std::span<Canvas* const> Roots(); // the working ones, oldest first
    static void FillScreens();               // once a frame: the screen may have changed its size

protected:
    void OnFields() override;
    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override;

private:
    void FillScreen();

    // authored
    bool ownOrder = false;
    int32_t order = 0;
    bool wholePixels = false;
    Vec2 referenceSize{1080, 1920};
};
