#pragma once
#include "ai/CAgentAlies.h"

class CRoomControllerBase;

// Prays for the hero after a fight, when it is time.
class CAgentMinionDarkNun final : public CAgentAlies {
    DESCRIBED(CAgentMinionDarkNun)

public:
    void DoSpawn(Vec3 newPosition, Quat rotation, float initialHealth) override;
    void OnReturnToPool() override;

private:
    void OnRoomCompleted(CRoomControllerBase* room, bool wasInitiallyCompleted);
};
