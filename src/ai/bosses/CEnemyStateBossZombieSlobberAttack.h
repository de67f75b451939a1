#pragma once
#include "ai/bosses/CEnemyStateBossLeaping.h"

enum class EEnemyWeapon : int32_t;

// Pounds the ground when the hero is near, throws a grenade at him, or leaps onto him from a distance.
class CEnemyStateBossZombieSlobberAttack final : public CEnemyStateBossLeaping {
    DESCRIBED(CEnemyStateBossZombieSlobberAttack)

public:
    struct CSlobberData {
        DESCRIBED(CSlobberData)
    };
    INNER_ENUM(ESlobberState, int32_t, None = 0, Melee = 1, Jump = 2, Grenade = 3)

    // seconds
    static constexpr float MELEE_FIRE_TIME = 0.84f, MELEE_END_TIME = 1.6f;
    static constexpr float GRENADE_PROJECTILE_SHOW_TIME = 0.61f, GRENADE_FIRE_TIME = 1.22f, GRENADE_END_TIME = 1.86f;

    void OnStateStart() override;
    void OnStateUpdate(int frame) override;
    void OnStateEnd() override;
    void AddWeapons(std::vector<EEnemyWeapon>& weapons) const override;

private:
    ESlobberState GetState() const; // random
    void StartAttack();
    void ShowReach(bool on) const; // a ring on the floor before the attack
    void UpdateMelee();
    void UpdateGrenade();

    CSlobberData data; // authored

    ESlobberState state = ESlobberState::None;
    bool projectileVisible = false;
};
