/*
 * Plays a burst of scrap pieces and reports when they arrive and when the effect is over.
 * OnPoolInit builds a stock of inactive pieces, PlaceAt moves some to the running list, and
 * OnUpdate steers these to the hero and finally puts them back. The component is enabled only
 * between PlaceAt and the end of the effect, and all timing counts from startTime.
 */
#include "battle/drops/CScrapParticle.h"
#include "agents/CAgent.h"
#include "battle/Battle.h"
#include "battle/drops/CScrapParticleEmit.h"
#include "platform/maths/Random.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"

DESCRIBE(CScrapParticle, CExtendedBehaviourBase)
    FIELDS(particleTemplates)
END

void CScrapParticle::OnPoolInit() {
    constexpr int ready = 50; // enough for the last boss
    SetEnabled(false);
    for (auto& one : particleTemplates)
        if (one)
            one->GetObject().SetActive(false);
    for (int i = 0; i < ready; i++)
        if (CScrapParticleEmit* piece = Make()) {
            // Components are only initialised when they are active for the first time.
            piece->GetObject().SetActive(true);
            piece->GetObject().SetActive(false);
            emitsPool.emplace_back(piece);
        }
}

// Drops both callbacks without calling them, so a reused effect can't report to its previous user.
void CScrapParticle::OnReturnToPool() { onComplete = onTravelComplete = nullptr; }

// Copies a random template as a child of this object, or returns null if none are authored.
CScrapParticleEmit* CScrapParticle::Make() {
    if (particleTemplates.empty())
        return nullptr;
    int chosen = Random::Range(0, static_cast<int>(particleTemplates.size()));
    return Instantiate(particleTemplates[static_cast<size_t>(chosen)], &GetTransform());
}

// Takes the piece that has waited longest, or makes one when the stock is empty. Such extra pieces
// join the stock after the effect, so it grows to the largest demand.
CScrapParticleEmit* CScrapParticle::TakeEmit() {
    CScrapParticleEmit* piece = nullptr;
    if (emitsPool.empty()) {
        piece = Make();
    } else {
        piece = emitsPool.front().Get();
        emitsPool.pop_front();
    }
    if (!piece)
        return nullptr;
    runningEmits.emplace_back(piece);
    piece->GetObject().SetActive(true);
    return piece;
}

void CScrapParticle::PlaceAt(int count, Vec3 position, std::function<void()> newOnComplete,
                             std::function<void()> newOnTravelComplete) {
    SetEnabled(true);
    startTime = Time::SinceLevelLoad();
    GetTransform().SetPosition(position);
    onComplete = std::move(newOnComplete);
    onTravelComplete = std::move(newOnTravelComplete);
    for (int i = 0; i < count; i++)
        if (CScrapParticleEmit* piece = TakeEmit())
            piece->ResetIntro();
}

void CScrapParticle::Collect() {
    if (auto done = std::exchange(onComplete, nullptr))
        done();
}

// The pieces have one second to fly outwards and 0.8 seconds to travel: at 1.4 seconds progress is
// 0.5, at 1.8 it is 1. The effect ends at progress 1.8, after 2.44 seconds.
void CScrapParticle::OnUpdate() {
    const CAgent* hero = CurrentBattle::Hero();
    float passed = Time::SinceLevelLoad() - startTime;
    if (!hero || passed <= 1)
        return; // the pieces are still flying outwards
    float progress = (passed - 1) / 0.8f;
    // Aims one unit above the hero's position, and follows the hero because it is computed anew
    // each frame.
    Vec3 target = hero->Position() + Vec3{0, 1, 0};
    for (auto& piece : runningEmits)
        if (piece)
            piece->TravelToPos(progress, target);
    // Reached in many frames, but Collect empties its callback, so only the first call has an
    // effect.
    if (progress > 1)
        Collect();
    // The 0.64 seconds after arrival leave time for the trails to fade before the pieces are
    // deactivated.
    if (progress < 1.8f)
        return;
    for (auto& piece : runningEmits)
        if (piece) {
            piece->GetObject().SetActive(false);
            emitsPool.push_back(piece);
        }
    runningEmits.clear();
    SetEnabled(false);
    // Comes last, when the pieces are back in stock and the component is disabled, so the callback
    // may place the effect again.
    if (auto done = std::exchange(onTravelComplete, nullptr))
        done();
}
