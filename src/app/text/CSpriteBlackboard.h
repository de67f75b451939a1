#pragma once
#include "platform/content/Record.h"

class Sprite;

// Signs that the whole game shows.
class CSpriteBlackboard final : public Record {
    DESCRIBED(CSpriteBlackboard)

public:
    Ref<Sprite> SoftCurrencyIcon; // silver
    Ref<Sprite> HardCurrencyIcon; // gold
};
