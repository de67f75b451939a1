#pragma once
#include "data/ids/EChapterId.h"
#include "platform/core/Describe.h"

// How far the chapters are played.
struct CTransportPlayerProgress {
    DESCRIBED(CTransportPlayerProgress)
    EChapterId maxUnlockedChapter = EChapterId::None;
    EChapterId maxSeenChapter = EChapterId::None;
    int completedRoomsInChapter = 0; // in the highest chapter
};
