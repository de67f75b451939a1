#pragma once
#include <cstdint>

// Sound events that all enemies share. Which sound plays depends on the enemy type, set by `enemySwitch`.
namespace AiSounds {
constexpr uint32_t enemySwitch = 2299321487; // the switch that selects the enemy type
constexpr uint32_t spawn = 1109600527;
constexpr uint32_t attack = 3585361956;
constexpr uint32_t volley = 3585361959;
constexpr uint32_t heavyAttack = 3585361958;
constexpr uint32_t eye = 3585361952;
constexpr uint32_t spines = 3585361953;
constexpr uint32_t roar = 1627178300;
constexpr uint32_t windup = 1214325869;
constexpr uint32_t storm = 825288154;
constexpr uint32_t release = 149880890;
constexpr uint32_t burst = 1854802646;
constexpr uint32_t emerge = 1808912194;
constexpr uint32_t dive = 3958476151;
} // namespace AiSounds
