/*
 * Multiplies the camera's viewport position, a fraction of its view, by the current screen size.
 */
#include "ui/widgets/ScreenPosition.h"
#include "platform/device/Screen.h"
#include "platform/render/Camera.h"

Vec3 ScreenPosition(const Camera& camera, const Vec3& point) {
    Vec3 part = camera.ToViewport(point);
    Size screen = Screen::Current();
    return {part.x * static_cast<float>(screen.width), part.y * static_cast<float>(screen.height), part.z};
}
