/*
 * Registers a component that adds no fields and no behaviour of its own.
 */
#include "engine/scene/CFixRootBones.h"

DESCRIBE(CFixRootBones, Component)
END
