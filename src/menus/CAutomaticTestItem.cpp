#include "menus/CAutomaticTestItem.h"

DESCRIBE(CAutomaticTestItem, CExtendedBehaviour)
    FIELDS(objectId)
END
