#pragma once
#include "platform/core/Enum.h"

// How a movement spreads over its time.
ENUM(EaseKind, uint8_t, Linear, InSine, OutSine, InOutSine, InQuad, OutQuad, InOutQuad, InCubic, OutCubic, InOutCubic,
     InQuart, OutQuart, InOutQuart, InQuint, OutQuint, InOutQuint, InExpo, OutExpo, InOutExpo, InCirc, OutCirc,
     InOutCirc, InElastic, OutElastic, InOutElastic, InBack, OutBack, InOutBack, InBounce, OutBounce, InOutBounce)

// The part of the way that is done after the part `time` of the time. Exactly 0 at 0 and 1 at 1, also before and after.
float Eased(EaseKind kind, float time);
