#pragma once
#include "data/ids/ETutorialState.h"
#include <algorithm>
#include <array>

// The steps of the tutorial in their order. Their numbers have a different order.
inline constexpr std::array tutorialSteps{
    ETutorialState::None,
    ETutorialState::FirstIntroCompleted,
    ETutorialState::IngamePhaseCompleted,
    ETutorialState::MenuChestPhaseCompleted,
    ETutorialState::MenuEquipPhaseCompleted,
    ETutorialState::MenuSkillPhaseCompleted,
    ETutorialState::MenuPerkPhaseCompleted,
};

// True if `step` is completed at `state`. Unknown steps count as completed.
constexpr bool HasCompleted(ETutorialState state, ETutorialState step) {
    const auto found = std::ranges::find(tutorialSteps, step);
    return found == tutorialSteps.end() || std::ranges::find(tutorialSteps, state) >= found;
}
