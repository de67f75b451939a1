/*
 * Bends a desired velocity so that a moving object passes the others. AvoidOthers predicts the
 * closest approach to each obstacle in the shared list All and adds a push aside for those it
 * would come too near, scaled by ShareOfAvoidance. The list doesn't own its entries, so whoever
 * adds one must remove it before it dies.
 */
#include "platform/navigation/MovingObstacle.h"

std::vector<MovingObstacle*>& MovingObstacle::All() {
    static std::vector<MovingObstacle*> all;
    return all;
}

float MovingObstacle::ShareOfAvoidance(const MovingObstacle& other) const {
    if (isFixed || other.isFixed)
        return other.isFixed && !isFixed;
    // Priorities 30 and 50 give shares of 0.375 and 0.625, which add up to 1. Two zeros share
    // equally.
    float both = priority + other.priority;
    return both > 0 ? priority / both : 0.5f;
}

Vec3 MovingObstacle::AvoidOthers(const Vec3& desired) const {
    float speed = Length(desired);
    // Also keeps the divisions by speed below away from zero.
    if (speed < 0.05f)
        return desired;
    constexpr float foresight = 0.8f; // seconds that it looks ahead
    Vec3 aside;
    for (const MovingObstacle* other : All()) {
        if (other->owner == owner)
            continue;
        Vec3 offset = position - other->position;
        float minDistance = radius + other->radius + 0.1f;
        float reach = minDistance + (speed + Length(other->velocity)) * foresight;
        if (offset.x * offset.x + offset.z * offset.z > reach * reach ||
            std::abs(offset.y) > std::max(height, other->height))
            continue;
        // The smallest distance if both keep their velocities.
        offset.y = 0;
        Vec3 closing = desired - other->velocity;
        closing.y = 0;
        float along = Dot(offset, closing), pace = SqrLength(closing);
        // They are moving apart, or have practically the same velocity, which would make the
        // division below meaningless.
        if (along >= 0 || pace < 1e-6f)
            continue;
        // With an offset of (-2, 0, 0) and a closing velocity of (4, 0, 0), it is 8 / 16 = 0.5 s,
        // and the miss is zero: a head-on course.
        float when = std::min(-along / pace, foresight);
        Vec3 miss = offset + closing * when;
        float gap = Length(miss);
        if (gap >= minDistance)
            continue;
        // On a head-on course, both pass on their right.
        Vec3 side = gap > 0.05f ? miss / gap : Vec3{desired.z, 0, -desired.x} / speed;
        // The push grows with the predicted overlap and with urgency, from 0.2 at the end of the
        // foresight to 1.2 for right now. The 2 cancels an equal share of 0.5.
        aside += side * ((minDistance - gap) / minDistance * (1.2f - when / foresight) * 2 * ShareOfAvoidance(*other));
    }
    if (aside == Vec3{})
        return desired;
    Vec3 turned = desired + aside * speed;
    float length = Length(turned);
    // Avoiding may turn or slow the object, but not speed it up.
    return length > speed ? turned * (speed / length) : turned;
}
