/*
 * Lists a debuff's fields; the damage, its frequency and the duration are marked as needed.
 */
#include "data/records/CConfigDebuff.h"
#include "engine/scene/NeededAttribute.h"

DESCRIBE(CConfigDebuff, Record)
    FIELDS(type, particleId, floatingTextType, damage, damageFrequency, duration, singleInstanceOnly)
    ATTRIBUTES(NEEDED(damage, damageFrequency, duration))
END
