/*
 * Registers the gallery's menu manager, which has no fields.
 */
#include "tests/content/gallery/CGalleryManager.h"
#include "platform/scene/Transform.h"

DESCRIBE(CGalleryManager, CMenuManagerBase)
END
