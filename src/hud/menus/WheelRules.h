#pragma once
#include "hud/menus/SLuckyWheelReward.h"
#include <vector>

enum class EAbilityId : int32_t;

// Where the lucky wheel of a run stops, and what it offers for an ad.
namespace WheelRules {
constexpr int fields = 6;
constexpr float fieldDegrees = 360.0f / fields;

struct SStop {
    int field;     // the one below the pointer
    float degrees; // to turn with the clock, two whole turns included
};
// For an ad, who is new at the game often gets the last field, where the ability lies.
SStop Roll(bool isReroll, int playerLevel);

std::vector<SLuckyWheelReward> AdRewards(std::optional<EAbilityId> ability); // silver where there is none
} // namespace WheelRules
