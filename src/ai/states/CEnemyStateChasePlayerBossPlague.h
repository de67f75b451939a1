/*
 * Layers a time limit over the inherited chase: the limit is drawn anew at each start and checked
 * before the base update.
 */
#pragma once
#include "ai/states/CEnemyStateChasePlayer.h"

// Chooses another state after two to three seconds.
class CEnemyStateChasePlayerBossPlague final : public CEnemyStateChasePlayer {
    DESCRIBED(CEnemyStateChasePlayerBossPlague)

public:
    void OnStateStart() override;
    void OnStateUpdate(int frame) override;
    void OnStateEnd() override;
    void AddNextStates(std::vector<EEnemyStateId>& next) const override;

private:
    void PlaySparksParticle(bool state);

    // authored
    bool setChargeAnim = false;
    // 0 means that no sound is played.
    uint32_t startStateSound = 0, endStateSound = 0;

    float goNextStateTime = 0;
};
