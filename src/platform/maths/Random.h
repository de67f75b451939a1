// Random numbers that needn't be reproducible, such as for sparks and the aim of enemies. A run has its own streams.
#pragma once
#include "platform/core/Errors.h"
#include "platform/maths/Maths.h"
#include <array>
#include <span>

namespace Random {
using State = std::array<uint32_t, 4>;

float Value();                 // 0..1, including both
float Range(float a, float b); // including both ends
int Range(int a, int end);     // excluding `end`; returns a if end <= a
Vec3 OnSphere();
Vec3 InBall();
Vec3 InDisc(); // on the floor

void Seed(uint32_t seed);
uint32_t LastSeed(); // 0: Seed was never called
State Save();
void Restore(const State& state);
void Script(std::span<const float> values); // for tests: the next results of Value, each in 0..1

// A random element of the list.
template <class List> decltype(auto) Pick(List&& list) {
    int count = static_cast<int>(std::size(list));
    if (count == 0)
        throw OutOfRange("list", "nothing to pick from");
    return list[static_cast<size_t>(Range(0, count))];
}
} // namespace Random
