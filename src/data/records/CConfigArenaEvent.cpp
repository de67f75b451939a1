#include "data/records/CConfigArenaEvent.h"
#include "platform/render/Sprite.h"

DESCRIBE(CConfigArenaEvent, Record)
    FIELDS(arenaEvent, eventBanner, light, hasTrophies)
END
