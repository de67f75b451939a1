#pragma once
#include "platform/content/Record.h"

class Sprite;

// Icons that are used everywhere.
class CSpriteBlackboard final : public Record {
    DESCRIBED(CSpriteBlackboard)

public:
    Ref<Sprite> SoftCurrencyIcon; // silver
    Ref<Sprite> HardCurrencyIcon; // gold
};
