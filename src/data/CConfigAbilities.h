#pragma once

enum class EAbilityId : int32_t;

// Numbers of single abilities.
class CConfigAbilities {
public:
    static constexpr float BANDAGES_HEAL_AMOUNT = 0.3f;
    static constexpr double BoltRadiusSqrt = 8 * 8;
    static constexpr float INVICIBILITY_STAR_FREQUENCY_MIN = 8;
    static constexpr float INVICIBILITY_STAR_FREQUENCY_MAX = 12;
    static constexpr float INVICIBILITY_STAR_DURATION = 2.6f;

    // By how much one copy of a gift changes its figure. The rules of a run and the gifts' texts share these numbers.
    static float Share(EAbilityId gift); // 0: it is no gift of this kind
};
