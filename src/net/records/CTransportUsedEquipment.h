#pragma once
#include "data/ids/EEquipmentSlotId.h"
#include "data/ids/EItemId.h"
#include "platform/core/Describe.h"

// An item that the hero wears in a run.
struct CTransportUsedEquipment {
    DESCRIBED(CTransportUsedEquipment)
    EEquipmentSlotId slot = EEquipmentSlotId::None;
    EItemId item = EItemId::None;
};
