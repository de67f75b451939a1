#pragma once
#include "platform/ui/LineLayout.h"

// Arranges children from left to right.
class RowLayout final : public LineLayout {
    DESCRIBED(RowLayout)

protected:
    Axis Along() const override { return Axis::X; }
};
