/*
 * Registers the two icon fields, so that they can be authored.
 */
#include "app/text/CSpriteBlackboard.h"
#include "platform/render/Sprite.h"

DESCRIBE(CSpriteBlackboard, Record)
    FIELDS(SoftCurrencyIcon, HardCurrencyIcon)
END
