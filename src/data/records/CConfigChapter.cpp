/*
 * Links a chapter to its island on the map during the build.
 */
#include "data/records/CConfigChapter.h"
#include "data/ids/EChapterId.h"
#include "data/records/CConfigScene.h"
#include "data/records/CompleteModel.h"
#include "platform/content/BuildContext.h"
#include "platform/content/Content.h"
#include "platform/render/figures/Recipes.h"

DESCRIBE(CConfigChapter, Record)
    FIELDS(chapterId, progressBarPointsInterval, bundles, sceneBundles, menuGraphics, sceneCfg)
END

void CConfigChapter::OnBuild(BuildContext& context) {
    const std::string island = "Diorama" + EnumName(chapterId);
    // Where islands can be drawn, a missing one is an error. The early return keeps CompleteModel
    // from covering the gap with a generic model.
    if (menuGraphics.Object.fileName.empty() && Recipes::Book().figures.Has("Isle") &&
        !Content::Find(EnumName(EBundleId::MainMenuCore) + ":" + island))
        return context.Error("this chapter has no island on the map: add it to content/tables/isles.table", this);
    // An authored link is kept; otherwise it becomes "Diorama" plus the chapter's name.
    CompleteModel(menuGraphics, EBundleId::MainMenuCore, island, "Isle", context);
}
