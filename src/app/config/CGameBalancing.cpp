/*
 * Describes the record with an empty field list and Record as its base.
 */
#include "app/config/CGameBalancing.h"

DESCRIBE(CGameBalancing, Record)
END
