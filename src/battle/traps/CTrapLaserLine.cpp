/*
 * Lets a room switch a laser on and off, with sounds, and passes its hits on as contact with the
 * parent trap. Whoever is hit is thus given the trap's collider, not the laser.
 */
#include "battle/traps/CTrapLaserLine.h"
#include "agents/CAgent.h"
#include "battle/CObjectLayer.h"
#include "battle/traps/CTrapBase.h"
#include "services/CSoundEngine.h"

DESCRIBE(CTrapLaserLine, CProjectileLaserBase)
END

constexpr uint32_t onSound = 2027764990, offSound = 1711251460;

void CTrapLaserLine::OnCreate() {
    CProjectileLaserBase::OnCreate();
    SetCollisons(CObjectLayerMask::Player() | CObjectLayerMask::StaticGeometry() | CObjectLayerMask::Enemies());
    parentTrap = InParents<CTrapBase>(true);
    BaseInit();
}

// Calls the base directly, as SetActive here would play the off sound.
void CTrapLaserLine::OnRoomInited() { CProjectileLaserBase::SetActive(false); }

void CTrapLaserLine::OnRoomActivate(bool state) {
    if (state)
        SetActive(true);
    else
        CProjectileLaserBase::SetActive(false);
}

void CTrapLaserLine::SetActive(bool state) {
    CProjectileLaserBase::SetActive(state);
    CSoundEngine::PlaySound(state ? onSound : offSound, &GetObject());
}

void CTrapLaserLine::OnCollisionTick(CAgent& hero) {
    // Without a parent trap there is no collider to pass on, so the tick is dropped.
    if (parentTrap)
        hero.OnCollisionTick(parentTrap->Collider());
}

void CTrapLaserLine::OnCollisionDamageTick(CAgent& hero, CHitzone&, Vec3) {
    if (parentTrap)
        hero.OnCollisionDamageTick(parentTrap->Collider());
}
