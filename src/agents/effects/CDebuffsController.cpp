/*
 * Runs the timed debuffs of one fighter: AddDdebuff starts or renews an entry, and OnUpdate deals
 * its damage through the agent, returns its particle and finally removes it. Init must supply the
 * agent first, since without one OnUpdate does nothing. Listeners are told of starts and of normal
 * ends, but not of entries removed by Clear.
 */
#include "agents/effects/CDebuffsController.h"
#include "agents/CAgent.h"
#include "agents/effects/Effects.h"
#include "data/CResources.h"
#include "data/records/CConfigDebuff.h"
#include "engine/pools/CPoolIdBase.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"
#include <algorithm>

DESCRIBE(CDebuffsController, CExtendedBehaviour)
    FIELDS(particleParent)
END

CConfigDebuff* CDebuffsController::GetDebuffConfig(EDebuffType type) { return CResources::GetDebuffsConfig(type); }

void CDebuffsController::AddDdebuff(EDebuffType type) {
    const CConfigDebuff* config = GetDebuffConfig(type);
    if (!config)
        return;
    float now = Time::SinceLevelLoad();
    auto startEffect = [&] {
        return config->particleId == EParticleId::None ? nullptr
                                                       : Effects::Attach(config->particleId, particleParent.Get());
    };
    if (config->singleInstanceOnly) {
        // Searched from the back to find the newest entry. Renewing moves only its end, so the
        // next damage still comes at the time already set.
        auto latest = std::find_if(runningDots.rbegin(), runningDots.rend(),
                                   [type](const CRunningDot& dot) { return dot.type == type; });
        if (latest != runningDots.rend()) {
            latest->endTime = now + config->duration;
            if (!latest->particle) // particles stop shortly before the debuff ends
                latest->particle = startEffect();
            return OnDebuffAdded(type);
        }
    }
    // The first damage comes after one interval, not at once: with a damageFrequency of 0.5, a
    // debuff added at 10 first hurts at 10.5.
    runningDots.push_back({type, now + config->duration, now + config->damageFrequency, startEffect()});
    OnDebuffAdded(type);
}

bool CDebuffsController::HaveDot(EDebuffType type) const { return Contains(runningDots, type, &CRunningDot::type); }

void CDebuffsController::Clear() {
    for (CRunningDot& dot : runningDots)
        ReturnParticle(dot);
    runningDots.clear();
}

void CDebuffsController::OnReturnToPool() {
    Clear();
    // Listeners belong to one use of the pooled object and must subscribe again after the next.
    OnDebuffAdded.Clear();
    OnDebuffExpired.Clear();
}

void CDebuffsController::ReturnParticle(CRunningDot& dot) {
    // The field is emptied first, so a later call for the same entry can't return the particle
    // twice.
    Ref<SceneObject> particle = std::exchange(dot.particle, nullptr);
    if (!particle)
        return;
    if (auto* pooled = particle->Get<CPoolIdBase>())
        pooled->ReturnToPool(true);
}

// Damage can kill the fighter, and its death clears this list during the loop.
void CDebuffsController::OnUpdate() {
    constexpr float particleEndsBefore = 0.5f;
    float now = Time::SinceLevelLoad();
    for (size_t i = runningDots.size(); i-- > 0;) {
        // The list may have been cleared by a listener or a tick since the last step, so the index
        // is checked again.
        if (i >= runningDots.size() || !agent)
            continue;
        CRunningDot& dot = runningDots[i];
        const CConfigDebuff& config = *GetDebuffConfig(dot.type);
        bool isOver = now >= dot.endTime, isDue = now >= dot.nextDamageTime;
        // A debuff that ends at 13 gives its particle back from 12.5 on.
        if (now + particleEndsBefore >= dot.endTime)
            ReturnParticle(dot);
        if (isDue)
            dot.nextDamageTime = now + config.damageFrequency;
        if (isOver) {
            // Erased before the tick, because a death there clears the list and would make the
            // index invalid. From here on `dot` must not be used.
            runningDots.erase(runningDots.begin() + static_cast<std::ptrdiff_t>(i));
            agent->OnDoTTick(config);
            // A fighter killed by this tick gets no expiry event.
            if (agent->IsDead())
                return;
            OnDebuffExpired(config.type);
        }
        if (isDue)
            agent->OnDoTTick(config);
    }
}
