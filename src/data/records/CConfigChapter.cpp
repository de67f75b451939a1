#include "data/records/CConfigChapter.h"
#include "data/records/BareModel.h"
#include "data/records/CConfigScene.h"
#include "platform/content/BuildReport.h"
#include "platform/content/Content.h"
#include "platform/render/figures/Recipes.h"

DESCRIBE(CConfigChapter, Record)
    FIELDS(chapterId, progressBarPointsInterval, bundles, sceneBundles, menuGraphics, sceneCfg)
END

void CConfigChapter::OnBuild(BuildReport& report) {
    const std::string island = "Diorama" + EnumName(chapterId);
    if (menuGraphics.Object.fileName.empty() && Recipes::Book().figures.Has("Isle") &&
        !Content::Find(EnumName(EBundleId::MainMenuCore) + ":" + island))
        return report.Error("this chapter has no island on the map: add it to content/tables/isles.table", this);
    CompleteModel(menuGraphics, EBundleId::MainMenuCore, island, "Isle", report);
}
