#pragma once
#include "engine/CBlockers.h"
#include "engine/CExtendedBehaviour.h"
#include <limits>

class CPlayer;

// Makes the hero immortal for a moment at intervals.
class CPlayerInvicibleStarAbility final : public CExtendedBehaviour {
    DESCRIBED(CPlayerInvicibleStarAbility)

public:
    void Init(CPlayer& hero); // inactive until the ability is learned
    void Activate();

protected:
    void OnUpdate() override;

private:
    Routine ShowEnding();

    Ref<CPlayer> player;
    float nextActivationTime = std::numeric_limits<float>::infinity();
    float immortalityStopTime = std::numeric_limits<float>::infinity();
    CBlockers::Hold immortalityLock;
    RoutineHandle reviveImmortailityTimer;
};
