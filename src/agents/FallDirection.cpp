#include "agents/FallDirection.h"
#include "battle/CObjectLayer.h"
#include "platform/physics/Physics.h"
#include "platform/render/Figure.h"
#include "platform/render/figures/FigureModel.h"
#include "platform/scene/SceneObject.h"
#include "platform/scene/Transform.h"

// Distances around the feet, clockwise in equal steps.
constexpr size_t fallSteps = 32;
constexpr float fallStep = 360.0f / fallSteps; // degrees
using FallCircle = std::array<float, fallSteps>;

// How far the lying body and the gun in its hands reach, from its front on.
static FallCircle MeasureCorpse(const Figure& body) {
    const FigureModel& model = body.Model();
    const std::vector<Mat4> bones = model.PoseMatrices("down");
    FallCircle reach{};
    auto add = [&reach](const Mesh& mesh, auto toBody) {
        for (size_t i = 0; i < mesh.positions.size(); i += 5) { // each part has at least a dozen points
            const Vec3 point = toBody(i).Point(mesh.positions[i]);
            const float angle = std::atan2(point.x, point.z) * toDegrees;
            float& farthest = reach[static_cast<size_t>(std::lround(angle / fallStep + fallSteps)) % fallSteps];
            farthest = std::max(farthest, std::hypot(point.x, point.z));
        }
    };
    const Mesh& skin = *body.GetMesh();
    add(skin, [&](size_t i) { return bones[skin.weights[i].bones[0]]; });

    const FigureMarker* grip = model.FindMarker("Gun");
    if (!grip)
        return reach;
    const auto joint = static_cast<size_t>(grip->joint);
    const Transform& hand = *body.Bones()[joint];
    if (const Figure* gun = hand.InChildren<Figure>()) { // null for enemies: their guns are parts of their bodies
        const Mat4 toHand = hand.ToLocal() * gun->GetTransform().ToWorld();
        const Mat4 toBody = bones[joint] * Inverse(model.mesh.restPoses[joint]) * toHand;
        add(*gun->GetMesh(), [&](size_t) { return toBody; });
    }
    return reach;
}

static FallCircle MeasureSpace(Vec3 feet, Vec3 forward) {
    constexpr float farthest = 10;
    constexpr float clearance = 0.3f; // a tall wall also hides what lies close to it
    const LayerMask walls = CObjectLayerMask::StaticGeometry() | LayerMask::Of(CObjectLayer::Water());
    const Vec3 from = feet + Vec3{0, 0.5f, 0}; // lower than the edge of water
    FallCircle space;
    for (size_t i = 0; i < fallSteps; i++) {
        const Vec3 direction = RotateY(forward, static_cast<float>(i) * fallStep);
        const std::optional<RayHit> wall = Physics::Ray(from, direction, farthest, walls);
        space[i] = wall ? wall->distance - clearance : farthest;
    }
    return space;
}

Vec3 FallDirection(const Figure& body, Vec3 feet, Vec3 forward) {
    constexpr float turnCost = 0.1f; // hidden length for which he turns by one step
    const FallCircle reach = MeasureCorpse(body), space = MeasureSpace(feet, forward);
    FallCircle cost;
    for (size_t turn = 0; turn < fallSteps; turn++) {
        cost[turn] = turnCost * static_cast<float>(std::min(turn, fallSteps - turn));
        for (size_t i = 0; i < fallSteps; i++)
            cost[turn] += std::max(reach[i] - space[(i + turn) % fallSteps], 0.0f);
    }
    return RotateY(forward, static_cast<float>(std::ranges::min_element(cost) - cost.begin()) * fallStep);
}
