/*
 * Keeps one hidden marker object per type and moves the chosen one along with the current target.
 * Init must run before SetTarget, which looks the marker up by type.
 */
#include "agents/targets/CEnemyMarkersController.h"
#include "app/CBaseGame.h"
#include "app/bundles/CBundleManager.h"
#include "platform/scene/Transform.h"

DESCRIBE(CEnemyMarkersController::CEnemyMarker)
    FIELDS(markerType, markerBundledTemplate)
END

DESCRIBE(CEnemyMarkersController, CExtendedBehaviour)
    FIELDS(markers)
END

constexpr Vec3 aboveFloor{0, 0.05f, 0};

void CEnemyMarkersController::Init() {
    for (const CEnemyMarker& marker : markers) {
        auto* bundles = CBaseGame::Instance()->BundleManager();
        auto* copy = bundles->Instantiate<Transform>(marker.markerBundledTemplate, &GetTransform());
        // A template that can't be created leaves its type out of the table; SetTarget then shows
        // nothing for it.
        if (!copy)
            continue;
        copy->GetObject().SetActive(false);
        db.Add(marker.markerType, &copy->GetObject());
    }
}

void CEnemyMarkersController::SetTarget(Transform* target, EEnemyMarkerType type) {
    // Repeated calls with the same target cost nothing. The type isn't compared, so it matters
    // only when the target changes.
    if (currentTarget == target)
        return;
    if (currentMarker)
        currentMarker->SetActive(false);
    currentTarget = nullptr;
    currentMarker = nullptr;
    Ref<SceneObject>* marker = target ? db.Find(type) : nullptr;
    if (!marker || !*marker)
        return;
    currentTarget = target;
    currentMarker = *marker;
    // Placed before it is activated, or it could appear at its previous position first.
    Follow();
    currentMarker->SetActive(true);
}

void CEnemyMarkersController::OnLateUpdate() { Follow(); }

void CEnemyMarkersController::Follow() {
    if (currentMarker && currentTarget)
        currentMarker->GetTransform().SetPosition(currentTarget->Position() + aboveFloor);
}
