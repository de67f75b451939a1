#pragma once
#include "data/ids/EChapterId.h"
#include "platform/core/Describe.h"

struct CTransportPlayerProgress;

// Progress in the chapters, as shown to the player.
struct CLocalInfoPlayerProgress {
    DESCRIBED(CLocalInfoPlayerProgress)

    void Replace(const CTransportPlayerProgress& record, bool swipeSeen);
    // The server may be ahead by at most one chapter.
    bool IsConsistent(const CTransportPlayerProgress& record) const;

    EChapterId MaxChapter = EChapterId::Chapter1; // for prices and rewards use CLocalUserInfo::MaxReachedChapter
    EChapterId MaxSeenChapter = EChapterId::Chapter1;
    int LevelsInChapter = 0;                       // cleared rooms in the highest chapter
    EChapterId selectedChapter = EChapterId::None; // on the map
    EChapterId unseenChapter = EChapterId::Chapter1;
    bool SwipeSeen = false;
};
