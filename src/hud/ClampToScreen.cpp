/*
 * Converts the width to pixels and limits the centre so that half the element fits on either side.
 */
#include "hud/ClampToScreen.h"
#include "platform/device/Screen.h"
#include "platform/ui/Canvas.h"
#include <algorithm>

float ClampToScreen(const Component& element, float middle, float width) {
    const Canvas* canvas = Canvas::Of(element);
    const float screen = static_cast<float>(Screen::Current().width);
    // An element wider than the screen counts as screen-wide, which keeps the lower bound of the
    // clamp from passing the upper one.
    const float half = std::min(width * (canvas ? canvas->ScaleFactor() : 1), screen) / 2;
    return std::clamp(middle, half, screen - half);
}
