/*
 * Checks on build that the scene named by a record exists.
 */
#include "data/records/CConfigScene.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/content/BuildContext.h"

DESCRIBE(CConfigScene, Record)
    FIELDS(Id, isIngameScene, enableFootstepsDecals, sceneName)
    ATTRIBUTES(NEEDED(sceneName))
END

void CConfigScene::OnBuild(BuildContext& context) {
    const std::vector<std::string> paths = context.Paths("");
    // The path may be the name alone or the name twice: "Arena" and "Arena:Arena" both match the
    // sceneName Arena.
    if (std::ranges::none_of(paths, [this](const std::string& path) {
            return path == sceneName || path == sceneName + ":" + sceneName;
        }))
        context.Error("there is no scene '" + sceneName + "'", this);
}
