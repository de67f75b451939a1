#pragma once
#include "platform/content/Record.h"

class Sprite;

// The icons of silver and gold.
class CSpriteBlackboard final : public Record {
    DESCRIBED(CSpriteBlackboard)

public:
    Ref<Sprite> SoftCurrencyIcon; // silver
    Ref<Sprite> HardCurrencyIcon; // gold
};
