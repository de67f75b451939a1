#include "platform/render/Sprite.h"

DESCRIBE(Sprite, Record)
    FIELDS(texture, rect, border)
END
