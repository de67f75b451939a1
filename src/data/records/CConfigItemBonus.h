#pragma once
#include "data/ids/EItemSpecialBonus.h"
#include "platform/content/Record.h"

class Sprite;

// The look of a special bonus.
class CConfigItemBonus final : public Record {
    DESCRIBED(CConfigItemBonus)

public:
    EItemSpecialBonus Id = EItemSpecialBonus::None;
    Ref<Sprite> IconM;
    Ref<Sprite> IconS;
    bool isAbsolute = false; // an absolute number, not a share
};
