/*
 * Compares the corners of an element with a rectangle from 0, 0 to the screen size, so the corners
 * must be in the same coordinates. An active element counts as visible if a corner is on the
 * screen or if the bounding box of its corners overlaps it.
 */
#include "ui/screens/CRectTransformVisibleExtension.h"
#include "platform/device/Screen.h"
#include "platform/ui/RectTransform.h"

static Rect ScreenRect() {
    const Size screen = Screen::Current();
    return {0, 0, static_cast<float>(screen.width), static_cast<float>(screen.height)};
}

bool CRectTransformVisibleExtension::IsVisible(const RectTransform& rect) {
    if (!rect.GetObject().IsActiveInTree())
        return false;
    const std::array<Vec3, 4> corners = rect.Corners();
    return CountCornersVisible(corners) > 0 || AreCornersOpposing(corners);
}

int CRectTransformVisibleExtension::CountCornersVisible(const std::array<Vec3, 4>& corners) {
    const Rect screen = ScreenRect();
    return static_cast<int>(std::ranges::count_if(corners, [&](const Vec3& corner) {
        return screen.Contains({corner.x, corner.y});
    }));
}

bool CRectTransformVisibleExtension::AreCornersOpposing(const std::array<Vec3, 4>& corners) {
    const Rect screen = ScreenRect();
    const auto [left, right] = std::ranges::minmax(corners, {}, &Vec3::x);
    const auto [bottom, top] = std::ranges::minmax(corners, {}, &Vec3::y);
    // On a screen of 1000 by 500, a bar from x -100 to 1100 and y 200 to 300 has no corner inside
    // but passes all four tests.
    return left.x < screen.width && right.x > 0 && bottom.y < screen.height && top.y > 0;
}
