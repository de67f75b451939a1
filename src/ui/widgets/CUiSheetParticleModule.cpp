#include "ui/widgets/CUiSheetParticleModule.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/render/Sprite.h"
#include "platform/scene/Time.h"
#include "platform/ui/Canvas.h"
#include "ui/widgets/CUiSheetParticle.h"

DESCRIBE(CUiSheetParticleModule, Component)
    FIELDS(particleTemplate, useTimescale)
    ATTRIBUTES(NEEDED(particleTemplate))
    HANDLERS(Text)
END

void CUiSheetParticleModule::Init() { parentCanvas = Canvas::Of(*this); }

double CUiSheetParticleModule::Now() const {
    return useTimescale ? Time::SinceLevelLoad() : Time::ForegroundSinceStart();
}

bool CUiSheetParticleModule::Emit(int count, float overTime, Vec3 start, Vec3 end, int newTargetValue) {
    if (IsEmiting())
        return false;
    finishedCount = 0;
    targetValue = newTargetValue;
    spawnedCount = count;
    emitingRoutine = StartRoutine(EmitAll(count, overTime, start, end));
    return true;
}

Routine CUiSheetParticleModule::EmitAll(int count, float overTime, Vec3 start, Vec3 end) {
    const double begin = Now();
    float progress = 0;
    for (int spawned = 0; spawned < count;) {
        for (int due = Ceil(progress * static_cast<float>(count)); spawned < due; spawned++)
            if (CUiSheetParticle* next = GetNew())
                next->Refresh(Now(), start, end);
        co_await NextFrame();
        progress = overTime > 0 ? Clamp01(static_cast<float>(Now() - begin) / overTime) : 1;
    }
}

CUiSheetParticle* CUiSheetParticleModule::GetNew() {
    CUiSheetParticle* next = nullptr;
    while (!next && !freeParticles.empty()) {
        next = freeParticles.front().Get();
        freeParticles.erase(freeParticles.begin());
    }
    if (!next) {
        next = Instantiate(particleTemplate, &GetTransform());
        if (!next)
            return nullptr;
        next->Init(parentCanvas.Get());
    } else if (sprite && next->GetSprite() != sprite.Get()) {
        next->SetSprite(sprite.Get(), setsNativeSize); // it was in flight when the sprite changed
    }
    runningParticles.push_back(next);
    return next;
}

void CUiSheetParticleModule::OnLateUpdate() {
    const double now = Now();
    float deltaTime = useTimescale ? Time::Delta() : Time::RealDelta();
    for (size_t i = runningParticles.size(); i-- > 0;) {
        Ref<CUiSheetParticle> running = runningParticles[i];
        if (running && running->UpdateParticle(now, deltaTime))
            continue;
        finishedCount++;
        runningParticles.erase(runningParticles.begin() + static_cast<std::ptrdiff_t>(i));
        if (running)
            freeParticles.push_back(running);
        OnParticleFinished({this, targetValue, finishedCount, spawnedCount});
    }
    if (!runningParticles.empty() && runningParticles.front())
        runningParticles.front()->MarkMeshDirty();
}

void CUiSheetParticleModule::SetSprite(Sprite* newSprite, bool includeRunning, bool setNativeSize) {
    sprite = newSprite;
    setsNativeSize = setNativeSize;
    auto give = [&](const std::vector<Ref<CUiSheetParticle>>& particles) {
        for (const Ref<CUiSheetParticle>& one : particles)
            if (one)
                one->SetSprite(newSprite, setNativeSize);
    };
    give(freeParticles);
    if (includeRunning)
        give(runningParticles);
    particleTemplate->Init(parentCanvas.Get());
    particleTemplate->SetSprite(newSprite, setNativeSize);
}

void CUiSheetParticleModule::Reset() {
    targetValue = 0;
    spawnedCount = 0;
    finishedCount = 0;
}

void CUiSheetParticleModule::Text() {
    particleTemplate->SetActive(false);
    Emit(120, 1, {100, 100, 100}, {1000, 1000, 1000}, 100);
}
