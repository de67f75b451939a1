#pragma once
#include "platform/maths/Maths.h"
#include <optional>

enum class EAbilityId : int32_t;

// The content of one field of the lucky wheel: an ability, or silver and gold.
struct SLuckyWheelReward {
    std::optional<EAbilityId> ability;
    std::optional<int> softCurrency; // before the chapter's factor
    std::optional<int> hardCurrency;
    Color bgColor;
};
