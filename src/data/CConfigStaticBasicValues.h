#pragma once
#include "data/CConfigStaticLevelUpRewards.h"
#include "data/ids/EErrorState.h"
#include <array>
#include <optional>

enum class EChapterId : int32_t;
struct Vec2;

// Energy, the lucky wheel in boss rooms, and the value of silver in each chapter.
class CConfigStaticBasicValues {
public:
    // A field of the lucky wheel in boss rooms: silver or gold.
    struct SWheelCurrency {
        std::optional<int> softCurrency;
        std::optional<int> hardCurrency;
    };
    struct SShake {
        float duration;
        float speed;
        float magnitude;
    };

    // `currentSoftCurrency`: the amount for the first chapter.
    static int GetBalancedSoftCurrency(EChapterId chapterId, int currentSoftCurrency);
    static int GetPercentageSoftCurrencyBonus(EChapterId chapter);
    // The camera shake when the hero is hit.
    static SShake GetIncommingdamageShake(float damage, const Vec2& currentShakePower, float playerMaxHealth);

    static constexpr int costEnergyPerGame = 5;
    static constexpr int ENERGY_COST_PER_GAME_IN_HERO_MODE = 5;
    static constexpr int timeToNextEnergy = 540; // seconds
    static constexpr int maxEnergy = 25;
    static constexpr std::array<SWheelCurrency, 3> BossRoomLuckyWheel{{{50, {}}, {100, {}}, {300, {}}}};
    static constexpr std::array<SWheelCurrency, 5> BossRoomAdLuckyWheel{
        {{50, {}}, {{}, 30}, {100, {}}, {{}, 10}, {300, {}}}};
    // After these errors, the copy of the account on this device is deleted.
    static constexpr std::array whenToDeleteLocalData{EErrorState::InternalHitError, EErrorState::InvalidPrefix};
    static constexpr CConfigStaticLevelUpRewards levelUpRewards{};
};
