#pragma once
#include "platform/maths/Maths.h"

// The screen size at the start of the game, before anything changed it.
class CScreen {
public:
    static void Init() { Native(); }
    static int width() { return Native().width; }
    static int height() { return Native().height; }

private:
    static Size Native();
};
