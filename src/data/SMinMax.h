#pragma once
class CSubtractiveRandom;

// A range of whole numbers, both ends included.
struct SMinMax {
    constexpr SMinMax(int min, int max) : min(min), max(max) {}
    constexpr SMinMax(int minMax) : SMinMax(minMax, minMax) {}

    int GetRandomValue() const; // main thread only

    int min;
    int max;

    static CSubtractiveRandom& rand(); // used by all ranges
};
