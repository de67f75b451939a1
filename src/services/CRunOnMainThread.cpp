/*
 * Describes the component to the engine, with no fields to list.
 */
#include "services/CRunOnMainThread.h"

DESCRIBE(CRunOnMainThread, Component)
END
