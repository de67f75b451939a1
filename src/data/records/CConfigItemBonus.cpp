#include "data/records/CConfigItemBonus.h"
#include "platform/render/Sprite.h"

DESCRIBE(CConfigItemBonus, Record)
    FIELDS(Id, IconM, IconS, isAbsolute)
END
