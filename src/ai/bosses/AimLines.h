#pragma once
#include "platform/maths/Maths.h"
#include <vector>

// The lines by which a boss shows where he is about to fire. They go with their owner. Where no battle is, nobody draws
// them.
class AimLines {
public:
    AimLines() = default;
    AimLines(const AimLines&) = delete;
    AimLines& operator=(const AimLines&) = delete;
    ~AimLines() { Clear(); }

    void Draw(Vec3 from, Vec3 direction, int bounces = 0);
    void Clear();

private:
    std::vector<int> keys;
};
