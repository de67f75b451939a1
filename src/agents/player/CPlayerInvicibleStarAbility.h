#pragma once
#include "engine/CBlockers.h"
#include "engine/CExtendedBehaviour.h"
#include <limits>

class CPlayer;

// Now and then nothing can hurt the hero for a moment.
class CPlayerInvicibleStarAbility final : public CExtendedBehaviour {
    DESCRIBED(CPlayerInvicibleStarAbility)

public:
    void Init(CPlayer& hero); // sleeps until the gift is taken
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
