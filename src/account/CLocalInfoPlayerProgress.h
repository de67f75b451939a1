#pragma once
#include "data/ids/EChapterId.h"
#include "platform/core/Describe.h"

struct CTransportPlayerProgress;

// How far the chapters are played, as the player has seen it.
struct CLocalInfoPlayerProgress {
    DESCRIBED(CLocalInfoPlayerProgress)

    void Replace(const CTransportPlayerProgress& record, bool swipeSeen);
    // The server may be ahead, by one chapter at most.
    bool IsConsistent(const CTransportPlayerProgress& record) const;

    EChapterId MaxChapter = EChapterId::Chapter1; // prices and prizes go by CLocalUserInfo::MaxReachedChapter
    EChapterId MaxSeenChapter = EChapterId::Chapter1;
    int LevelsInChapter = 0;                       // rooms cleared in the highest chapter
    EChapterId selectedChapter = EChapterId::None; // on the map
    EChapterId unseenChapter = EChapterId::Chapter1;
    bool SwipeSeen = false;
};
