#pragma once
#include "ai/CAgentEnemy.h"

class CBossDamageCircle;

// Owns the rings that it has fired: they disappear when it dies.
class CAgentEnemyBossElectro final : public CAgentEnemy {
    DESCRIBED(CAgentEnemyBossElectro)

public:
    void AddCircle(CBossDamageCircle& circle) { circles.emplace_back(&circle); }
    void OnReturnToPool() override;

protected:
    void OnDie(float victimDamage) override;

private:
    void DestroyCircles();

    std::vector<Ref<CBossDamageCircle>> circles;
};
