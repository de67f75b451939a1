#pragma once
#include <cstdint>

// Sound ids of buttons and menus.
namespace UiSounds {
constexpr uint32_t press = 2099555730;
constexpr uint32_t menuOpens = 421153486;
constexpr uint32_t menuCloses = 1357484874;
constexpr uint32_t won = 1627701963; // on a wheel or in an air drop
constexpr uint32_t gain = 2917118056;
constexpr uint32_t loss = 2695738655;
constexpr uint32_t tick = 3592141553; // in each of the last seconds
} // namespace UiSounds
