// Chance for what need not repeat, such as sparks and voices. The streams of a run belong to the game.
#pragma once
#include "platform/core/Errors.h"
#include "platform/maths/Maths.h"
#include <array>
#include <span>

namespace Random {
using State = std::array<uint32_t, 4>;

float Value();                 // 0..1, both ends can come
float Range(float a, float b); // both ends can come
int Range(int a, int end);     // end never comes; end <= a gives a
Vec3 OnSphere();
Vec3 InBall();
Vec2 InDisc();

void Seed(uint32_t seed);
uint32_t LastSeed(); // 0: none was given
State Save();
void Restore(const State& state);
void Script(std::span<const float> values); // for tests: the next values, each 0..1

// One of a list.
template <class List> decltype(auto) Pick(List&& list) {
    int count = static_cast<int>(std::size(list));
    if (count == 0)
        throw OutOfRange("list", "nothing to pick from");
    return list[static_cast<size_t>(Range(0, count))];
}
} // namespace Random
