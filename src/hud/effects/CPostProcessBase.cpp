/*
 * Describes the enabled flag as a field and creates the debug material that the effects share.
 */
#include "hud/effects/CPostProcessBase.h"
#include "platform/render/Material.h"

DESCRIBE(CPostProcessBase, Record)
    FIELDS(enabled)
END

Material& CPostProcessBase::DebugMat() {
    // Made on first use and never deleted, so it outlives every effect.
    static auto& debugMat = *new Material("Hidden/Custom/Debug");
    return debugMat;
}
