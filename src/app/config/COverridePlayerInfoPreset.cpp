/*
 * Describes the loadout field once; the tutorial preset inherits it and adds none.
 */
#include "app/config/COverridePlayerInfoPreset.h"

DESCRIBE(COverridePlayerInfoPreset, Record)
    FIELDS(overridePlayerInfo)
END
DESCRIBE(COverridePlayerTutorialPreset, COverridePlayerInfoPreset)
END
