#include "agents/targets/CEnemyMarkersController.h"
#include "engine/bundles/CBundleEnumAttribute.h"
#include "platform/scene/Transform.h"

DESCRIBE(CEnemyMarkersController::CEnemyMarker)
    FIELDS(markerType, markerBundledTemplate)
END

DESCRIBE(CEnemyMarkersController, CExtendedBehaviour)
    FIELDS(markers)
END

void CEnemyMarkersController::Init() {}
void CEnemyMarkersController::SetTarget(Transform*, EEnemyMarkerType) {}
void CEnemyMarkersController::OnLateUpdate() {}
