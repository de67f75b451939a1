/*
 * Describes the filename, the one authored field of a content group.
 */
#include "engine/bundles/CContentGroupBase.h"

DESCRIBE(CContentGroupBase, Record)
    FIELDS(filename)
END
