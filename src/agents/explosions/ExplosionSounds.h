#pragma once
#include <cstdint>

// Sound bank ids of explosions.
namespace ExplosionSounds {
constexpr uint32_t grenade = 3355065672;
constexpr uint32_t mortar = 487870377;
constexpr uint32_t flare = 3752303520;
constexpr uint32_t slime = 1854802646;
constexpr uint32_t corpse = 149880890;
} // namespace ExplosionSounds
