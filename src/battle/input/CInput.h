#pragma once
#include "battle/input/CVirtualAxis.h"
#include "battle/input/CVirtualKey.h"
#include "platform/core/Enum.h"

ENUM(EInputAxis, int32_t, None = 0, Move = 1)
ENUM(EInputKey, int32_t, None = 0, Escape = 1, UseSuperItem = 2, Reload = 3)

// The player's input. The battle reads it only here.
class CInput {
public:
    static bool IsMobile();

    static void SetAxisValue(EInputAxis axis, Vec2 value);
    static CVirtualAxis* GetAxis(EInputAxis axis); // null if it was never set
    static void SetKeyDown(EInputKey key) { GetVirtualKey(key).SetDown(); }
    static CVirtualKey& GetVirtualKey(EInputKey key);
    static bool GetKeyDown(EInputKey key); // only in the frame of the press
};
