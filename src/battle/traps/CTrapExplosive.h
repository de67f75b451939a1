#pragma once
#include "battle/rooms/IRoomListener.h"
#include "data/ids/EExplosionId.h"
#include "engine/CExtendedBehaviour.h"

class ClipPlayer;

// A mine: counts down when the hero comes near, then explodes. Only damages the hero.
class CTrapExplosive : public CExtendedBehaviour, public IRoomListener {
    DESCRIBED(CTrapExplosive)

public:
    void OnRoomInited() override {}
    void OnRoomActivate(bool state) override;
    void OnRoomComplete() override {}

protected:
    void OnUpdate() override;
    virtual Routine DoDetonate(); // must be the last step, because it deactivates the object
    bool HasStarted() const { return detonationStarted; }

private:
    float DamageToHero() const;
    void Show(bool state);

    // authored
    float spawnChance = 1; // rolled each time the room is entered
    float detonationStartDistance = 3;
    float detonationDelay = 1;
    Ref<ClipPlayer> countdownCircle; // its clip is one second long
    EExplosionId explosionId = EExplosionId::Grenade;
    float damage = 50;
    float radius = 3;
    float force = 0;
    float cameraShakeRadius = 10, cameraShakeForce = 1, cameraShakeDuration = 0.2f;
    Ref<ClipPlayer> anim; // visible during the countdown

    bool detonationStarted = false;
};
