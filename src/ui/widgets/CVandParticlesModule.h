#pragma once
#include "platform/scene/Transform.h"
#include "ui/widgets/CUiSheetParticleModule.h"
#include "ui/widgets/EParticlesModuleID.h"

// One kind of thing that flies to its counter when it is won, and back from it when it is spent.
class CVandParticlesModule final : public CUiSheetParticleModule {
    DESCRIBED(CVandParticlesModule)

public:
    using CUiSheetParticleModule::Emit;
    // Below 0 they fly from the end to the start. Nothing happens while the last ones are still coming out.
    void Emit(int count, float overTime);
    void Emit(int count) { Emit(count, EmitTime); }
    void Emit(float overTime); // a steady stream

    Transform& Start() const { return start ? *start : GetTransform(); }
    void SetStart(Transform* newStart) { start = newStart; } // none: the module's own place
    Transform* End() const { return end.Get(); }
    void SetEnd(Transform* newEnd); // none: the authored one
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
