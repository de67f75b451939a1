#pragma once
#include "data/ids/EChapterId.h"
#include "platform/core/Describe.h"

// Progress in the chapters.
struct CTransportPlayerProgress {
    DESCRIBED(CTransportPlayerProgress)
    EChapterId maxUnlockedChapter = EChapterId::None;
    EChapterId maxSeenChapter = EChapterId::None;
    int completedRoomsInChapter = 0; // in the highest chapter
};
