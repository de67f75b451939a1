/*
 * Keeps muzzle flashes ready for reuse, so that firing seldom has to instantiate anything. Play
 * moves a flash from the free queue to the running list, and Update moves it back once its time is
 * over. Update therefore has to be called regularly, or each shot beyond the prepared ones creates
 * another copy.
 */
#include "agents/animation/CMuzzlesPool.h"
#include "platform/render/Particles.h"
#include "platform/scene/SceneObject.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"

CMuzzlesPool::CMuzzlesPool(SceneObject& newTemplate)
    : muzzleTemplate(&newTemplate), parentObject(&SceneObject::Create("PlayerMuzzles").GetTransform()) {
    constexpr int ready = 8; // as many as a fast gun needs at once
    for (int i = 0; i < ready; i++) {
        free.push_back(Make());
        free.back().root->GetObject().SetActive(false);
    }
}

CMuzzlesPool::CPlayerMuzzle CMuzzlesPool::Take() {
    // The pool grows when all flashes are running; the extra one joins the free queue later.
    if (free.empty())
        return Make();
    CPlayerMuzzle muzzle = std::move(free.front());
    free.pop_front();
    return muzzle;
}

CMuzzlesPool::CPlayerMuzzle CMuzzlesPool::Make() {
    SceneObject* copy = Instantiate(muzzleTemplate, parentObject.Get());
    CPlayerMuzzle muzzle{.root = &copy->GetTransform(), .muzzles = {}};
    for (Particles* particles : copy->AllInChildren<Particles>(true))
        muzzle.muzzles.push_back(particles);
    return muzzle;
}

void CMuzzlesPool::Play(Vec3 position, Vec3 forward, EMuzzleType type) {
    if (!muzzleTemplate || !parentObject)
        return;
    CPlayerMuzzle muzzle = Take();
    muzzle.root->SetPosition(position);
    muzzle.root->SetForward(forward);
    // With a duration of 1, a flash played at 12.0 is returned by the first Update at 13.0 or
    // later.
    muzzle.EndTime = Time::SinceLevelLoad() + MUZZLE_DURATION;
    muzzle.root->GetObject().SetActive(true);
    float size = type == EMuzzleType::Big ? 2.0f : 1.0f;
    // Set for both types, because a reused flash still has the scale of its last shot.
    muzzle.root->SetLocalScale({size, size, size});
    for (const Ref<Particles>& particles : muzzle.muzzles)
        particles->Play(false);
    running.push_back(std::move(muzzle));
}

void CMuzzlesPool::Update() {
    // Runs backwards, so that erasing an entry doesn't shift those still to be visited.
    for (size_t i = running.size(); i-- > 0;) {
        if (running[i].EndTime > Time::SinceLevelLoad())
            continue;
        // A flash whose object is gone is dropped from the list and not reused.
        if (running[i].root) {
            running[i].root->GetObject().SetActive(false);
            free.push_back(std::move(running[i]));
        }
        running.erase(running.begin() + static_cast<std::ptrdiff_t>(i));
    }
}
