/*
 * Makes a projectile laser follow its room and hands its hits to a trap above it in the scene.
 */
#pragma once
#include "agents/projectiles/CProjectileLaserBase.h"
#include "battle/rooms/IRoomListener.h"

class CTrapBase;

// A laser across the room. Its parent trap defines the damage.
class CTrapLaserLine final : public CProjectileLaserBase, public IRoomListener {
    DESCRIBED(CTrapLaserLine)

public:
    void OnRoomInited() override;
    void OnRoomActivate(bool state) override;
    // Goes through the version with the off sound, unlike a deactivation.
    void OnRoomComplete() override { SetActive(false); }
    void SetActive(bool state) override;

protected:
    void OnCreate() override;
    void OnCollisionTick(CAgent& hero) override;
    void OnCollisionDamageTick(CAgent& hero, CHitzone& hitZone, Vec3 point) override;

private:
    // Looked up once, in OnCreate; hits are dropped without it.
    Ref<CTrapBase> parentTrap;
};
