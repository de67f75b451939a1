#pragma once
#include "engine/CExtendedBehaviour.h"

class CAgent;
class NavAgent;

// Represents the hero on the navigation mesh, so that others avoid him although he isn't steered by it.
class CNavmeshShade final : public CExtendedBehaviour {
    DESCRIBED(CNavmeshShade)

public:
    static constexpr float NAV_AGENT_RADIUS = 0.7f;

    void Init(CAgent& newPlayer);

protected:
    void OnLateUpdate() override;

private:
    Ref<CAgent> player;
    Ref<NavAgent> navAgent;
};
