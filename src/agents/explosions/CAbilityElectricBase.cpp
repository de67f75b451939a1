/*
 * Moves a pooled bolt of lightning from a point to an agent. Init sets the line and its shader
 * times and starts Travel, which after the flight runs the caller's callback and then OnHit.
 * Meanwhile OnUpdate keeps the line's end on the living target, hides the faded line and finally
 * returns the bolt to its pool.
 */
#include "agents/explosions/CAbilityElectricBase.h"
#include "agents/CAgent.h"
#include "agents/effects/Effects.h"
#include "engine/pools/CPoolIdBase.h"
#include "platform/render/Line.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"
#include "services/CSoundEngine.h"

DESCRIBE(CAbilityElectricBase, CExtendedBehaviour)
    FIELDS(moveSpeed)
END

constexpr uint32_t boltSound = 1683409006;
constexpr float lifeTime = 2;
// A flight of 0.5 seconds makes the bolt dark 1.35 seconds after its start.
constexpr float fades = 2.7f; // flight times until the bolt has faded out

// Parameters of the bolt's material.
struct CBoltEffectShaderProperties {
    static constexpr int startTimeHash = Hash("_StartTime");
    static constexpr int endTimeHash = Hash("_EndTime");
    static constexpr int lenghtHash = Hash("_Length");
};

void CAbilityElectricBase::OnPoolInit() {
    lineRenderer = Get<Line>();
    // Without a line the bolt still flies and hits, it just isn't drawn.
    if (!lineRenderer)
        return;
    lineRenderer->SetInWorld(true);
    lineRenderer->SetCount(2);
}
void CAbilityElectricBase::OnReturnToPool() {
    // A waiting bolt keeps neither its target nor whatever the callback has captured.
    targetAgent = nullptr;
    arrived = nullptr;
}

void CAbilityElectricBase::Init(Vec3 source, CAgent* target, std::function<void()> onHit) {
    float now = Time::SinceLevelLoad();
    destroyTime = now + lifeTime;
    GetTransform().SetPosition(source);
    targetAgent = target;
    arrived = std::move(onHit);
    float length = Distance(source, target->CenterPoint());
    // The lower limit prevents a division by zero if moveSpeed is 0.
    float seconds = length / std::max(moveSpeed, 0.001f);
    darkTime = now + fades * seconds;
    if (lineRenderer) {
        // OnUpdate may have hidden the line during the previous use.
        lineRenderer->SetEnabled(true);
        lineRenderer->SetPoint(0, source);
        values.Set(CBoltEffectShaderProperties::startTimeHash, now);
        values.Set(CBoltEffectShaderProperties::endTimeHash, now + seconds);
        values.Set(CBoltEffectShaderProperties::lenghtHash, length);
        lineRenderer->SetValues(values);
    }
    StartRoutine(Travel(seconds));
    for (int i = 0; i < 2; i++) // played twice to be heard among the shots
        CSoundEngine::PlaySound(boltSound, &target->GetObject());
    // Sets the line's far end at once; otherwise it would show the end of an earlier flight until
    // the next update.
    OnUpdate();
}

Routine CAbilityElectricBase::Travel(float seconds) {
    co_await Seconds(seconds);
    // Taken out of the field before the call, so the callback doesn't depend on the field staying
    // unchanged while it runs.
    if (auto callback = std::move(arrived))
        callback();
    OnHit();
}

void CAbilityElectricBase::OnUpdate() {
    // Measured from Init and independent of the fading, so the object outlives a line that is
    // hidden early.
    if (Time::SinceLevelLoad() >= destroyTime)
        return Get<CPoolIdBase>()->ReturnToPool();
    if (lineRenderer && Time::SinceLevelLoad() > darkTime) // faded out; many bolts live at once, so don't draw it
        lineRenderer->SetEnabled(false);
    else if (lineRenderer && targetAgent && !targetAgent->IsDead())
        lineRenderer->SetPoint(1, targetAgent->CenterPoint());
}

void CAbilityElectricBase::DealDamage(float damage) {
    if (!targetAgent)
        return;
    targetAgent->OnBoltHit(damage);
    // Checked again, because the hit may have removed the target or cleared this reference.
    if (targetAgent)
        Effects::Attach(EParticleId::BoltHitEffect, targetAgent->CenterPosition());
}
