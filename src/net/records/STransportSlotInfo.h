#pragma once
#include "data/ids/EEquipmentSlotId.h"
#include "data/ids/EItemId.h"
#include "platform/core/Describe.h"

// What one slot of the equipment holds.
struct STransportSlotInfo {
    DESCRIBED(STransportSlotInfo)
    EEquipmentSlotId id = EEquipmentSlotId::None;
    EItemId itemId = EItemId::None;
};
