#pragma once

enum class EAbilityId : int32_t;

// Balancing values of single abilities.
class CConfigAbilities {
public:
    static constexpr float BANDAGES_HEAL_AMOUNT = 0.3f;
    static constexpr double BoltRadiusSqrt = 8 * 8;
    static constexpr float INVICIBILITY_STAR_FREQUENCY_MIN = 8;
    static constexpr float INVICIBILITY_STAR_FREQUENCY_MAX = 12;
    static constexpr float INVICIBILITY_STAR_DURATION = 2.6f;

    // The effect of one copy of an ability. The battle and the ability's text use the same numbers.
    static float Share(EAbilityId ability); // 0: the ability has no such value
};
