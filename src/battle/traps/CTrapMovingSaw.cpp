/*
 * Adds a blade to the ping-pong trap that sinks after the room is completed and is back at its
 * height on the next activation.
 */
#include "battle/traps/CTrapMovingSaw.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/render/Particles.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"

DESCRIBE(CTrapMovingSaw, CTrapMovingPingPong)
    FIELDS(sawTransform, particle, defaultYPos)
    ATTRIBUTES(NEEDED(sawTransform, particle))
END

constexpr float depth = 2, sinkSeconds = 0.3f;

void CTrapMovingSaw::OnRoomInited() {
    CTrapMovingPingPong::OnRoomInited();
    // Replaces the authored value with the height that the blade has in the scene.
    defaultYPos = sawTransform->LocalPosition().y;
}

void CTrapMovingSaw::OnRoomActivate(bool state) {
    CTrapMovingPingPong::OnRoomActivate(state);
    // A sinking that still runs would pull the blade down again after the reset.
    StopRoutine(pullDown);
    SetHeight(defaultYPos);
    particle->Play();
}

void CTrapMovingSaw::OnRoomComplete() {
    CTrapMovingPingPong::OnRoomComplete();
    pullDown = StartRoutine(PullDown());
}

Routine CTrapMovingSaw::PullDown() {
    for (float t = 0; t < sinkSeconds;) {
        t += Time::Delta();
        // Halfway, at 0.15 seconds, the blade is 1 unit down; the clamp stops a long frame at 2.
        SetHeight(defaultYPos - depth * Clamp01(t / sinkSeconds));
        co_await NextFrame();
    }
    SetHeight(defaultYPos - depth);
    particle->Stop(false);
}

void CTrapMovingSaw::SetHeight(float height) {
    Vec3 position = sawTransform->LocalPosition();
    sawTransform->SetLocalPosition({position.x, height, position.z});
}
