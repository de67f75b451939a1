#pragma once
#include "ai/states/CEnemyStateBlindMoveForConstantTime.h"

enum class EEnemyWeapon : int32_t;

// Rolls up and bounces through the room; some variants leave thorns behind.
class CEnemyStateBlindMoveForConstantTimeRatBoss final : public CEnemyStateBlindMoveForConstantTime {
    DESCRIBED(CEnemyStateBlindMoveForConstantTimeRatBoss)

public:
    void OnStateStart() override;
    void OnStateUpdate(int frame) override;
    void OnStateEnd() override;
    void AddWeapons(std::vector<EEnemyWeapon>& weapons) const override;

private:
    void DoEnd();
    void TryFireThorn();

    // authored
    uint32_t soundId = 0; // played when it unrolls
    EEnemyWeapon thornProjectileWeapon = {};
    float thornProjectilesCadency = 0.4f;

    bool started = false;
    float nextThronProjectileFireTime = 0; // level time
};
