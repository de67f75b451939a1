#pragma once
#include "platform/maths/Maths.h"
#include <vector>

// Lines that show where a boss is about to fire. They disappear with this object. Nothing is drawn outside of a battle.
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
