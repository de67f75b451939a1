/*
 * Combines the wanted game speed and the blockers into one timescale: 0 while blocked, otherwise
 * the target.
 */
#include "app/CTimeHandler.h"
#include "platform/animation/Hash.h"
#include "platform/render/Render.h"
#include "platform/scene/Time.h"

DESCRIBE(CTimeHandler, CExtendedBehaviourBase)
END

void CTimeHandler::SetTargetTimescale(float value) {
    // During a pause the new target is only remembered, as Recalculate keeps the scale at 0.
    targetTimescale = value;
    Recalculate();
}
void CTimeHandler::Recalculate() { Time::SetScale(IsBlocked() ? 0 : targetTimescale); }

// For shaders that animate during a pause. Currently not used.
void CTimeHandler::OnUpdate() {
    static constexpr int unscaledTime = Hash("_UnscaledTime");
    Render::SetGlobal(unscaledTime, static_cast<float>(Time::ForegroundSinceStart()));
}
