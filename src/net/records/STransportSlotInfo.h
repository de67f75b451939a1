#pragma once
#include "data/ids/EEquipmentSlotId.h"
#include "platform/core/Describe.h"

enum class EItemId : int32_t;

// An equipment slot and its item.
struct STransportSlotInfo {
    DESCRIBED(STransportSlotInfo)
    EEquipmentSlotId id = EEquipmentSlotId::None;
    EItemId itemId = {};
};
