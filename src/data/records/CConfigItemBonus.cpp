/*
 * Lists the fields of a bonus's look; both icons are marked as needed.
 */
#include "data/records/CConfigItemBonus.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/render/Sprite.h"

DESCRIBE(CConfigItemBonus, Record)
    FIELDS(Id, IconM, IconS, isAbsolute)
    ATTRIBUTES(NEEDED(IconM, IconS))
END
