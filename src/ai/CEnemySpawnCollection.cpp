/*
 * Registers the authored event mask and round range of a fight.
 */
#include "ai/CEnemySpawnCollection.h"

DESCRIBE(CEnemySpawnCollection, CExtendedBehaviour)
    FIELDS(arenaEvent, roundsRange)
END
