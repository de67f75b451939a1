#include "data/records/CConfigArenaEvent.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/render/Sprite.h"

DESCRIBE(CConfigArenaEvent, Record)
    FIELDS(arenaEvent, eventBanner, light, hasTrophies)
    MARKS(NEEDED(eventBanner))
END
