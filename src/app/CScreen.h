#pragma once
#include "platform/maths/Maths.h"

// The screen as it was when the game started, before anything changed its size.
class CScreen {
public:
    static void Init() { Native(); }
    static int width() { return Native().width; }
    static int height() { return Native().height; }

private:
    static Size Native();
};
