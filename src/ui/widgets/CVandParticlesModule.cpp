/*
 * Turns a signed count into a flight between two transforms, which the base class then carries
 * out.
 */
#include "ui/widgets/CVandParticlesModule.h"
#include "platform/core/Log.h"
#include <cstdlib>

DESCRIBE(CVandParticlesModule, CUiSheetParticleModule)
    FIELDS(start, end, EmitTime, moduleId, PARTICELS_PER_SEC)
END

void CVandParticlesModule::Emit(int count, float overTime) {
    if (!end)
        return Log::Warning("Particles have no target", this);
    Vec3 from = Start().Position(), to = end->Position();
    // For -5, 5 particles fly from end to start, and listeners still get -5 as the value.
    if (count < 0)
        std::swap(from, to);
    Emit(std::abs(count), overTime, from, to, count);
}

void CVandParticlesModule::Emit(float overTime) {
    Emit(Truncate(static_cast<float>(PARTICELS_PER_SEC) * overTime), overTime);
}

// The fallback is stored in OnCreate, so null before that would clear the target.
void CVandParticlesModule::SetEnd(Transform* newEnd) { end = newEnd ? Ref<Transform>(newEnd) : originalEnd; }
