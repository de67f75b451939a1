#pragma once
#include "data/ids/ETutorialState.h"
#include <algorithm>
#include <array>

// The lessons of the first hour in the order in which they are learnt, which isn't that of their numbers.
inline constexpr std::array lessons{
    ETutorialState::None,
    ETutorialState::FirstIntroCompleted,
    ETutorialState::IngamePhaseCompleted,
    ETutorialState::MenuChestPhaseCompleted,
    ETutorialState::MenuEquipPhaseCompleted,
    ETutorialState::MenuSkillPhaseCompleted,
    ETutorialState::MenuPerkPhaseCompleted,
};

// Whether somebody who stands at `state` has `lesson` behind him. Nobody waits for one that there isn't.
constexpr bool HasLearnt(ETutorialState state, ETutorialState lesson) {
    const auto place = std::ranges::find(lessons, lesson);
    return place == lessons.end() || std::ranges::find(lessons, state) >= place;
}
