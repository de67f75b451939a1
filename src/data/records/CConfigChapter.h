#pragma once
#include "data/ids/EBundleId.h"
#include "data/ids/ESceneBundleId.h"
#include "engine/bundles/SBundleLink.h"
#include "platform/content/Record.h"
#include <vector>

class BuildContext;
class CConfigScene;
enum class EChapterId : int32_t;

// The content that a chapter needs, and its look on the map.
class CConfigChapter final : public Record {
    DESCRIBED(CConfigChapter)

public:
    void OnBuild(BuildContext& context);

    EChapterId chapterId = {};
    int progressBarPointsInterval = 10; // rooms per point
    std::vector<EBundleId> bundles;
    std::vector<ESceneBundleId> sceneBundles;
    SBundleLink menuGraphics;
    Ref<CConfigScene> sceneCfg;
};
