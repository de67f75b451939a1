#pragma once
#include "platform/core/Enum.h"

// Where something was bought for real money.
ENUM(ESpendMoneySource, int32_t, None = 0, Shop = 1, Popup = 2, InGame = 3)
