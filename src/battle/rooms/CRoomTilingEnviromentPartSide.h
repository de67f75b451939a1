#pragma once
#include "battle/grid/SGridNodeStatic.h"
#include "battle/rooms/CRoomTilingEnviromentPartBase.h"

// The wall along one side of a room, for rooms of one depth.
class CRoomTilingEnviromentPartSide final : public CRoomTilingEnviromentPartBase {
    DESCRIBED(CRoomTilingEnviromentPartSide)

public:
    int Lenght() const { return SGridNodeStatic::CovertToUnits(length); }
    void SetLength(ERoomSizeY newLength) { length = newLength; } // called by CRoomBorderBuilder
    void SetDim(bool state);                                     // halves the candlelight, for boss rooms

private:
    ERoomSizeY length = ERoomSizeY::_42; // authored
    bool isDim = false;
};
