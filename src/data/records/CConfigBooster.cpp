/*
 * Describes a booster's fields and marks both icons as needed.
 */
#include "data/records/CConfigBooster.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/render/Sprite.h"

DESCRIBE(CConfigBooster, Record)
    FIELDS(Id, BigIcon, SmallIcon, BgTint)
    ATTRIBUTES(NEEDED(BigIcon, SmallIcon))
END
