#include "app/text/CSpriteBlackboard.h"
#include "platform/render/Sprite.h"

DESCRIBE(CSpriteBlackboard)
    FIELDS(SoftCurrencyIcon, HardCurrencyIcon)
END
