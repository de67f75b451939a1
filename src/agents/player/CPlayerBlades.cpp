/*
 * Keeps a rotation of its own, advances it by frame time and writes it to the transform in late
 * update, replacing what the hero's turning did.
 */
#include "agents/player/CPlayerBlades.h"
#include "platform/animation/ClipPlayer.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"

DESCRIBE(CPlayerBlades, CExtendedBehaviour)
END

void CPlayerBlades::Fold() {
    if (auto* animation = Get<ClipPlayer>())
        animation->Play("BladesDisappear");
}

void CPlayerBlades::OnLateUpdate() {
    rotation = rotation * AngleAxis(ROTATION_SPEED * Time::Delta(), {0, 1, 0});
    GetTransform().SetRotation(rotation);
}
