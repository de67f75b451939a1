/*
 * Describes a frame's fields; its picture isn't marked as needed.
 */
#include "data/records/CConfigAvatarFrame.h"
#include "platform/render/Sprite.h"

DESCRIBE(CConfigAvatarFrame, Record)
    FIELDS(Id, Graphics)
END
