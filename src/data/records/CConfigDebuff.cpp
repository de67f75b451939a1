#include "data/records/CConfigDebuff.h"
DESCRIBE(CConfigDebuff, Record)
    FIELDS(type, particleId, floatingTextType, damage, damageFrequency, duration, singleInstanceOnly)
END
