#pragma once
#include "data/ids/EEquipmentSlotId.h"
#include "platform/core/Describe.h"

enum class EItemId : int32_t;

// An item that the hero wears in a run.
struct CTransportUsedEquipment {
    DESCRIBED(CTransportUsedEquipment)
    EEquipmentSlotId slot = EEquipmentSlotId::None;
    EItemId item = {};
};
