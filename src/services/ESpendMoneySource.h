#pragma once
#include "platform/core/Enum.h"

// Where in the game something was bought for money.
ENUM(ESpendMoneySource, int32_t, None = 0, Shop = 1, Popup = 2, InGame = 3)
