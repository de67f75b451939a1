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
    float degrees; // clockwise, including two full turns
};
// With an ad, new players often get the last field, which contains the ability.
SStop Roll(bool isReroll, int playerLevel);

std::vector<SLuckyWheelReward> AdRewards(std::optional<EAbilityId> ability); // silver if there is no ability
} // namespace WheelRules
