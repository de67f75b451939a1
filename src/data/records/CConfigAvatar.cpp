#include "data/records/CConfigAvatar.h"
#include "platform/render/Sprite.h"

DESCRIBE(CConfigAvatar, Record)
    FIELDS(Id, Graphics)
END
