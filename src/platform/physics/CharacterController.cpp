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

    void Add(const Contact& meeting) {
        for (size_t i = 0; i < count; ++i)
            if (&list[i].collider->GetObject() == &meeting.collider->GetObject())
                return;
        if (count < list.size())
            list[count++] = meeting;
    }
    void Add(const Contacts& others) {
        for (size_t i = 0; i < others.count; ++i)
            Add(others.list[i]);
    }
};

// Colliders near the current move; static to avoid allocations.
std::vector<Collider*> solids;

// Computes one move. Positions are those of the capsule's lowest point.
class Course {
public:
    Course(float radius, float height, float step)
        : radius(radius), top(std::max(height - radius, radius)), step(step) {}

    Vec3 PushOut(Vec3 place) const {
        for (int i = 0; i < 4; ++i) {
            Gap deepest{-1e-3f};
            for (Collider* solid : solids) {
                Capsule body = At(place);
                Gap gap = Measure(Colliders::ShapeOf(*solid), body.low, body.high);
                gap.distance -= radius;
                if (gap.distance < deepest.distance)
                    deepest = gap;
            }
            if (deepest.normal == Vec3{})
                break;
            place -= deepest.normal * deepest.distance;
        }
        return place;
    }

    Vec3 Sideways(Vec3 place, const Vec3& way) {
        if (way == Vec3{})
            return place;
        Vec3 straight = Slide(place, way, met);
        if (met.count == 0 || step <= 0)
            return straight;
        // Blocked: perhaps the obstacle can be climbed.
        Contacts above, landing;
        Vec3 raised = Go(place, {0, step, 0}, nullptr);
        float lift = raised.y - place.y;
        raised = Slide(raised, way, above);
        Vec3 landed = Go(raised, {0, -lift, 0}, &landing);
        bool isFarther = Dot(landed - straight, way) > 1e-3f * Length(way);
        bool isLow = landing.count == 0 || landing.list[0].touch.point.y - place.y <= step + breadth;
        if (!isFarther || !isLow)
            return straight;
        met = landing;
        met.Add(above);
        return landed;
    }

    Vec3 Upright(Vec3 place, float way) {
        if (way >= 0)
            return way > 0 ? Go(place, {0, way, 0}, &met) : place;
        Vec3 rest{0, way, 0};
        for (int i = 0; i < 4; ++i) {
            Contact ground = Nearest(place, rest);
            place += rest * ground.touch.fraction;
            if (!ground.collider)
                break;
            met.Add(ground);
            const SweepHit& touch = ground.touch;
            if (touch.normal.y > 0.7f || touch.point.y - place.y <= step)
                break;
            // It hangs on the edge of a high obstacle, so let it slip off.
            rest *= 1 - touch.fraction;
            rest -= touch.normal * Dot(rest, touch.normal);
            if (float length = Length(rest); length > radius)
                rest *= radius / length;
        }
        return place;
    }

    Contacts met;

private:
    Capsule At(const Vec3& place) const { return {place + Vec3{0, radius, 0}, place + Vec3{0, top, 0}, radius}; }

    Contact Nearest(const Vec3& place, const Vec3& way) const {
        Contact nearest;
        Capsule body = At(place);
        for (Collider* solid : solids)
            if (auto touch = Sweep(Colliders::ShapeOf(*solid), body, way);
                touch && touch->fraction < nearest.touch.fraction)
                nearest = {solid, *touch};
        return nearest;
    }

    Vec3 Go(const Vec3& place, const Vec3& way, Contacts* meetings) const {
        Contact end = Nearest(place, way);
        if (end.collider && meetings)
            meetings->Add(end);
        return place + way * end.touch.fraction;
    }

    Vec3 Slide(Vec3 place, Vec3 way, Contacts& meetings) const {
        Vec3 before;
        for (int i = 0; i < 4 && SqrLength(way) > 1e-12f; ++i) {
            Contact wall = Nearest(place, way);
            place += way * wall.touch.fraction;
            if (!wall.collider)
                break;
            meetings.Add(wall);
            Vec3 normal = Normalized(Vec3{wall.touch.normal.x, 0, wall.touch.normal.z});
            way *= 1 - wall.touch.fraction;
            way -= normal * Dot(way, normal);
            if (Dot(way, before) < 0) // pushed back into the previous wall: a corner
                break;
            before = normal;
        }
        return place;
    }

    float radius, top, step;
};
} // namespace

void CharacterController::Move(const Vec3& displacement) {
    if (!IsWorking())
        return;
    Vec3 start = Position();
    Vec3 reach = Vec3{radius, radius, radius} + Vec3{std::abs(displacement.x), step, std::abs(displacement.z)};
    Vec3 low = start - reach, high = start + reach + Vec3{0, height, 0};
    (displacement.y < 0 ? low : high).y += displacement.y;
    Colliders::Within(low, high, stoppedBy, solids);
    std::erase_if(solids, [&](Collider* solid) { return solid->GetTransform().IsBelow(GetTransform()); });

    Course course(radius, height, step);
    Vec3 place = pushesOut ? course.PushOut(start) : start;
    place = course.Sideways(place, {displacement.x, 0, displacement.z});
    place = course.Upright(place, displacement.y);

    GetTransform().SetPosition(place);
    float time = Time::Delta();
    velocity = time > 0 ? (place - start) / time : Vec3{};

    // Listeners may move, deactivate or destroy any of these objects.
    if (touched.IsEmpty())
        return;
    std::array<Ref<SceneObject>, std::tuple_size_v<decltype(Contacts::list)>> objects;
    for (size_t i = 0; i < course.met.count; ++i)
        objects[i] = &course.met.list[i].collider->GetObject();
    for (size_t i = 0; i < course.met.count; ++i)
        if (SceneObject* object = objects[i].Get())
            touched(object, course.met.list[i].touch.point, course.met.list[i].touch.normal);
}
