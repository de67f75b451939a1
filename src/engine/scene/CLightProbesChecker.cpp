/*
 * Registers a component that adds no fields and no behaviour of its own.
 */
#include "engine/scene/CLightProbesChecker.h"

DESCRIBE(CLightProbesChecker, Component)
END
