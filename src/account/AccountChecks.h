// What the account decides by itself, as plain functions over plain data.
#pragma once
#include "platform/core/Enum.h"

struct CLocalInfoPlayerProgress;
struct CTransportPlayerProgress;
enum class EChapterId : int32_t;
enum class ECurrencyType : int32_t;

// The purse over the main menu counts these up and down before the player's eyes. All others are simply there.
bool IsInStatusBar(ECurrencyType currency);

// Whether a pause that began then is over. One that lies further ahead than it lasts began under a wrong date, and
// holds nobody up.
bool IsPauseOver(int64_t begin, int64_t seconds, int64_t now);

// Whether the record tells of a chapter that the player has not seen finished yet.
bool IsChapterFinished(const CTransportPlayerProgress& record, const CLocalInfoPlayerProgress& seen);

ENUM(ERatingRequest, int32_t, None, Menu, Native)
// After a finished chapter, by turns in the game's own menu and by the phone; else after every twentieth game.
ERatingRequest WhenToAskForRating(int gamesSinceLastTime, bool isChapterFinished, EChapterId maxChapter);
void AskForNativeReview();
