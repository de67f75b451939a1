/*
 * Picks a random loading tip that fits the chapter. The constructor fills the list of tips, and
 * each successful call remembers its result, which the next call uses to avoid a repetition.
 */
#include "data/CConfigGameTips.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticChapter.h"
#include "platform/maths/Random.h"

CConfigGameTips::CConfigGameTips()
    : tipsFeed{{EIngameTipId::Tip1Power, EChapterId::Tutorial, EChapterId::Chapter4},
               {EIngameTipId::Tip2DoubleTap, EChapterId::Tutorial, {}},
               {EIngameTipId::Tip3Rarities, EChapterId::Tutorial, {}},
               {EIngameTipId::HolyWater, EChapterId::Chapter3, {}},
               {EIngameTipId::PerksAndSkills, EChapterId::Tutorial, EChapterId::Chapter4},
               {EIngameTipId::PlayerInfo, EChapterId::Tutorial, {}}} {}

EIngameTipId CConfigGameTips::GetRandomTip(EChapterId chapterId) {
    const CConfigStaticChapter& chapters = CConfigGameValues::chapters();
    const auto* chapter = chapters[chapterId];
    if (!chapter)
        return EIngameTipId::None; // the server may send a chapter that this build doesn't know

    std::vector<EIngameTipId> fitting;
    // Both limits are inclusive and compare the chapters' order, not their ids. The limits are
    // used without a null check, so a tip may only name chapters that are in the table.
    for (const SIngameTip& tip : tipsFeed)
        if (chapters[tip.minChapter]->chapterOrder <= chapter->chapterOrder &&
            (!tip.maxChapter || chapter->chapterOrder <= chapters[*tip.maxChapter]->chapterOrder))
            fitting.push_back(tip.tipId);
    if (fitting.empty())
        return EIngameTipId::None;

    int count = static_cast<int>(fitting.size());
    int index = Random::Range(0, count);
    // A repeated tip is replaced by its neighbour: with 3 tips, index 2 becomes 0. A single tip
    // leads back to itself.
    if (fitting[static_cast<size_t>(index)] == lastTipId)
        index = (index + 1) % count;
    return lastTipId = fitting[static_cast<size_t>(index)];
}
