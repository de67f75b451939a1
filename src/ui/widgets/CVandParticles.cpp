/*
 * Keeps an authored list of particle modules and passes calls on to them, skipping empty
 * references in each loop.
 */
#include "ui/widgets/CVandParticles.h"
#include "ui/widgets/CVandParticlesModule.h"
#include <algorithm>

DESCRIBE(CVandParticles, CExtendedBehaviour)
    FIELDS(modules)
END

void CVandParticles::Init() {
    for (const Ref<CVandParticlesModule>& module : modules)
        if (module)
            module->Init();
}

CVandParticlesModule* CVandParticles::operator[](EParticlesModuleID id) const {
    // If two modules share an id, the first in the list is returned.
    for (const Ref<CVandParticlesModule>& module : modules)
        if (module && module->ModuleId() == id)
            return module.Get();
    return nullptr;
}

bool CVandParticles::IsAnyFlying() const {
    return std::ranges::any_of(modules, [](const auto& module) { return module && module->IsAnyFlying(); });
}

int CVandParticles::GetItemParticleAmount(int actualAmount) {
    if (actualAmount <= 10)
        return actualAmount;
    // 11 to 99 give 15 and 100 or more gives 25, while negative amounts were already returned
    // unchanged above.
    return actualAmount < 100 ? 15 : 25;
}
