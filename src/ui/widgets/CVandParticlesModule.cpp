#include "ui/widgets/CVandParticlesModule.h"
#include "platform/core/Log.h"
#include <cstdlib>

DESCRIBE(CVandParticlesModule, CUiSheetParticleModule)
    FIELDS(start, end, EmitTime, moduleId, PARTICELS_PER_SEC)
END

void CVandParticlesModule::Emit(int pCount, float overTime) {
    if (!end)
        return Log::Warning("Particles have no place to fly to", this);
    Vec3 from = Start().Position(), to = end->Position();
    if (pCount < 0)
        std::swap(from, to);
    Emit(std::abs(pCount), overTime, from, to, pCount);
}

void CVandParticlesModule::Emit(float overTime) {
    Emit(Truncate(static_cast<float>(PARTICELS_PER_SEC) * overTime), overTime);
}

void CVandParticlesModule::SetEnd(Transform* pEnd) { end = pEnd ? Ref<Transform>(pEnd) : originalEnd; }
