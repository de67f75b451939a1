#pragma once
#include "ai/CAgentAlies.h"

class CRoomControllerBase;

// Prays after a fight to heal the hero, if healing is due.
class CAgentMinionDarkNun final : public CAgentAlies {
    DESCRIBED(CAgentMinionDarkNun)

public:
    void DoSpawn(Vec3 newPosition, Quat rotation, float initialHealth) override;
    void OnReturnToPool() override;

private:
    void OnRoomCompleted(CRoomControllerBase* room, bool wasInitiallyCompleted);
};
