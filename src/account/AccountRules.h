// What the account decides by itself, as plain functions over plain data.
#pragma once
#include "data/ids/EChapterId.h"
#include "platform/core/Enum.h"

struct CLocalInfoPlayerProgress;
struct CTransportPlayerProgress;

// Whether the record tells of a chapter that the player has not seen finished yet.
bool IsChapterFinished(const CTransportPlayerProgress& record, const CLocalInfoPlayerProgress& seen);

ENUM(ERatingRequest, int32_t, None, Menu, Native)
// After a finished chapter, by turns in the game's own menu and by the phone; else after every twentieth game.
ERatingRequest WhenToAskForRating(int gamesSinceLastTime, bool isChapterFinished, EChapterId maxChapter);
void AskForNativeReview();
