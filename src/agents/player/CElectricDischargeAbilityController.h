#pragma once
#include "engine/CExtendedBehaviourBase.h"

class CAgent;
class CPlayer;

// Chain lightning from the hero to the nearest enemy, and from each hit enemy to the next.
class CElectricDischargeAbilityController final : public CExtendedBehaviourBase {
    DESCRIBED(CElectricDischargeAbilityController)

public:
    static constexpr float DELAY_BETWEEN_SHOOTS = 0.7f;
    static constexpr float MAX_DISTANCE_TO_APPLY_ABILITY = 11;

    void Init(CPlayer& hero); // disabled unless the run starts with the ability

protected:
    void OnUpdate() override;

private:
    void DoCharge(Vec3 fromPos);

    Ref<CPlayer> owner;
    Ref<CAgent> flying; // target of the current bolt
    float lastDischargeTime = 0;
    std::vector<Ref<CAgent>> hittedAgents; // hit by the current chain
};
