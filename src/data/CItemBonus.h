#pragma once
#include "data/ids/EItemSpecialBonus.h"

// A special bonus of an item or champion.
struct CItemBonus {
    EItemSpecialBonus BonusType = EItemSpecialBonus::None;
    float Value = 0; // a share; an absolute number if a champion adds health or damage
};
