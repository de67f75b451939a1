#pragma once
#include "data/ids/ETutorialState.h"
#include <algorithm>
#include <array>

// The steps of the tutorial in their order. Their numbers have a different order.
inline constexpr std::array lessons{
    ETutorialState::None,
    ETutorialState::FirstIntroCompleted,
    ETutorialState::IngamePhaseCompleted,
    ETutorialState::MenuChestPhaseCompleted,
    ETutorialState::MenuEquipPhaseCompleted,
    ETutorialState::MenuSkillPhaseCompleted,
    ETutorialState::MenuPerkPhaseCompleted,
};

// True if `step` is completed at `state`. Unknown steps count as completed.
constexpr bool HasLearnt(ETutorialState state, ETutorialState lesson) {
    const auto place = std::ranges::find(lessons, lesson);
    return place == lessons.end() || std::ranges::find(lessons, state) >= place;
}
