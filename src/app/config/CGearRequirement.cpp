/*
 * Lists the three fields; the share stays 1 unless something fills it.
 */
#include "app/config/CGearRequirement.h"

DESCRIBE(CGearRequirement, Record)
    FIELDS(health, damage, shareAtFirstAttempt)
END
