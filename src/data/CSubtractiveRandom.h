#pragma once
#include <array>
#include <cstdint>

// Repeatable random numbers: the same seed gives the same run in the game and on its server.
class CSubtractiveRandom {
public:
    CSubtractiveRandom(); // random seed
    explicit CSubtractiveRandom(int32_t seed);

    double Sample(); // 0 <= result < 1
    int32_t Next();
    int32_t Next(int32_t max);              // 0 <= result < max
    int32_t Next(int32_t min, int32_t max); // min <= result < max

private:
    int32_t InternalSample();

    std::array<int32_t, 56> a{}; // the first element isn't used
    int inext = 0;
    int inextp = 21;
};
