#include "platform/navigation/MovingObstacle.h"

std::vector<MovingObstacle*>& MovingObstacle::All() {
    static std::vector<MovingObstacle*> all;
    return all;
}

float MovingObstacle::Yields(const MovingObstacle& other) const {
    if (isFixed || other.isFixed)
        return other.isFixed && !isFixed;
    float both = priority + other.priority;
    return both > 0 ? priority / both : 0.5f;
}

Vec3 MovingObstacle::StepAside(const Vec3& wish) const {
    float speed = Length(wish);
    if (speed < 0.05f)
        return wish;
    constexpr float foresight = 0.8f; // seconds that it looks ahead
    Vec3 aside;
    for (const MovingObstacle* other : All()) {
        if (other->owner == owner)
            continue;
        Vec3 offset = place - other->place;
        float room = radius + other->radius + 0.1f;
        float reach = room + (speed + Length(other->velocity)) * foresight;
        if (offset.x * offset.x + offset.z * offset.z > reach * reach ||
            std::abs(offset.y) > std::max(height, other->height))
            continue;
        // The smallest distance if both keep their velocities.
        offset.y = 0;
        Vec3 closing = wish - other->velocity;
        closing.y = 0;
        float along = Dot(offset, closing), pace = SqrLength(closing);
        if (along >= 0 || pace < 1e-6f)
            continue;
        float when = std::min(-along / pace, foresight);
        Vec3 miss = offset + closing * when;
        float gap = Length(miss);
        if (gap >= room)
            continue;
        // On a head-on course, both pass on their right.
        Vec3 side = gap > 0.05f ? miss / gap : Vec3{wish.z, 0, -wish.x} / speed;
        aside += side * ((room - gap) / room * (1.2f - when / foresight) * 2 * Yields(*other));
    }
    if (aside == Vec3{})
        return wish;
    Vec3 turned = wish + aside * speed;
    float length = Length(turned);
    return length > speed ? turned * (speed / length) : turned;
}
