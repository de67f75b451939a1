#pragma once
#include "platform/scene/Component.h"

class Canvas;
class CUiSheetParticle;
class Sprite;

// Sends coins and the like from where they were won to their counter, and tells of each arrival.
class CUiSheetParticleModule : public Component {
    DESCRIBED(CUiSheetParticleModule)

public:
    struct SParticleModuleData {
        CUiSheetParticleModule* ParentModule;
        int OverallValue; // what was given to Emit
        int CurrentArrived;
        int AllSpawned;
    };

    void Init();
    // False while the last emission is still bringing out its particles.
    bool Emit(int count, float overTime, Vec3 start, Vec3 end, int newTargetValue);
    bool IsEmiting() const { return emitingRoutine.IsRunning(); }
    void SetSprite(Sprite* newSprite, bool includeRunning, bool setNativeSize);
    void Reset();
    void Text(); // a trial shower

    Listeners<const SParticleModuleData&> OnParticleFinished;

protected:
    void OnLateUpdate() override;

private:
    Routine EmitAll(int count, float overTime, Vec3 start, Vec3 end);
    CUiSheetParticle* GetNew();
    float Now() const;

    // authored; each module has a template of its own, since SetSprite writes to it
    Ref<CUiSheetParticle> particleTemplate;
    bool useTimescale = false;

    RoutineHandle emitingRoutine;
    std::vector<Ref<CUiSheetParticle>> freeParticles;
    std::vector<Ref<CUiSheetParticle>> runningParticles;
    int spawnedCount = 0;
    int finishedCount = 0;
    int targetValue = 0;
    Ref<Canvas> parentCanvas;
    Ref<Sprite> sprite; // last one set
    bool setsNativeSize = false;
};
