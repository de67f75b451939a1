#pragma once
#include "data/ids/EChapterId.h"
#include "data/ids/EIngameTipId.h"
#include <optional>
#include <vector>

// The tips of the loading screen, each for some chapters.
class CConfigGameTips {
public:
    struct SIngameTip {
        EIngameTipId tipId;
        EChapterId minChapter;
        std::optional<EChapterId> maxChapter; // none: to the end
    };

    CConfigGameTips();

    // Not the one shown last, if there is another.
    EIngameTipId GetRandomTip(EChapterId chapterId);

    EIngameTipId lastTipId = EIngameTipId::None;
    std::vector<SIngameTip> tipsFeed;
};
