#pragma once
#include "platform/core/Describe.h"

enum class EChapterId : int32_t;

// A chapter's progress in hero mode.
struct CTransportChapter {
    DESCRIBED(CTransportChapter)
    EChapterId id = {};
    int heroLevel = 0;
};
