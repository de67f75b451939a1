/*
 * Lists both numbers as fields; each stays 0 unless something fills it.
 */
#include "app/config/CGearMeasure.h"

DESCRIBE(CGearMeasure, Record)
    FIELDS(health, damage)
END
