#pragma once
#include "data/ids/EChapterId.h"
#include "platform/core/Describe.h"

// A chapter's progress in hero mode.
struct CTransportChapter {
    DESCRIBED(CTransportChapter)
    EChapterId id = EChapterId::None;
    int heroLevel = 0;
};
