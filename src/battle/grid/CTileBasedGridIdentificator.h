#pragma once
#include "battle/grid/CTileBasedGrid.h"

// Marks an object as a certain type of ground.
class CTileBasedGridIdentificator final : public CExtendedBehaviourBase {
    DESCRIBED(CTileBasedGridIdentificator)

public:
    EGridElementType GridElementType() const { return gridElementType; }

private:
    EGridElementType gridElementType = EGridElementType::None; // authored
};
