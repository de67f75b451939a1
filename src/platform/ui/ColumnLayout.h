#pragma once
#include "platform/ui/LineLayout.h"

// Arranges children from top to bottom.
class ColumnLayout final : public LineLayout {
    DESCRIBED(ColumnLayout)

protected:
    Axis Along() const override { return Axis::Y; }
};
