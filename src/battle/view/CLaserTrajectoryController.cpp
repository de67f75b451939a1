/*
 * Draws bouncing rays with pooled lines. DrawRay takes a free line, traces the ray from wall to
 * wall and files the line under a new key, with which ClearRay hides it and returns it to the pool
 * of its type. Init must run first, since both look up pools that it creates.
 */
#include "battle/view/CLaserTrajectoryController.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/animation/Hash.h"
#include "platform/core/Errors.h"
#include "platform/render/Line.h"
#include "platform/scene/Transform.h"
#include "platform/text/Text.h"

DESCRIBE(CLaserTrajectoryController, CExtendedBehaviour)
    FIELDS(lineRendererTemplate, lineRendererBlueTemplate)
    ATTRIBUTES(NEEDED(lineRendererTemplate, lineRendererBlueTemplate))
END

constexpr float longestWay = 100;
// Per type. A fourth simultaneous line is instantiated on demand and joins the pool when it is
// cleared.
constexpr int preparedCount = 3;
static const int lenghtHash = Hash("_Length");

void CLaserTrajectoryController::Init() {
    lineRendererTemplate->GetObject().SetActive(false);
    lineRendererBlueTemplate->GetObject().SetActive(false);
    CreatePool(ELaserLineType::Blue);
    CreatePool(ELaserLineType::Normal);
}

void CLaserTrajectoryController::CreatePool(ELaserLineType type) {
    auto& free = freeRenderers.Add(type, {});
    for (int i = 0; i < preparedCount; ++i)
        free.push_back(Make(type));
}

Line& CLaserTrajectoryController::GetTemplate(ELaserLineType type) const {
    switch (type) {
    case ELaserLineType::Normal:
        return *lineRendererTemplate;
    case ELaserLineType::Blue:
        return *lineRendererBlueTemplate;
    default:
        throw OutOfRange("pType", ToText(static_cast<int>(type)));
    }
}

auto CLaserTrajectoryController::Make(ELaserLineType type) const -> CLaserLineRenderer {
    Line* line = Instantiate(&GetTemplate(type), lineRendererTemplate->GetTransform().Parent());
    line->GetObject().SetActive(false);
    return {line, type};
}

auto CLaserTrajectoryController::TakeFree(ELaserLineType type) -> CLaserLineRenderer {
    GetTemplate(type); // throws if there is none
    auto& free = freeRenderers.At(type);
    if (free.empty())
        return Make(type);
    // Copied, because erasing destroys the element in the vector.
    CLaserLineRenderer first = free.front();
    free.erase(free.begin());
    return first;
}

RayHit CLaserTrajectoryController::GetPointInDir(Vec3 from, Vec3 dir, LayerMask layerMask) {
    if (std::optional<RayHit> hit = Physics::Ray(from, dir, longestWay, layerMask))
        return *hit;
    RayHit far;
    // Normalized, so that the end is 100 units away whatever the length of `dir`.
    far.point = from + Normalized(dir) * longestWay;
    far.distance = longestWay;
    return far;
}

int CLaserTrajectoryController::DrawRay(Vec3 from, Vec3 dir, int bouncesCount, LayerMask layerMask,
                                        ELaserLineType type) {
    CLaserLineRenderer line = TakeFree(type);
    // The start, each bounce and the end: 2 bounces make 4 points.
    line.renderer->SetCount(bouncesCount + 2);
    line.renderer->SetPoint(0, from);
    RayHit hit = GetPointInDir(from, dir, layerMask);
    for (int i = 1; i <= bouncesCount; ++i) {
        line.renderer->SetPoint(i, hit.point);
        // The loop goes on because the number of points is already fixed. The remaining ones all
        // get this same end, so they add no visible length.
        if (!hit.collider) // no wall was hit: the line ends here
            continue;
        // Mirrors the direction at the wall: (1, 0, 1) against the normal (-1, 0, 0) gives `away`
        // = 2 and the direction (-1, 0, 1). The height component is left as it is.
        float away = -2 * Dot(dir, hit.normal);
        dir.x += hit.normal.x * away;
        dir.z += hit.normal.z * away;
        hit = GetPointInDir(hit.point, dir, layerMask);
    }
    line.renderer->OwnMaterial()->Set(lenghtHash, Distance(from, hit.point));
    line.renderer->SetPoint(bouncesCount + 1, hit.point);
    line.renderer->GetObject().SetActive(true);
    runningRenderers.push_back({++lastKey, line});
    return lastKey;
}

void CLaserTrajectoryController::ClearRay(int guid) {
    auto running = std::ranges::find_if(runningRenderers, [guid](const SRunning& ray) { return ray.key == guid; });
    // An unknown key, or one that was already cleared, is ignored.
    if (running == runningRenderers.end())
        return;
    // Copied before the erasure, which invalidates the iterator.
    CLaserLineRenderer line = running->line;
    runningRenderers.erase(running);
    line.renderer->GetObject().SetActive(false);
    freeRenderers.At(line.type).push_back(line);
}
