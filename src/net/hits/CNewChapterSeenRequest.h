#pragma once
#include "net/wire/CHitBase.h"

// Reports that the player has seen the newest chapter.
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
