/*
 * Lists the fields of a currency's look and marks the icon as needed.
 */
#include "data/records/CConfigCurrency.h"
#include "data/ids/ECurrencyType.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/render/Sprite.h"

DESCRIBE(CConfigCurrency, Record)
    FIELDS(Id, Icon, Tint, Model)
    ATTRIBUTES(NEEDED(Icon))
END
