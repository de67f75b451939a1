/*
 * Lays a trail of dashes behind the moving object and hurts a hero near it for a limited time.
 * Init starts a trail; each update then checks damage, extends the dashes by the distance
 * travelled, and near the end starts the fade. Disable ends the trail, by time or through Release,
 * and returns the lines to a free list from which later dashes take them. Updates are enabled only
 * while a trail runs.
 */
#include "ai/bosses/CEnemyBossGravediggerPath.h"
#include "agents/CAgent.h"
#include "app/bundles/CBundleManager.h"
#include "app/bundles/IBundleHost.h"
#include "battle/Battle.h"
#include "platform/render/Line.h"
#include "platform/render/Render.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"

DESCRIBE(CEnemyBossGravediggerPath, CExtendedBehaviour)
    FIELDS(lineTemplate)
END

constexpr int blendOutHash = Hash("_DiggerBlendStartTime"); // shared by all trails
constexpr int preparedDashes = 10;
constexpr float fadesFor = 1, hurtsEvery = 0.5f; // seconds
// Compared with squared lengths, so a 4 here would mean 2 units.
constexpr float reach = 1, apart = 1;            // squared units

// --- Lifecycle -------------------------------------------------------------------------------------------------------

void CEnemyBossGravediggerPath::OnCreate() {
    lineRenderesHolder = &SceneObject::Create("PathChunksHolder", &GetTransform()).GetTransform();
    for (int i = 0; i < preparedDashes; i++)
        if (Line* line = GetNewRenderer()) {
            line->GetObject().SetActive(false);
            freeLineRenderers.emplace_back(line);
        }
    Disable();
}

Line* CEnemyBossGravediggerPath::GetNewRenderer() {
    return IBundleHost::Current().GetBundleManager().Instantiate<Line>(lineTemplate, lineRenderesHolder.Get(),
                                                                       EBundleCacheType::Persistent);
}

Line* CEnemyBossGravediggerPath::GetRenderer() {
    if (freeLineRenderers.empty())
        return GetNewRenderer();
    Line* line = freeLineRenderers.front().Get();
    freeLineRenderers.pop_front();
    line->GetObject().SetActive(true);
    return line;
}

void CEnemyBossGravediggerPath::Init(float newDamage) {
    Disable();
    SetEnabled(true);
    damage = newDamage;
    blendOutStarted = false;
    const float now = Time::SinceLevelLoad();
    // Without this, a time of 300 left from the last level would stop all damage until then; at 1
    // s it becomes 1.5.
    nextDamageTime = std::min(nextDamageTime, now + hurtsEvery); // level time may have started again at 0
    destroyTime = now + ACTIVE_DURATION_IN_SECS;
}

void CEnemyBossGravediggerPath::Disable() {
    for (SPathChunk& dash : activeChunks)
        if (dash.renderer) {
            // Cleared before reuse, or the next dash would start with the points of this one.
            dash.renderer->Clear();
            dash.renderer->GetObject().SetActive(false);
            freeLineRenderers.push_back(dash.renderer);
        }
    Render::SetGlobal(blendOutHash, -1.0f);
    activeChunks.clear();
    traveledDistance = 0;
    isDrawing = false;
    lastPos = {};
    SetEnabled(false);
}

void CEnemyBossGravediggerPath::StartBlendOut() {
    blendOutStarted = true;
    Render::SetGlobal(blendOutHash, Time::SinceLevelLoad());
}

void CEnemyBossGravediggerPath::OnUpdate() {
    float now = Time::SinceLevelLoad();
    UpdateDamage(now);
    UpdateChunks();
    // The fade starts 14 s after Init, and the trail still hurts until 15 s.
    if (!blendOutStarted && now >= destroyTime - fadesFor)
        StartBlendOut();
    if (destroyTime <= now)
        Disable();
}

// --- Damage ----------------------------------------------------------------------------------------------------------

bool CEnemyBossGravediggerPath::WillHurt(Vec3 position, float seconds) const {
    if (activeChunks.empty() || Time::SinceLevelLoad() + seconds >= destroyTime)
        return false;
    return std::ranges::any_of(activeChunks, [position](const SPathChunk& dash) {
        return std::ranges::any_of(dash.points, [position](Vec3 point) { return SqrLength(point - position) < reach; });
    });
}

void CEnemyBossGravediggerPath::UpdateDamage(float now) {
    CAgent* hero = CurrentBattle::Hero();
    if (nextDamageTime > now || !hero || !WillHurt(hero->Position(), 0))
        return;
    // Rounded up, so 2.1 costs 3. The wait starts only with a hit; a hero who steps in after it
    // has passed is hurt at once.
    hero->DoExternalDamage(Ceil(damage));
    nextDamageTime = now + hurtsEvery;
}

// --- Dashes ---------------------------------------------------------------------------------------------------------

void CEnemyBossGravediggerPath::SPathChunk::TryAddPoint(Vec3 point, bool force) {
    // Forced points mark the two ends of a dash, however near the last point is.
    if (!force && SqrLength(lastInsertedPoint - point) <= apart)
        return;
    points.push_back(point);
    // Only the drawn point is raised; damage uses the object's own position. A dash without a line
    // still hurts.
    if (renderer)
        renderer->AddPoint(point + Vec3{0, 0.06f, 0});
    lastInsertedPoint = point;
}

// While isDrawing is true, activeChunks has a dash to extend. The distance restarts at 0 on each
// change and drops the excess: at 0.4 units a frame a dash ends at 7.2 and a gap at 5.2.
void CEnemyBossGravediggerPath::UpdateChunks() {
    Vec3 position = Position();
    traveledDistance += Distance(position, lastPos);
    lastPos = position;
    if (isDrawing) {
        activeChunks.back().TryAddPoint(position, false);
        if (traveledDistance <= CHUNK_LENGHT)
            return;
        activeChunks.back().TryAddPoint(position, true);
        isDrawing = false;
        traveledDistance = 0;
    } else if (traveledDistance > CHUNK_WHITE_SPACE_LENGHT) {
        activeChunks.push_back({{}, GetRenderer(), {}});
        activeChunks.back().TryAddPoint(position, true);
        isDrawing = true;
        traveledDistance = 0;
    }
}
