#pragma once
#include "data/ids/EItemSpecialBonus.h"
#include "platform/content/Record.h"

class Sprite;

// How a special bonus is shown.
class CConfigItemBonus final : public Record {
    DESCRIBED(CConfigItemBonus)

public:
    EItemSpecialBonus Id = EItemSpecialBonus::None;
    Ref<Sprite> IconM;
    Ref<Sprite> IconS;
    bool isAbsolute = false; // a plain number, not a share
};
