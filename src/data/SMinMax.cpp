/*
 * Draws random values for ranges from one shared generator, created on first use.
 */
#include "data/SMinMax.h"
#include "data/CSubtractiveRandom.h"

CSubtractiveRandom& SMinMax::rand() {
    static CSubtractiveRandom shared;
    return shared;
}

// Next leaves out its upper end: 2 to 5 needs Next(2, 6).
int SMinMax::GetRandomValue() const { return rand().Next(min, max + 1); }
