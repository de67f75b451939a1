#pragma once
#include "data/ids/EItemSpecialBonus.h"

// One special bonus of an item or a hero.
struct CItemBonus {
    EItemSpecialBonus BonusType = EItemSpecialBonus::None;
    float Value = 0; // a share; whole amounts where a hero adds health or damage
};
