/*
 * Declares the boss state that winds up, spins through the room and fires rings of blades on a
 * fixed beat, counted from the start of the state.
 */
#pragma once
#include "ai/states/CEnemyStateBlindMoveForConstantTime.h"

enum class EEnemyWeapon : int32_t;

// Spins through the room and fires a ring of blades every second.
class CEnemyStateBlindMoveForConstantTimeClownBoss final : public CEnemyStateBlindMoveForConstantTime {
    DESCRIBED(CEnemyStateBlindMoveForConstantTimeClownBoss)

public:
    static constexpr int PROJECTILES_COUNT = 10;
    static constexpr float PROJECTILES_DELAY = 1;

    void OnStateStart() override;
    void OnStateUpdate(int frame) override;
    void OnStateEnd() override;
    void AddWeapons(std::vector<EEnemyWeapon>& weapons) const override { weapons.push_back(bladesWeapon); }

private:
    void FireBlades();

    // authored
    EEnemyWeapon bladesWeapon = {};
    // Part of moveDuration, since stateTime isn't reset when the spin begins: 5 seconds leave
    // about 4.45 for moving.
    float startDelay = 0.55f;

    float nextThronProjectileFireTime = 0; // state time
    bool started = false;
};
