#pragma once
#include "platform/maths/Maths.h"
#include <optional>

enum class EAbilityId : int32_t;

// What a sixth of the lucky wheel holds: an ability, or silver and gold.
struct SLuckyWheelReward {
    std::optional<EAbilityId> ability;
    std::optional<int> softCurrency; // before the chapter's balance
    std::optional<int> hardCurrency;
    Color bgColor;
};
