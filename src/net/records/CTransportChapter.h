#pragma once
#include "data/ids/EChapterId.h"
#include "platform/core/Describe.h"

// How far a chapter is played in hero mode.
struct CTransportChapter {
    DESCRIBED(CTransportChapter)
    EChapterId id = EChapterId::None;
    int heroLevel = 0;
};
