#pragma once
#include "ai/bosses/IDamageZone.h"
#include "engine/CExtendedBehaviour.h"
#include "engine/pools/IPoolable.h"
#include "platform/scene/Routine.h"

class Animator;
class CAgentAction;
class CAgentEnemy;
class ClipPlayer;

// An arm of the kraken that rises when he has lost a quarter of his health. It strikes by itself at whoever comes near,
// and shows where before it does.
class CBossTentacleMelee final : public CExtendedBehaviour, public IPoolable, public IDamageZone {
    DESCRIBED(CBossTentacleMelee)

public:
    void OnPoolInit() override;
    void OnReturnToPool() override {}
    void OnGetFromPool() override;
    void anim_Fire(); // called by the clip of the blow
    bool WillHurt(Vec3 place, float seconds) const override;

protected:
    void OnUpdate() override;

private:
    void OwnerOnOnHealthPercentageChange(float fraction);
    void AgentActionHandlerOnOnAgentAction(CAgentAction& action);
    void SetDead();
    void TryAttack();
    bool Reaches(Vec3 place) const;
    Routine PlayFadeOut(float delay);

    // authored
    float range = 0;
    std::vector<Ref<Transform>> shootPoints; // where the blow falls
    float shootPointsRadius = 0;
    Ref<Transform> modelRoot;
    Ref<ClipPlayer> damageHighlightQuad;

    Ref<Animator> anim;
    Ref<CAgentEnemy> owner;
    float nextPossibleAttackTime = 0, activationTime = 0; // level time
    std::optional<Quat> targetRotation;
};
