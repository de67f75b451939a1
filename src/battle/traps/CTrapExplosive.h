#pragma once
#include "battle/rooms/IRoomListener.h"
#include "data/ids/EExplosionId.h"
#include "engine/CExtendedBehaviour.h"

class ClipPlayer;

// A mine: the hero comes near, it counts down and bursts. It hurts nobody else.
class CTrapExplosive : public CExtendedBehaviour, public IRoomListener {
    DESCRIBED(CTrapExplosive)

public:
    void OnRoomInited() override {}
    void OnRoomActivate(bool state) override;
    void OnRoomComplete() override {}

protected:
    void OnUpdate() override;
    virtual Routine DoDetonate(); // ends with the mine's object: nothing follows it
    bool HasStarted() const { return detonationStarted; }

private:
    float DamageToHero() const;
    void Show(bool state);

    // authored
    float spawnChance = 1; // in each visit of the room
    float detonationStartDistance = 3;
    float detonationDelay = 1;
    Ref<ClipPlayer> countdownCircle; // its clip is one second long
    EExplosionId explosionId = EExplosionId::Grenade;
    float damage = 50;
    float radius = 3;
    float force = 0;
    float cameraShakeRadius = 10, cameraShakeForce = 1, cameraShakeDuration = 0.2f;
    Ref<ClipPlayer> anim; // there while it counts down

    bool detonationStarted = false;
};
