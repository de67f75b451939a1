/*
 * Registers the layout's three authored references under their field names and adds no behaviour.
 */
#include "menus/map/CChaptersRenderLayout.h"
#include "menus/map/CGyroCameraBoom.h"
#include "menus/models/CMenuCameraSettings.h"
#include "platform/scene/Transform.h"

DESCRIBE(CChaptersRenderLayout, CExtendedBehaviour)
    FIELDS(cameraHolder, cellContainer, gyroCameraBoom)
END
