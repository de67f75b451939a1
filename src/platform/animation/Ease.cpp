/*
 * Turns a part of a duration into eased progress. Eased settles both ends and the linear kind
 * itself; for the rest it takes an ease-in curve from a table and mirrors it for the Out and InOut
 * variants.
 */
#include "platform/animation/Ease.h"
#include "platform/maths/Maths.h"

namespace {
// Four parabolas, each lower than the previous one.
float Bounce(float t) {
    constexpr float steep = 7.5625f;
    struct Arch {
        float end, middle, floor;
    };
    constexpr Arch arches[] = {
        {1 / 2.75f, 0, 0},
        {2 / 2.75f, 1.5f / 2.75f, 0.75f},
        {2.5f / 2.75f, 2.25f / 2.75f, 0.9375f},
        {1, 2.625f / 2.75f, 0.984375f},
    };
    for (const Arch& arch : arches)
        if (t < arch.end)
            return steep * (t - arch.middle) * (t - arch.middle) + arch.floor;
    return 1;
}

// The In variant of each family. The Out and InOut variants are derived from it.
constexpr float (*families[])(float) = {
    [](float t) { return 1 - std::cos(t * pi / 2); },
    [](float t) { return t * t; },
    [](float t) { return t * t * t; },
    [](float t) { return t * t * t * t; },
    [](float t) { return t * t * t * t * t; },
    [](float t) { return std::exp2(10 * t - 10); },
    [](float t) { return 1 - std::sqrt(1 - t * t); },
    [](float t) { return -std::exp2(10 * t - 10) * std::sin((10 * t - 10.75f) * 2 * pi / 3); },
    [](float t) { return t * t * (2.70158f * t - 1.70158f); },
    [](float t) { return 1 - Bounce(1 - t); },
};
} // namespace

float Eased(EaseKind kind, float time) {
    if (time <= 0)
        return 0;
    if (time >= 1)
        return 1;
    if (kind == EaseKind::Linear)
        return time;
    // Linear is 0, so the families start at 1, and the table must keep the order of the enum.
    // OutCubic is 8: index 7 gives family 2, t * t * t, and remainder 1, the Out variant.
    int index = static_cast<int>(kind) - 1;
    float (*easeIn)(float) = families[index / 3];
    switch (index % 3) {
    case 0:
        return easeIn(time);
    case 1:
        return 1 - easeIn(1 - time);
    // The curve at double speed and half height, then its mirror image; both halves meet at 0.5.
    default:
        return time < 0.5f ? easeIn(2 * time) / 2 : 1 - easeIn(2 - 2 * time) / 2;
    }
}
