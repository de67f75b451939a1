#pragma once
#include "battle/rooms/ECustomRoomDataType.h"
#include "engine/CExtendedBehaviour.h"

class CRoomControllerBase;

// Data of a room for the fighters that move in it.
class CCustomRoomDataBase : public CExtendedBehaviour {
    DESCRIBED(CCustomRoomDataBase)

public:
    virtual void Init(CRoomControllerBase& room);
    ECustomRoomDataType DataType() const { return dataType; }

protected:
    ECustomRoomDataType dataType = ECustomRoomDataType::None; // authored
    Ref<CRoomControllerBase> roomController;
};
