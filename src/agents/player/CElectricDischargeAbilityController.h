#pragma once
#include "engine/CExtendedBehaviourBase.h"

class CAgent;
class CPlayer;

// Lightning leaps from the hero to the nearest enemy, and from each struck one to the next.
class CElectricDischargeAbilityController final : public CExtendedBehaviourBase {
    DESCRIBED(CElectricDischargeAbilityController)

public:
    static constexpr float DELAY_BETWEEN_SHOOTS = 0.7f;
    static constexpr float MAX_DISTANCE_TO_APPLY_ABILITY = 11;

    void Init(CPlayer& hero); // works in runs that begin with the gift

protected:
    void OnUpdate() override;

private:
    void DoCharge(Vec3 fromPos);

    Ref<CPlayer> owner;
    Ref<CAgent> flying; // whom the present leap seeks
    float lastDischargeTime = 0;
    std::vector<Ref<CAgent>> hittedAgents; // by the present chain
};
