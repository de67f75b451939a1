// The phone's screen. All values are in pixels, with y upwards.
#pragma once
#include "platform/maths/Maths.h"

namespace Screen {
Size Native();
Size Current(); // size of the rendered image, which is scaled to the screen
void SetSize(Size size);
Rect SafeArea(); // in pixels of Current(); excludes the notch and the home bar
float RefreshRate();
void SetVSync(int refreshesPerFrame);
void KeepAwake(bool awake);
} // namespace Screen
