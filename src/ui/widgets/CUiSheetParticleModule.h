#pragma once
#include "platform/scene/Component.h"

class Canvas;
class CUiSheetParticle;
class Sprite;

// Sends particles from a start to a target, such as coins to their counter, and notifies listeners of each arrival.
class CUiSheetParticleModule : public Component {
    DESCRIBED(CUiSheetParticleModule)

public:
    struct SParticleModuleData {
        CUiSheetParticleModule* ParentModule;
        int OverallValue; // the value passed to Emit
        int CurrentArrived;
        int AllSpawned;
    };

    void Init();
    // Returns false while the previous emission is still creating particles.
    bool Emit(int count, float overTime, Vec3 start, Vec3 end, int newTargetValue);
    bool IsEmiting() const { return emitingRoutine.IsRunning(); }
    bool IsAnyFlying() const { return IsEmiting() || !runningParticles.empty(); }
    void SetSprite(Sprite* newSprite, bool includeRunning, bool setNativeSize);
    void Reset();
    void Text(); // a test emission

    Listeners<const SParticleModuleData&> OnParticleFinished;

protected:
    void OnLateUpdate() override;

private:
    Routine EmitAll(int count, float overTime, Vec3 start, Vec3 end);
    CUiSheetParticle* GetNew();
    double Now() const;

    // authored; not shared between modules, since SetSprite changes it
    Ref<CUiSheetParticle> particleTemplate;
    bool useTimescale = false;

    RoutineHandle emitingRoutine;
    std::vector<Ref<CUiSheetParticle>> freeParticles;
    std::vector<Ref<CUiSheetParticle>> runningParticles;
    int spawnedCount = 0;
    int finishedCount = 0;
    int targetValue = 0;
    Ref<Canvas> parentCanvas;
    Ref<Sprite> sprite; // the last one set
    bool setsNativeSize = false;
};
