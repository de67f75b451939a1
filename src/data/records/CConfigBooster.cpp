#include "data/records/CConfigBooster.h"
#include "platform/render/Sprite.h"

DESCRIBE(CConfigBooster, Record)
    FIELDS(Id, BigIcon, SmallIcon, BgTint)
END
