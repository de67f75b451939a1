#pragma once
#include "platform/core/Describe.h"

enum class EChapterId : int32_t;

// Progress in the chapters.
struct CTransportPlayerProgress {
    DESCRIBED(CTransportPlayerProgress)
    EChapterId maxUnlockedChapter = {};
    EChapterId maxSeenChapter = {};
    int completedRoomsInChapter = 0; // in the highest chapter
};
