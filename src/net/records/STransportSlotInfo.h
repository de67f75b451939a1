#pragma once
#include "data/ids/EEquipmentSlotId.h"
#include "platform/core/Describe.h"

enum class EItemId : int32_t;

// What one slot of the equipment holds.
struct STransportSlotInfo {
    DESCRIBED(STransportSlotInfo)
    EEquipmentSlotId id = EEquipmentSlotId::None;
    EItemId itemId = {};
};
