#pragma once
#include "platform/core/Describe.h"

enum class EChapterId : int32_t;
struct CTransportPlayerProgress;

// How far the chapters are played, as the player has seen it.
struct CLocalInfoPlayerProgress {
    DESCRIBED(CLocalInfoPlayerProgress)

    CLocalInfoPlayerProgress(); // in the first chapter
    void Replace(const CTransportPlayerProgress& record, bool swipeSeen);
    // The server may be ahead, by one chapter at most.
    bool IsConsistent(const CTransportPlayerProgress& record) const;

    EChapterId MaxChapter; // prices and prizes go by CLocalUserInfo::MaxReachedChapter
    EChapterId MaxSeenChapter;
    int LevelsInChapter = 0;         // rooms cleared in the highest chapter
    EChapterId selectedChapter = {}; // on the map
    EChapterId unseenChapter;
    bool SwipeSeen = false;
};
