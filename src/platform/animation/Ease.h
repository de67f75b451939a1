#pragma once
#include "platform/core/Enum.h"

// Easing functions.
ENUM(EaseKind, uint8_t, Linear, InSine, OutSine, InOutSine, InQuad, OutQuad, InOutQuad, InCubic, OutCubic, InOutCubic,
     InQuart, OutQuart, InOutQuart, InQuint, OutQuint, InOutQuint, InExpo, OutExpo, InOutExpo, InCirc, OutCirc,
     InOutCirc, InElastic, OutElastic, InOutElastic, InBack, OutBack, InOutBack, InBounce, OutBounce, InOutBounce)

// Eased progress, 0..1, at this part of the duration. Exactly 0 at 0 and 1 at 1, also outside this range.
float Eased(EaseKind kind, float time);
