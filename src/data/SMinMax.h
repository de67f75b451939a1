#pragma once
class CSubtractiveRandom;

// A range of whole numbers, both ends included.
struct SMinMax {
    constexpr SMinMax(int pMin, int pMax) : min(pMin), max(pMax) {}
    constexpr SMinMax(int pMinMax) : SMinMax(pMinMax, pMinMax) {}

    int GetRandomValue() const; // main thread only

    int min;
    int max;

    static CSubtractiveRandom& rand(); // shared by all ranges
};
