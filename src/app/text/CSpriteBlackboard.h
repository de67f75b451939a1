#pragma once
#include "platform/core/Describe.h"

class Sprite;

// Signs that the whole game shows. The game root holds them.
struct CSpriteBlackboard {
    DESCRIBED(CSpriteBlackboard)
    Ref<Sprite> SoftCurrencyIcon; // silver
    Ref<Sprite> HardCurrencyIcon; // gold
};
