/*
 * Moves a capsule by sweeping it against the shapes of nearby colliders. Move gathers these once
 * into `solids`, pushes the capsule out of overlaps, then moves it horizontally and after that
 * vertically, collecting touched objects on the way. Listeners are called last, when position and
 * velocity are final. `solids` is shared by all controllers, so one move must be computed
 * completely before another starts.
 */
#include "platform/physics/CharacterController.h"
#include "platform/physics/Colliders.h"
#include "platform/scene/Time.h"

DESCRIBE(CharacterController, Component)
    FIELDS(radius, height, step, stoppedBy, pushesOut, touched)
END

namespace {
struct Contact {
    Collider* collider = nullptr;
    SweepHit touch;
};

// The objects touched during a move. More than this number never matter.
struct Contacts {
    std::array<Contact, 12> list;
    size_t count = 0;

    // Compares objects, not colliders, so an object with several colliders appears once, with its
    // first contact.
    void Add(const Contact& contact) {
        for (size_t i = 0; i < count; ++i)
            if (&list[i].collider->GetObject() == &contact.collider->GetObject())
                return;
        if (count < list.size())
            list[count++] = contact;
    }
    void Add(const Contacts& others) {
        for (size_t i = 0; i < others.count; ++i)
            Add(others.list[i]);
    }
};

// Colliders near the current move; static to avoid allocations.
std::vector<Collider*> solids;

// Computes one move. Positions are those of the capsule's lowest point.
class CharacterMove {
public:
    // `top` is the height of the upper sphere's center. Radius 0.5 and height 2 give 1.5; height
    // 0.8 gives 0.3, which is raised to 0.5, so the capsule becomes a sphere.
    CharacterMove(float radius, float height, float step)
        : radius(radius), top(std::max(height - radius, radius)), step(step) {}

    Vec3 PushOut(Vec3 position) const {
        // Leaving one solid can lead into another, hence several rounds, each for the deepest
        // overlap.
        for (int i = 0; i < 4; ++i) {
            Gap deepest{-1e-3f};
            for (Collider* solid : solids) {
                Capsule body = At(position);
                Gap gap = Measure(Colliders::ShapeOf(*solid), body.low, body.high);
                // Measure works from the capsule's axis: 0.4 with radius 0.5 gives -0.1, and
                // subtracting that along the normal moves the capsule out by 0.1.
                gap.distance -= radius;
                if (gap.distance < deepest.distance)
                    deepest = gap;
            }
            if (deepest.normal == Vec3{})
                break;
            position -= deepest.normal * deepest.distance;
        }
        return position;
    }

    Vec3 MoveHorizontally(Vec3 position, const Vec3& displacement) {
        if (displacement == Vec3{})
            return position;
        Vec3 straight = Slide(position, displacement, touchedObjects);
        if (touchedObjects.count == 0 || step <= 0)
            return straight;
        // Blocked: perhaps the obstacle can be climbed.
        Contacts above, landing;
        Vec3 raised = MoveUntilHit(position, {0, step, 0}, nullptr);
        // Under a low ceiling this is less than `step`. Going down by the same amount can't end
        // below the starting height.
        float lift = raised.y - position.y;
        raised = Slide(raised, displacement, above);
        Vec3 landed = MoveUntilHit(raised, {0, -lift, 0}, &landing);
        // Climbing must gain more than 0.001 in the wanted direction.
        bool isFarther = Dot(landed - straight, displacement) > 1e-3f * Length(displacement);
        // The round bottom may rest on an edge well above its lowest point, so the touched point
        // counts, not the height reached.
        bool isLow = landing.count == 0 || landing.list[0].touch.point.y - position.y <= step + skinWidth;
        if (!isFarther || !isLow)
            return straight;
        // Replaces the contacts of the discarded path. Vertical contacts would be lost too, so
        // MoveVertically has to come afterwards.
        touchedObjects = landing;
        touchedObjects.Add(above);
        return landed;
    }

