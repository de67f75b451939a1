/*
 * Declares an attack in timed phases: their lengths are constants, while the damage radius and the
 * distance at which the fighter emerges are authored.
 */
#pragma once
#include "ai/states/CEnemyStateWithTimer.h"
#include "data/ids/EEnemyWeapon.h"

class CAgentEnemyDiver;

// Digs into the ground, emerges beside the hero, and attacks.
class CEnemyStateZombieDiver final : public CEnemyStateWithTimer {
    DESCRIBED(CEnemyStateZombieDiver)

public:
    // The numbers don't give the order of play, which is Dive, Underground, Emerge, Attack.
    INNER_ENUM(EDiverState, int32_t, None = 0, Dive = 1, Emerge = 2, Underground = 3, Attack = 4)

    // seconds
    static constexpr float DIVE_DURATION = 1, EMERGE_DURATION = 1, UNDERGROUND_DURATION = 2.7f;
    // Both event times count from the start of their own phase and must lie before its end: 2.2 of
    // 2.7 s and 0.33 of 0.667 s.
    static constexpr float UNDERGROUND_TELEPORT_TIME = 2.2f, ATTACK_TIME = 0.33f, ATTACK_DURATION = 0.667f;

    void OnStateStart() override;
    void OnStateUpdate(int frame) override;
    void OnStateEnd() override;
    void AddNextStates(std::vector<EEnemyStateId>& next) const override { next.push_back(EEnemyStateId::Idle); }
    void AddWeapons(std::vector<EEnemyWeapon>& weapons) const override {
        weapons.push_back(EEnemyWeapon::ZombieDiverGun);
    }
    void OnBuild(const CAgentAi& body, const CConfigAi& config, BuildContext& context) const override;

private:
    // Every change to a running phase goes through here, so that phase, length and timer change
    // together.
    void Begin(EDiverState next, float duration);
    void StartDive();
    void UpdateDive();
    void StartUnderground();
    void UpdateUnderground();
    void TeleportToPlayer();
    void StartEmerge();
    void UpdateEmerge();
    void StartAttack();
    void UpdateAttack();
    void FireMelee();
    CAgentEnemyDiver& Diver() const;

    // authored
    float damageRadius = 3;
    float emergeDistance = 2; // distance to the hero

    // None outside a run; OnStateEnd uses it to tell whether the fighter is still underground.
    EDiverState state = EDiverState::None;
    float stateDuration = 0;
    // Each lets its event happen once, and is cleared when the phase of that event starts.
    bool attacked = false, teleported = false;
};
