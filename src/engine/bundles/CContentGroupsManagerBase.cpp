/*
 * Describes a component that lists no fields; its state is static and shared program-wide.
 */
#include "engine/bundles/CContentGroupsManagerBase.h"

DESCRIBE(CContentGroupsManagerBase, Component)
END
