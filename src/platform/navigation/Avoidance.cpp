/*
 * Steers one object towards a goal and returns the displacement for its owner to apply. OnEnable
 * registers `self` among the moving obstacles, so that others avoid it too, and OnDisable takes it
 * out. SetGoal stores the target and the speeds; Step turns them into a velocity, which it keeps
 * for the next Step.
 */
#include "platform/navigation/Avoidance.h"
#include "platform/navigation/Crowd.h"
#include "platform/navigation/NavMesh.h"
#include "platform/navigation/NavSurface.h"
#include "platform/navigation/Navigation.h"

DESCRIBE(Avoidance, Component)
    FIELDS(radius, height)
END

void Avoidance::OnEnable() {
    self.owner = &GetObject();
    self.position = goal = Position();
    self.velocity = {};
    MovingObstacle::All().push_back(&self);
}
void Avoidance::OnDisable() { std::erase(MovingObstacle::All(), &self); }

void Avoidance::SetGoal(const Vec3& newGoal, float newSpeed, float newMaxSpeed) {
    goal = newGoal;
    speed = newSpeed;
    maxSpeed = newMaxSpeed;
}

Vec3 Avoidance::Step(const Vec3& position, float dt) {
    if (dt <= 0 || !IsWorking())
        return {};
    self.position = position;
    self.radius = radius;
    self.height = height;
    Vec3 offset = goal - position;
    offset.y = 0;
    float distance = Length(offset);
    // The last term prevents overshooting: 0.05 away from the goal with a dt of 0.02, the pace is
    // at most 2.5.
    float pace = std::min({speed, maxSpeed, distance / dt});
    Vec3 desired = distance > 1e-4f ? offset * (pace / distance) : Vec3{};
    self.velocity = Crowd::ApproachVelocity(self.velocity, self.AvoidOthers(desired), dt);
    if (float now = Length(self.velocity); now > maxSpeed)
        self.velocity *= maxSpeed / now;

    Vec3 step = self.velocity * dt;
    // The first mesh within 1 of the position confines the step; without one, the step is returned
    // as it is. Subtracting `position` instead of start.point includes the correction onto the
    // mesh.
    for (NavMesh* mesh : NavMesh::Active())
        if (NavSurface* surface = mesh->IsAlive() ? mesh->GetNavSurface() : nullptr)
            if (auto start = surface->Nearest(position, 1, Navigation::All); start.polygon)
                return surface->Slide(start, start.point + step, Navigation::All).point - position;
    return step;
}
