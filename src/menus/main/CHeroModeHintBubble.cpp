/*
 * Describes the bubble's type and its one authored field, offset.
 */
#include "menus/main/CHeroModeHintBubble.h"

DESCRIBE(CHeroModeHintBubble, CHintBubbleBase)
    FIELDS(offset)
END
