// The phone's screen, in pixels, y from the bottom.
#pragma once
#include "platform/maths/Maths.h"

namespace Screen {
Size Native();
Size Current(); // of the picture, which the screen stretches
void SetSize(Size size);
Rect SafeArea(); // in pixels of Current(), without the notch and the home bar
float RefreshRate();
void SetVSync(int framesPerPicture);
void KeepAwake(bool awake);
} // namespace Screen
