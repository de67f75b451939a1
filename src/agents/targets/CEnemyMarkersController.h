#pragma once
#include "data/ids/EEnemyMarkerType.h"
#include "engine/CExtendedBehaviour.h"
#include "engine/bundles/SBundleLink.h"
#include "platform/core/OrderedMap.h"

// Shows a marker on the floor under the hero's target.
class CEnemyMarkersController final : public CExtendedBehaviour {
    DESCRIBED(CEnemyMarkersController)

public:
    struct CEnemyMarker {
        DESCRIBED(CEnemyMarker)
        EEnemyMarkerType markerType = EEnemyMarkerType::None;
        SBundleLink markerBundledTemplate;
    };

    void Init();
    void SetTarget(Transform* target, EEnemyMarkerType type); // null hides the marker

protected:
    void OnLateUpdate() override;

private:
    void Follow();

    std::vector<CEnemyMarker> markers; // authored, each type once

    OrderedMap<EEnemyMarkerType, Ref<SceneObject>> db;
    Ref<SceneObject> currentMarker;
    Ref<Transform> currentTarget;
};
