#include "data/records/CConfigChapter.h"
#include "data/records/BareModel.h"
#include "data/records/CConfigScene.h"

DESCRIBE(CConfigChapter, Record)
    FIELDS(chapterId, progressBarPointsInterval, bundles, sceneBundles, menuGraphics, sceneCfg)
END

void CConfigChapter::OnBuild(BuildReport& report) {
    CompleteModel(menuGraphics, EBundleId::MainMenuCore, "Diorama" + EnumName(chapterId), "Isle", report);
}