    Vec3 MoveVertically(Vec3 position, float displacement) {
        if (displacement >= 0)
            return displacement > 0 ? MoveUntilHit(position, {0, displacement, 0}, &touchedObjects) : position;
        Vec3 rest{0, displacement, 0};
        for (int i = 0; i < 4; ++i) {
            Contact ground = Nearest(position, rest);
            position += rest * ground.touch.fraction;
            if (!ground.collider)
                break;
            touchedObjects.Add(ground);
            const SweepHit& touch = ground.touch;
            // 0.7 is the cosine of about 45 degrees: flatter ground carries the capsule.
            if (touch.normal.y > 0.7f || touch.point.y - position.y <= step)
                break;
            // It hangs on the edge of a high obstacle, so let it slip off.
            rest *= 1 - touch.fraction;
            rest -= touch.normal * Dot(rest, touch.normal);
            // A long fall must not become a long sideways slip: length 2 with radius 0.5 is cut to
            // 0.5.
            if (float length = Length(rest); length > radius)
                rest *= radius / length;
        }
        return position;
    }

    Contacts touchedObjects;

private:
    Capsule At(const Vec3& position) const {
        return {position + Vec3{0, radius, 0}, position + Vec3{0, top, 0}, radius};
    }

    Contact Nearest(const Vec3& position, const Vec3& displacement) const {
        Contact nearest;
        Capsule body = At(position);
        for (Collider* solid : solids)
            if (auto touch = Sweep(Colliders::ShapeOf(*solid), body, displacement);
                touch && touch->fraction < nearest.touch.fraction)
                nearest = {solid, *touch};
        return nearest;
    }

    Vec3 MoveUntilHit(const Vec3& position, const Vec3& displacement, Contacts* contacts) const {
        Contact end = Nearest(position, displacement);
        if (end.collider && contacts)
            contacts->Add(end);
        return position + displacement * end.touch.fraction;
    }

    Vec3 Slide(Vec3 position, Vec3 displacement, Contacts& contacts) const {
        Vec3 before;
        for (int i = 0; i < 4 && SqrLength(displacement) > 1e-12f; ++i) {
            Contact wall = Nearest(position, displacement);
            position += displacement * wall.touch.fraction;
            if (!wall.collider)
                break;
            contacts.Add(wall);
            // Flattened, so that slopes don't lift or lower the path. A remaining (0.75, 0, 0.75)
            // at normal (-1, 0, 0) becomes (0, 0, 0.75).
            Vec3 normal = Normalized(Vec3{wall.touch.normal.x, 0, wall.touch.normal.z});
            displacement *= 1 - wall.touch.fraction;
            displacement -= normal * Dot(displacement, normal);
            if (Dot(displacement, before) < 0) // pushed back into the previous wall: a corner
                break;
            before = normal;
        }
        return position;
    }

    float radius, top, step;
};
} // namespace

void CharacterController::Move(const Vec3& displacement) {
    if (!IsWorking())
        return;
    Vec3 start = Position();
    // With radius 0.5, step 0.3, height 2 and displacement.y -2, the box reaches from 2.8 below to
    // 2.8 above the start.
    Vec3 reach = Vec3{radius, radius, radius} + Vec3{std::abs(displacement.x), step, std::abs(displacement.z)};
    Vec3 low = start - reach, high = start + reach + Vec3{0, height, 0};
    (displacement.y < 0 ? low : high).y += displacement.y;
    Colliders::FindInBox(low, high, stoppedBy, solids);
    // Colliders in the character's own hierarchy would block it.
    std::erase_if(solids, [&](Collider* solid) { return solid->GetTransform().IsBelow(GetTransform()); });

    CharacterMove move(radius, height, step);
    Vec3 position = pushesOut ? move.PushOut(start) : start;
    position = move.MoveHorizontally(position, {displacement.x, 0, displacement.z});
    position = move.MoveVertically(position, displacement.y);

    GetTransform().SetPosition(position);
    float time = Time::Delta();
    velocity = time > 0 ? (position - start) / time : Vec3{};

    // Listeners may move, deactivate or destroy any of these objects.
    if (touched.IsEmpty())
        return;
    // Taken before the first call, since a listener may destroy a collider that the list still
    // points to; Get() then gives null.
    std::array<Ref<SceneObject>, std::tuple_size_v<decltype(Contacts::list)>> objects;
    for (size_t i = 0; i < move.touchedObjects.count; ++i)
        objects[i] = &move.touchedObjects.list[i].collider->GetObject();
    for (size_t i = 0; i < move.touchedObjects.count; ++i)
        if (SceneObject* object = objects[i].Get())
            touched(object, move.touchedObjects.list[i].touch.point, move.touchedObjects.list[i].touch.normal);
}
