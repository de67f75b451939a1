#pragma once
#include "platform/core/Describe.h"
#include "platform/maths/Maths.h"

ENUM(ERoomSizeX, int32_t, Zero = 0, _24 = 1)
ENUM(ERoomSizeY, int32_t, Zero = 0, _42 = 2, _60 = 3, _30 = 4)

// The size of a room, from a fixed set.
struct SGridNodeStatic {
    DESCRIBED(SGridNodeStatic)
    ERoomSizeX x = ERoomSizeX::_24;
    ERoomSizeY y = ERoomSizeY::_42;

    int X() const { return CovertToUnits(x); }
    int Y() const { return CovertToUnits(y); }
    Vec3 GetVector3() const { return {static_cast<float>(X()), 0, static_cast<float>(Y())}; }
    bool operator==(const SGridNodeStatic&) const = default;

    // Throw OutOfRange for an unknown size.
    static int CovertToUnits(ERoomSizeX size);
    static int CovertToUnits(ERoomSizeY size);
};
