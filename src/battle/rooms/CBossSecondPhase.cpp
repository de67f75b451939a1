/*
 * Fades the floor of a room to dark and lets a light pulse at the boss's position until the boss
 * is dead or gone, then fades back and deactivates its own object. Begin() supplies the boss and
 * the room and activates the object; from then on OnUpdate() drives the effect. Both directions of
 * the fade share one progress value, so the way back starts from wherever the fade has got to.
 */
#include "battle/rooms/CBossSecondPhase.h"
#include "ai/CAgentEnemy.h"
#include "battle/Battle.h"
#include "data/records/CConfigAiBoss.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/content/Content.h"
#include "platform/render/Light.h"
#include "platform/render/Particles.h"
#include "platform/render/Scenery.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"
#include "services/CSoundEngine.h"

DESCRIBE(CBossSecondPhase, CExtendedBehaviour)
    FIELDS(blaze, embers, depth, seconds, beat)
    ATTRIBUTES(NEEDED(blaze, embers))
END

CBossSecondPhase* CBossSecondPhase::Create() {
    return Instantiate(Content::Load<CBossSecondPhase>("battle/boss-second-phase"));
}

void CBossSecondPhase::Begin(CAgentEnemy& newBoss, Transform& room) {
    boss = &newBoss;
    // Stays null in a room without Scenery; then there is only the glow.
    ground = room.InChildren<Scenery>(true);
    isOver = false;
    GetTransform().SetPosition(boss->Position());
    GetObject().SetActive(true);
    Roar();
}

void CBossSecondPhase::OnCreate() {
    CExtendedBehaviour::OnCreate();
    // Read once as the base of the pulse, because OnUpdate() overwrites the strength of the light
    // itself.
    strength = blaze->Strength();
}

void CBossSecondPhase::Roar() {
    CurrentBattle::Shake(0.4f, 1, 0.7f);
    if (auto* kind = dynamic_cast<const CConfigAiBoss*>(boss->Config.Get()))
        CSoundEngine::PlaySound(CSoundEngine::GetSerializedBossShowroomSound(kind->showroomSound), &GetObject());
}

void CBossSecondPhase::OnUpdate() {
    // Once set, this stays true until the next Begin(), even if the boss came back to life.
    isOver = isOver || !boss || boss->IsDead();
    // A full fade takes `seconds`: with 1.2 and a frame of 0.03 seconds, share moves by 0.025. It
    // stops exactly at its target, which the comparison with 0 below relies on.
    share = MoveTowards(share, isOver ? 0 : 1, Time::Delta() / seconds);
    if (ground)
        ground->SetDarkness(depth * share);
    if (isOver) {
        ShowGlow(false);
        if (share == 0)
            GetObject().SetActive(false);
        return;
    }
    ShowGlow(!boss->IsImmortal()); // bosses are immortal while they are underground
    GetTransform().SetPosition(boss->Position());
    const float wave = std::sin(Time::SinceLevelLoad() * 2 * pi / beat);
    // Swings between half of the strength (0.75 - 0.25) and all of it (0.75 + 0.25), once per
    // beat.
    blaze->SetStrength(strength * (0.75f + 0.25f * wave));
}

void CBossSecondPhase::ShowGlow(bool on) {
    // OnUpdate() calls this again and again, but the particles may only be started or stopped on a
    // change.
    if (blaze->IsEnabled() == on)
        return;
    blaze->SetEnabled(on);
    on ? embers->Play(false) : embers->Stop(false);
}

void CBossSecondPhase::OnDestroy() {
    // The floor belongs to the room, not to this object, and would otherwise keep its last
    // darkness.
    if (ground)
        ground->SetDarkness(0);
}
