/*
 * Tells the size in which the game draws, either a chosen one or the screen's own, and fits the
 * safe area to it.
 */
#include "platform/device/Screen.h"
#include "platform/device/Device.h"

namespace {
Size chosen; // zero: same as the screen

float ResolutionScale() {
    return static_cast<float>(Screen::Current().height) / static_cast<float>(Screen::Native().height);
}
} // namespace

Size Screen::Native() {
    Vec2 screen = Device::Profile().screen;
    // At least 1, because ResolutionScale divides by the height.
    return {std::max(1, static_cast<int>(screen.x)), std::max(1, static_cast<int>(screen.y))};
}

Size Screen::Current() { return chosen.width > 0 ? chosen : Native(); }

void Screen::SetSize(Size size) { chosen = size.width > 0 && size.height > 0 ? size : Size{}; }

Rect Screen::SafeArea() {
    const DeviceProfile& phone = Device::Profile();
    // With 960 chosen of 1920 rows, a notch of 80 and a home bar of 40, the area starts at 20 and
    // is 900 high.
    float share = ResolutionScale();
    Size size = Current();
    return {0, phone.homeBar * share, static_cast<float>(size.width),
            static_cast<float>(size.height) - (phone.homeBar + phone.notch) * share};
}

float Screen::RefreshRate() { return Device::Profile().refreshRate; }
