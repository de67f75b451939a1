#pragma once
#include "ai/bosses/IDamageZone.h"
#include "engine/CExtendedBehaviour.h"
#include "engine/pools/IPoolable.h"
#include "platform/scene/Routine.h"

class Animator;
class CAgentAction;
class CAgentEnemy;
class ClipPlayer;

// An arm of the kraken that rises when the boss has lost a quarter of its health. It attacks a hero who comes near, and
// marks the area before it hits.
class CBossTentacleMelee final : public CExtendedBehaviour, public IPoolable, public IDamageZone {
    DESCRIBED(CBossTentacleMelee)

public:
    void OnPoolInit() override;
    void OnReturnToPool() override {}
    void OnGetFromPool() override;
    void anim_Fire(); // called by the attack's clip
    bool WillHurt(Vec3 position, float seconds) const override;

protected:
    void OnUpdate() override;

private:
    void OwnerOnOnHealthPercentageChange(float fraction);
    void AgentActionHandlerOnOnAgentAction(CAgentAction& action);
    void SetDead();
    void TryAttack();
    void FitZoneToRoom(Vec3 direction);
    bool Reaches(Vec3 position) const;
    Routine PlayFadeOut(float delay); // of the marked area

    // authored
    float range = 0;
    std::vector<Ref<Transform>> shootPoints; // centres of the damaged area
    float shootPointsRadius = 0;
    Ref<Transform> modelRoot;
    Ref<ClipPlayer> damageHighlightQuad;
    std::vector<Ref<Transform>> zoneParts; // of damageHighlightQuad; shortened at the near wall

    Ref<Animator> anim;
    Ref<CAgentEnemy> owner;
    float nextPossibleAttackTime = 0, activationTime = 0; // level time
    std::optional<Quat> targetRotation;
};
