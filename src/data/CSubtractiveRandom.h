#pragma once
#include <array>
#include <cstdint>

// Repeatable random numbers: the same seed gives the same run here and on the game server.
class CSubtractiveRandom {
public:
    CSubtractiveRandom(); // nobody can foresee this one
    explicit CSubtractiveRandom(int32_t seed);

    double Sample(); // 0 to below 1
    int32_t Next();
    int32_t Next(int32_t max);              // 0 to below max
    int32_t Next(int32_t min, int32_t max); // min to below max

private:
    int32_t InternalSample();

    std::array<int32_t, 56> a{}; // the first is not used
    int inext = 0;
    int inextp = 21;
};
