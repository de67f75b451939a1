#pragma once
#include "engine/CExtendedBehaviour.h"

class CPlayer;
class NavAgent;

// Stands on the navigation mesh in the hero's place, so that others walk round him though he walks by himself.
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
