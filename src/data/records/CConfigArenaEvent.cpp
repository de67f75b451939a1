/*
 * Describes an arena event's fields and marks its banner as needed.
 */
#include "data/records/CConfigArenaEvent.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/render/Sprite.h"

DESCRIBE(CConfigArenaEvent, Record)
    FIELDS(arenaEvent, eventBanner, light, hasTrophies)
    ATTRIBUTES(NEEDED(eventBanner))
END
