#pragma once

// Numbers of single abilities.
class CConfigAbilities {
public:
    static constexpr float BANDAGES_HEAL_AMOUNT = 0.3f;
    static constexpr double BoltRadiusSqrt = 8 * 8;
    static constexpr float INVICIBILITY_STAR_FREQUENCY_MIN = 8;
    static constexpr float INVICIBILITY_STAR_FREQUENCY_MAX = 12;
    static constexpr float INVICIBILITY_STAR_DURATION = 2.6f;
    static constexpr float SLOW_PROJECTILES_MODIFICATOR_PER_ABILITY_STACK = 0.15f;
};
