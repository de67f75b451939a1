#include "data/records/CConfigScene.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/content/BuildReport.h"

DESCRIBE(CConfigScene, Record)
    FIELDS(Id, isIngameScene, enableFootstepsDecals, sceneName)
    MARKS(NEEDED(sceneName))
END

void CConfigScene::OnBuild(BuildReport& report) {
    const std::vector<std::string> paths = report.Paths("");
    if (std::ranges::none_of(paths, [this](const std::string& path) {
            return path == sceneName || path == sceneName + ":" + sceneName;
        }))
        report.Error("no scene is called '" + sceneName + "'", this);
}
