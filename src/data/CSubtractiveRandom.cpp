/*
 * Makes random numbers by subtracting entries of a table that the seed fills, so equal seeds give
 * equal runs. InternalSample takes one step and stores its result back in the table; Sample scales
 * it to a fraction, and the Next methods with limits fit it to their range. Two runs stay in step
 * only if they make the same calls in the same order, and a range wider than M takes two steps.
 */
#include "data/CSubtractiveRandom.h"
#include "platform/core/Errors.h"
#include <limits>
#include <random>

static constexpr int32_t M = std::numeric_limits<int32_t>::max();

// Subtracts with 32-bit overflow.
static int32_t Minus(int32_t x, int32_t y) {
    return static_cast<int32_t>(static_cast<uint32_t>(x) - static_cast<uint32_t>(y));
}
static int32_t Held(int32_t x) { return x < 0 ? x + M : x; }

CSubtractiveRandom::CSubtractiveRandom() : CSubtractiveRandom(static_cast<int32_t>(std::random_device()())) {}

CSubtractiveRandom::CSubtractiveRandom(int32_t seed) {
    // The lowest int32_t has no positive counterpart, so abs would overflow and M is used. Seeds 5
    // and -5 give the same run.
    int32_t size = seed == std::numeric_limits<int32_t>::min() ? M : std::abs(seed);
    int32_t mj = 161803398 - size;
    int32_t mk = 1;
    a[55] = mj;
    for (int i = 1, ii = 0; i <= 54; i++) {
        // Steps of 21, wrapped at 55, go 21, 42, 8 and so on and reach each slot from 1 to 54
        // once.
        ii = ii + 21 < 55 ? ii + 21 : ii + 21 - 55;
        a[ii] = mk;
        mk = Held(Minus(mj, mk));
        mj = a[ii];
    }
    for (int pass = 0; pass < 4; pass++) {
        for (int i = 1; i <= 24; i++)
            a[i] = Held(Minus(a[i], a[i + 31]));
        for (int i = 25; i <= 55; i++)
            a[i] = Held(Minus(a[i], a[i - 24]));
    }
}

int32_t CSubtractiveRandom::InternalSample() {
    inext = inext == 55 ? 1 : inext + 1;
    inextp = inextp == 55 ? 1 : inextp + 1;
    int32_t r = Minus(a[inext], a[inextp]);
    if (r == M)
        r--;
    return a[inext] = Held(r);
}

double CSubtractiveRandom::Sample() { return InternalSample() * 4.656612875245797e-10; }

int32_t CSubtractiveRandom::Next() { return InternalSample(); }

int32_t CSubtractiveRandom::Next(int32_t max) {
    if (max < 0)
        throw OutOfRange("max", "below 0");
    return static_cast<int32_t>(Sample() * max);
}

int32_t CSubtractiveRandom::Next(int32_t min, int32_t max) {
    if (min > max)
        throw OutOfRange("min", "above max");
    int64_t range = static_cast<int64_t>(max) - min;
    if (range <= M)
        return static_cast<int32_t>(Sample() * static_cast<double>(range)) + min;
    double far = InternalSample();
    if (InternalSample() % 2 == 0)
        far = -far;
    // Moves -2147483646 to 2147483646 onto 0 to 4294967292, so the division stays just below 1.
    far = (far + 2147483646.0) / 4294967293.0;
    return static_cast<int32_t>(static_cast<int64_t>(far * static_cast<double>(range)) + min);
}
