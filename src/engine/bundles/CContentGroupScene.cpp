/*
 * Registers the scene group's type description, which adds no fields to its base.
 */
#include "engine/bundles/CContentGroupScene.h"

DESCRIBE(CContentGroupScene, CContentGroupBase)
END
