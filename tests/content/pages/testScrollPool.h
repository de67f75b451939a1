#pragma once
#include "tests/content/pages/testScrollPoolment.h"
#include "ui/screens/CScrollRectPool.h"

// A minimal long list of numbers.
class testScrollPool final : public CScrollRectPool<testScrollPoolment, int> {
    DESCRIBED(testScrollPool)
};
