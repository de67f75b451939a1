/*
 * Adds a boss's introduction to the common record: the base build runs first, then the showroom
 * model is completed under the boss's name plus "Showroom".
 */
#include "data/records/CConfigAiBoss.h"
#include "data/ids/EAiId.h"
#include "data/records/CompleteModel.h"
#include "engine/scene/NeededAttribute.h"

DESCRIBE(CConfigAiBoss, CConfigAi)
    FIELDS(showroomGraphics, collisionForceToPlayer, showroomSound)
    ATTRIBUTES(NEEDED(healtharLabelLangKey, showroomSound))
END

void CConfigAiBoss::OnBuild(BuildContext& context) {
    CConfigAi::OnBuild(context);
    std::string name = EnumName(id);
    CompleteModel(showroomGraphics, BundleOf(unlockChapter), name + "Showroom", name, context, "enemies/showroom");
}
