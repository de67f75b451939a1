#pragma once
#include "net/wire/CHitBase.h"

// The player has seen the chapter that was unlocked last.
class CNewChapterSeenRequest final : public CHitRequestTokenBased {
    DESCRIBED(CNewChapterSeenRequest)

public:
    CNewChapterSeenRequest() : CHitRequestTokenBased(EHit::NewChapterSeenRequest) {}
};

class CNewChapterSeenResponse final : public CHitResponseBase {
    DESCRIBED(CNewChapterSeenResponse)

public:
    CNewChapterSeenResponse() : CHitResponseBase(EHit::NewChapterSeenResponse) {}
};
