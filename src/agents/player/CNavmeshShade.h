#pragma once
#include "engine/CExtendedBehaviour.h"

class CPlayer;
class NavAgent;

// Represents the hero on the navigation mesh, so that others avoid him although he isn't steered by it.
class CNavmeshShade final : public CExtendedBehaviour {
    DESCRIBED(CNavmeshShade)

public:
    static constexpr float NAV_AGENT_RADIUS = 0.7f;

    void Init(CPlayer& newPlayer);

protected:
    void OnLateUpdate() override;

private:
    Ref<CPlayer> player;
    Ref<NavAgent> navAgent;
};
