#include "data/records/CConfigAiBoss.h"
#include "data/ids/EAiId.h"
#include "data/records/BareModel.h"
#include "engine/scene/NeededAttribute.h"

DESCRIBE(CConfigAiBoss, CConfigAi)
    FIELDS(showroomGraphics, collisionForceToPlayer, showroomSound)
    MARKS(NEEDED(healtharLabelLangKey, showroomSound))
END

void CConfigAiBoss::OnBuild(BuildReport& report) {
    CConfigAi::OnBuild(report);
    std::string name = EnumName(id);
    CompleteModel(showroomGraphics, BundleOf(unlockChapter), name + "Showroom", name, report, "enemies/showroom");
}
