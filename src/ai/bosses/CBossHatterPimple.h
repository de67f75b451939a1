#pragma once
#include "engine/CExtendedBehaviour.h"

class CAgentEnemy;
class Renderer;

// Grows on the tongue until it bursts: into slime on one side, and an explosion.
class CBossHatterPimple final : public CExtendedBehaviour {
    DESCRIBED(CBossHatterPimple)

public:
    static constexpr int ATTACK_COUNT = 4; // slime projectiles

    void Init(CAgentEnemy& newOwner);
    void OnPimpleAttack(bool active);
    void UpdateRenderer(); // in each frame while the tongue is out
    bool IsActive() const { return isActive; }

private:
    void ResetIntro();
    void RefreshSize();
    void Fire();

    float attackAngle = 0; // authored: direction of the slime, in degrees clockwise from the far end of the room

    Ref<Renderer> meshRenderer;
    Ref<CAgentEnemy> owner;
    float blendWeight = 0, blendSpeed = 0; // bursts at 100
    float segmentAngle = 0;                // width of the fan of slime, in degrees
    bool isActive = false;
};
