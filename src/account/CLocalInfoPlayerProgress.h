#pragma once
#include "platform/core/Describe.h"

enum class EChapterId : int32_t;
struct CTransportPlayerProgress;

// Progress in the chapters, as shown to the player.
struct CLocalInfoPlayerProgress {
    DESCRIBED(CLocalInfoPlayerProgress)

    CLocalInfoPlayerProgress();                                           // in the first chapter
    void Replace(const CTransportPlayerProgress& record, bool swipeSeen); // also selects the highest chapter
    // The server may be ahead by at most one chapter.
    bool IsConsistent(const CTransportPlayerProgress& record) const;

    EChapterId MaxChapter; // for prices and rewards use CLocalUserInfo::MaxReachedChapter
    EChapterId MaxSeenChapter;
    int LevelsInChapter = 0;         // cleared rooms in the highest chapter
    EChapterId selectedChapter = {}; // on the map
    EChapterId beforeReward = {};    // selected before the map led to the rewards of another chapter; None: it didn't
    EChapterId unseenChapter;
    bool SwipeSeen = false;
};
