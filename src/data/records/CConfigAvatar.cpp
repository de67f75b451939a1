/*
 * Describes an avatar's fields and marks the picture as needed.
 */
#include "data/records/CConfigAvatar.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/render/Sprite.h"

DESCRIBE(CConfigAvatar, Record)
    FIELDS(Id, Graphics)
    ATTRIBUTES(NEEDED(Graphics))
END
