/*
 * Switches an object on and moves it to a height of its own, then restores its earlier state and
 * height on request. SetState keeps the original values in two optionals, and Revert uses and
 * empties them. Revert without an earlier SetState changes nothing and logs nothing.
 */
#include "engine/scene/CLightMapSettings.h"
#include "platform/animation/ClipPlayer.h"
#include "platform/core/Log.h"
#include "platform/scene/Transform.h"

DESCRIBE(CLightMapSettings, Component)
    FIELDS(yValue, automaticSetYValue)
END

namespace {
constexpr float distance = 200; // height difference between two lifted objects

void SetHeight(Transform& transform, float y) {
    Vec3 position = transform.Position();
    transform.SetPosition({position.x, y, position.z});
}
} // namespace

void CLightMapSettings::SetState(int yCounter) {
    // Saved only once, so a second SetState before Revert doesn't replace the original state with
    // the lifted one.
    if (!prevActive)
        prevActive = GetObject().IsActive();
    GetObject().SetActive(true);
    if (auto* timeline = Get<ClipPlayer>()) {
        timeline->Stop();
        timeline->Apply();
        Log::Warning("This object holds a timeline player", &GetObject());
    }
    if (!prevPositionY)
        prevPositionY = Position().y;
    // For example, counter 3 gives a height of 600. With automaticSetYValue off, the counter is
    // ignored and yValue is the height.
    SetHeight(GetTransform(), automaticSetYValue ? static_cast<float>(yCounter) * distance : yValue);
}

void CLightMapSettings::Revert() {
    bool changed = prevPositionY.has_value();
    if (prevActive) {
        changed |= GetObject().IsActive() != *prevActive;
        GetObject().SetActive(*prevActive);
        prevActive.reset();
    }
    if (prevPositionY) {
        SetHeight(GetTransform(), *prevPositionY);
        prevPositionY.reset();
    }
    if (changed)
        Log::Info("CLightMapSettings reverted");
}
