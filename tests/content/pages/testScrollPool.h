#pragma once
#include "tests/content/pages/testScrollPoolment.h"
#include "ui/screens/CScrollRectPool.h"

// The plainest long list: numbers.
class testScrollPool final : public CScrollRectPool<testScrollPoolment, int> {
    DESCRIBED(testScrollPool)
};
