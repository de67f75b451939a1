#include "menus/models/CMenuCameraSettings.h"

DESCRIBE(CMenuCameraSettings, CExtendedBehaviour)
    FIELDS(FOV, cullingMask, NearClippingPlane, FarClippingPlane, Depth, OcclusionCulling, background)
END
