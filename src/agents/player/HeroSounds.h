/*
 * Gives names to the numeric ids under which the hero's sounds are found in the sound bank. They
 * are compile-time constants with no state or code behind them, so the header can be included
 * anywhere. A number that doesn't match the bank still compiles, so a changed id has to be checked
 * against the bank itself.
 */
#pragma once
#include <cstdint>

// Sound bank ids of the hero's sounds.
namespace HeroSounds {
constexpr uint32_t heal = 638998366;
constexpr uint32_t revenge = 966141849;
// Ids such as this one exceed 2147483647, the largest signed 32-bit value, so they must stay
// unsigned wherever they are passed on.
constexpr uint32_t secondChance = 2301965117;
constexpr uint32_t hurt = 4238301777;
constexpr uint32_t death = 1835085974;
constexpr uint32_t extraLife = 151623501;
constexpr uint32_t revive = 4126353675;

constexpr uint32_t weaponSwitch = 3893417221; // a switch group: one sound per weapon
constexpr uint32_t reloadStart = 3782632903;
constexpr uint32_t reloadEnd = 3264755353;
constexpr uint32_t shot = 3377106957;
constexpr uint32_t multishot = 2840447242;
constexpr uint32_t chargedShot = 2699199376;
constexpr uint32_t grenadeMadness = 2313734388;
constexpr uint32_t lastShot = 1173437091;
constexpr uint32_t instantKill = 2681324761;

// super items
constexpr uint32_t throwing = 652458545;
constexpr uint32_t freezeWave = 22127007;
// Start and end have separate ids, as do the blades and psycho below.
constexpr uint32_t timeMachineStart = 1020756049;
constexpr uint32_t timeMachineEnd = 3783218063;
constexpr uint32_t boxer = 2590141521;
constexpr uint32_t bladesOn = 3164588220;
constexpr uint32_t bladesOff = 3781355326;
constexpr uint32_t psychoStart = 1326919681;
constexpr uint32_t psychoEnd = 4060294863;
constexpr uint32_t turretShot = 974714367;

// abilities
constexpr uint32_t rocketStrike = 361428214;
constexpr uint32_t wolf = 767756246;
constexpr uint32_t airSupport = 146052139;
constexpr uint32_t storm = 70701197;
constexpr uint32_t stormHit = 1683409006;
constexpr uint32_t boomerangsOut = 1359082272;
constexpr uint32_t boomerangsHome = 1781119366;
constexpr uint32_t discharge = 35017326;
constexpr uint32_t demonAppears = 796066266;
constexpr uint32_t demonCaught = 4182688323;

constexpr uint32_t footstep = 4078825889;
} // namespace HeroSounds
