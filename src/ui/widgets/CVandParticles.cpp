#include "ui/widgets/CVandParticles.h"
#include "ui/widgets/CVandParticlesModule.h"

DESCRIBE(CVandParticles, CExtendedBehaviour)
    FIELDS(modules)
END

void CVandParticles::Init() {
    for (const Ref<CVandParticlesModule>& module : modules)
        if (module)
            module->Init();
}

CVandParticlesModule* CVandParticles::operator[](EParticlesModuleID pId) const {
    for (const Ref<CVandParticlesModule>& module : modules)
        if (module && module->ModuleId() == pId)
            return module.Get();
    return nullptr;
}

int CVandParticles::GetItemParticleAmount(int pActualAmount) {
    if (pActualAmount <= 10)
        return pActualAmount;
    return pActualAmount < 100 ? 15 : 25;
}
