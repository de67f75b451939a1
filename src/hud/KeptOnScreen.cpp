/*
 * Limits a centre so that an element of this width in canvas units stays between the screen's
 * edges; without a canvas the scale is 1.
 */
#include "hud/KeptOnScreen.h"
#include "platform/device/Screen.h"
#include "platform/interface/Canvas.h"
#include <algorithm>

float KeptOnScreen(const Component& thing, float middle, float width) {
    const Canvas* canvas = Canvas::Of(thing);
    const float screen = static_cast<float>(Screen::Now().width);
    // On a screen of 1000, a width of 1200 gives 500, and the element is centred.
    const float half = std::min(width * (canvas ? canvas->ScaleFactor() : 1), screen) / 2;
    return std::clamp(middle, half, screen - half);
}
