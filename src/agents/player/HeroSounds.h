#pragma once
#include <cstdint>

// What one hears of the hero, by the numbers of the sound bank.
namespace HeroSounds {
constexpr uint32_t heal = 638998366;
constexpr uint32_t revenge = 966141849;
constexpr uint32_t secondChance = 2301965117;
constexpr uint32_t hurt = 4238301777;
constexpr uint32_t death = 1835085974;
constexpr uint32_t extraLife = 151623501;
constexpr uint32_t revive = 4126353675;

constexpr uint32_t weaponSwitch = 3893417221; // a group: each weapon has its voice
constexpr uint32_t reloadStart = 3782632903;
constexpr uint32_t reloadEnd = 3264755353;
constexpr uint32_t shot = 3377106957;
constexpr uint32_t multishot = 2840447242;
constexpr uint32_t chargedShot = 2699199376;
constexpr uint32_t grenadeMadness = 2313734388;
constexpr uint32_t lastShot = 1173437091;
constexpr uint32_t instantKill = 2681324761;

constexpr uint32_t footstep = 4078825889;
} // namespace HeroSounds
