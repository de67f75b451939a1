#pragma once
#include "data/ids/EIngameTipId.h"
#include <optional>
#include <vector>

enum class EChapterId : int32_t;

// The tips on the loading screen, and the chapters in which they appear.
class CConfigGameTips {
public:
    struct SIngameTip {
        EIngameTipId tipId;
        EChapterId minChapter;
        std::optional<EChapterId> maxChapter; // empty: no limit
    };

    CConfigGameTips();

    // Never returns the same tip twice in a row, unless there is only one.
    EIngameTipId GetRandomTip(EChapterId chapterId);

    EIngameTipId lastTipId = EIngameTipId::None;
    std::vector<SIngameTip> tipsFeed;
};
