#pragma once
#include "platform/animation/VisibilityGroup.h"
#include "platform/scene/Component.h"

class RectTransform;

// Root of interface elements. The outermost canvas fills the screen; nested ones are layers of it. While it is
// disabled, everything below it is neither drawn nor receives pointers.
class Canvas final : public Component, public VisibilityGroup {
    DESCRIBED(Canvas)

public:
    // With its own order, a canvas is drawn before or after the others by that number; without one, by its position in
    // the hierarchy.
    bool OwnOrder() const { return ownOrder; }
    void SetOwnOrder(bool own);
    int Order() const { return order; }
    void SetOrder(int newOrder);
    bool WholePixels() const { return wholePixels; }
    void SetWholePixels(bool whole) { wholePixels = whole; }

    // Safe screen size over reference size. A taller phone gets more height, a wider tablet more width.
    float ScaleFactor() const;
    Canvas& Root();
    const Canvas& Root() const;
    RectTransform& GetRectTransform() const;

    bool HidesContent() const override { return !IsEnabled(); }

    // Called once per frame, before drawing.
    static Listeners<>& BeforeDraw();
    // The nearest canvas on the object or above it, also if inactive.
    static Canvas* Of(const Component& component);

    static std::span<Canvas* const> Roots(); // enabled ones, oldest first
    static void FillScreens();               // once per frame: the screen size may have changed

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
