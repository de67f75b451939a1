/*
 * Sinks the floor of a hall into gloom while a boss fights on, and makes a light flare where he
 * stands. Begin() sets the boss and the hall and wakes the object, OnUpdate() then moves the gloom
 * and the light along, and the object puts itself to sleep once the boss has fallen and the gloom
 * has lifted.
 */
#include "battle/rooms/CDarkHour.h"
#include "ai/CAgentEnemy.h"
#include "battle/Battle.h"
#include "data/records/CConfigAiBoss.h"
#include "platform/content/Content.h"
#include "platform/render/Light.h"
#include "platform/render/Particles.h"
#include "platform/render/Scenery.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"
#include "services/CSoundEngine.h"

DESCRIBE(CDarkHour, CExtendedBehaviour)
    FIELDS(blaze, embers, depth, seconds, beat)
END

CDarkHour* CDarkHour::Await() { return Instantiate(Content::Load<CDarkHour>("battle/dark-hour")); }

void CDarkHour::Begin(CAgentEnemy& newBoss, Transform& hall) {
    boss = &newBoss;
    ground = hall.InChildren<Scenery>(true);
    isOver = false;
    GetTransform().SetPosition(boss->Position());
    GetObject().SetActive(true);
    // Comes last, because it reads the boss and plays the sound on this object, which has to be
    // active by then.
    Cry();
}

void CDarkHour::OnCreate() {
    CExtendedBehaviour::OnCreate();
    strength = blaze->Strength();
}

void CDarkHour::Cry() {
    Battlefield::Shake(0.4f, 1, 0.7f);
    // An enemy without a boss config still shakes the screen, but makes no sound.
    if (auto* kind = dynamic_cast<const CConfigAiBoss*>(boss->Config.Get()))
        CSoundEngine::PlaySound(CSoundEngine::GetSerializedBossShowroomSound(kind->showroomSound), &GetObject());
}

void CDarkHour::OnUpdate() {
    isOver = isOver || !boss || boss->IsDead();
    // If he falls when share is only 0.5, the dark lifts in 0.6 seconds instead of the full 1.2.
    share = MoveTowards(share, isOver ? 0 : 1, Time::Delta() / seconds);
    if (ground)
        ground->SetGloom(depth * share);
    if (isOver) {
        Burn(false);
        // The object has to stay active until here, or the updates would end and leave the hall
        // half dark. HasBegun() therefore stays true while the dark lifts.
        if (share == 0)
            GetObject().SetActive(false);
        return;
    }
    Burn(!boss->IsImmortal()); // bosses are immortal while they are underground
    GetTransform().SetPosition(boss->Position());
    const float wave = std::sin(Time::SinceLevelLoad() * 2 * pi / beat);
    blaze->SetStrength(strength * (0.75f + 0.25f * wave));
}

void CDarkHour::Burn(bool on) {
    if (blaze->IsEnabled() == on)
        return;
    blaze->SetEnabled(on);
    on ? embers->Play(false) : embers->Stop(false);
}

void CDarkHour::OnDestroy() {
    // Covers the case that this object is destroyed in the middle of the fight: the hall must not
    // stay dark.
    if (ground)
        ground->SetGloom(0);
}
