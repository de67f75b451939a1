#pragma once
#include "platform/scene/Transform.h"
#include "ui/widgets/CUiSheetParticleModule.h"
#include "ui/widgets/EParticlesModuleID.h"

// A module for one kind of particle in the main menu, which flies to its counter when won and back when spent.
class CVandParticlesModule final : public CUiSheetParticleModule {
    DESCRIBED(CVandParticlesModule)

public:
    using CUiSheetParticleModule::Emit;
    // A negative count reverses the direction. Does nothing while the previous emission is still creating particles.
    void Emit(int count, float overTime);
    void Emit(int count) { Emit(count, EmitTime); }
    void Emit(float overTime); // at a constant rate

    Transform& Start() const { return start ? *start : GetTransform(); }
    void SetStart(Transform* newStart) { start = newStart; } // null: the module's position
    Transform* End() const { return end.Get(); }
    void SetEnd(Transform* newEnd); // null: the authored one
    EParticlesModuleID ModuleId() const { return moduleId; }

    // authored
    float EmitTime = 0;
    int PARTICELS_PER_SEC = 25;

protected:
    void OnCreate() override { originalEnd = end; }

private:
    // authored
    Ref<Transform> start;
    Ref<Transform> end;
    EParticlesModuleID moduleId = EParticlesModuleID::None;

    Ref<Transform> originalEnd;
};
