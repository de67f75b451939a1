#pragma once
#include "engine/CExtendedBehaviour.h"

class CAgentEnemy;
class Renderer;

// Swells on the tongue until it bursts: into slime to its side, and a blast.
class CBossHatterPimple final : public CExtendedBehaviour {
    DESCRIBED(CBossHatterPimple)

public:
    static constexpr int ATTACK_COUNT = 4; // drops of slime

    void Init(CAgentEnemy& newOwner);
    void OnPimpleAttack(bool active);
    void UpdateRenderer(); // in each frame in which the tongue is out
    bool IsActive() const { return isActive; }

private:
    void ResetIntro();
    void RefreshSize();
    void Fire();

    float attackAngle = 0; // authored: to which side, from the far end of the hall to the right

    Ref<Renderer> meshRenderer;
    Ref<CAgentEnemy> owner;
    float blendWeight = 0, blendSpeed = 0; // ripe at 100
    float segmentAngle = 0;                // width of the burst
    bool isActive = false;
};
