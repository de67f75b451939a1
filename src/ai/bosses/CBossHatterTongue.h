#pragma once
#include "ai/bosses/IDamageZone.h"
#include "engine/CExtendedBehaviour.h"

class CAgentEnemy;
class CBossHatterPimple;
class Renderer;

// The hatter's tongue on the floor: damages on contact and lets pimples grow.
class CBossHatterTongue final : public CExtendedBehaviour, public IDamageZone {
    DESCRIBED(CBossHatterTongue)

public:
    static constexpr float DAMAGE_TICK = 0.75f; // seconds

    void Init(CAgentEnemy& newOwner);
    void OnEnemySpawn();
    void OnTongueAttack(bool active);
    void OnPimpleAttack(int id);
    bool WillHurt(Vec3 position, float seconds) const override;

protected:
    void OnUpdate() override;

private:
    void DealDamage() const;

    // authored
    std::vector<Ref<CBossHatterPimple>> pimples;
    std::vector<Ref<Transform>> damagePositions; // points along the tongue
    Ref<Renderer> meshRenderer;
    float damageRadius = 0;

    Ref<CAgentEnemy> owner;
    float stateTime = 0; // seconds since the last damage
    bool isActive = false;
};
