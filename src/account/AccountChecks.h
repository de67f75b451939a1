// Decisions of the account as plain functions over plain data.
#pragma once
#include "platform/core/Enum.h"

struct CLocalInfoPlayerProgress;
struct CTransportPlayerProgress;
enum class EChapterId : int32_t;
enum class ECurrencyType : int32_t;

// Changes of these currencies are animated in the main menu; all others are set directly.
bool IsInStatusBar(ECurrencyType currency);

// Whether a pause that started at `begin` is over. Also true if `begin` is far in the future, which happens after a
// wrong clock setting.
bool IsPauseOver(int64_t begin, int64_t seconds, int64_t now);

// Whether the record contains a completed chapter that the player hasn't been shown yet.
bool IsChapterFinished(const CTransportPlayerProgress& record, const CLocalInfoPlayerProgress& seen);

ENUM(ERatingRequest, int32_t, None, Menu, Native)
// After a completed chapter, alternately through the game's own menu and the phone's dialog; otherwise after every
// twentieth game.
ERatingRequest WhenToAskForRating(int gamesSinceLastTime, bool isChapterFinished, EChapterId maxChapter);
void AskForNativeReview();
