/*
 * Compares account records with what the player has seen, and decides from the result when to ask
 * for a rating. The checks only read their arguments and the game's configuration; the native
 * review alone calls a platform service.
 */
#include "account/AccountChecks.h"
#include "account/CLocalInfoPlayerProgress.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticChapter.h"
#include "net/records/CTransportPlayerProgress.h"
#include "net/records/Currencies.h"
#include "platform/core/Log.h"
#include "platform/services/Review.h"
#include "platform/text/Format.h"
#include <cstdlib>

bool IsInStatusBar(ECurrencyType currency) { return CurrencyOf(currency).isInStatusBar; }

// With begin 1000 and 60 seconds, 1059 is still within the pause and 1060 is not; 940 also counts
// as over, because the distance is absolute.
bool IsPauseOver(int64_t begin, int64_t seconds, int64_t now) { return std::abs(now - begin) >= seconds; }

bool IsChapterFinished(const CTransportPlayerProgress& record, const CLocalInfoPlayerProgress& seen) {
    if (record.maxUnlockedChapter == EChapterId::None)
        return false;
    // A newly unlocked chapter means the one before it was completed. Chapter1 has none before it.
    if (record.maxUnlockedChapter != seen.MaxChapter && record.maxUnlockedChapter != EChapterId::Chapter1)
        return true;
    const auto* chapter = CConfigGameValues::chapters()[record.maxUnlockedChapter];
    const auto* run = chapter ? (*chapter)[EArenaEvent::Standard] : nullptr;
    // Covers a chapter completed without unlocking another. With 20 rooms, a record of 20 gives
    // true until seen also holds 20.
    return run && record.completedRoomsInChapter == run->roomsCount &&
           record.completedRoomsInChapter != seen.LevelsInChapter;
}

ERatingRequest WhenToAskForRating(int gamesSinceLastTime, bool isChapterFinished, EChapterId maxChapter) {
    if (isChapterFinished)
        return static_cast<int>(maxChapter) % 2 != 0 ? ERatingRequest::Menu : ERatingRequest::Native;
    // Zero needs its own check, since 0 % 20 is 0 too; 20 and 40 games ask, 19 and 21 don't.
    return gamesSinceLastTime != 0 && gamesSinceLastTime % 20 == 0 ? ERatingRequest::Menu : ERatingRequest::None;
}

static Task<> RequestReview() {
    // a named variable, since g++ 12 mishandles co_await on a temporary in a condition
    Task<int> request = Service<Review>().Request();
    // Any result but 0 is a refusal, and Launch is then skipped.
    if (const int refusal = co_await request; refusal != 0)
        co_return Log::Error(Format("Failed flow operation request: {0}", refusal));
    Task<int> launch = Service<Review>().Launch();
    if (const int refusal = co_await launch; refusal != 0)
        Log::Error(Format("Failed flow operation launch: {0}", refusal));
}

void AskForNativeReview() { RequestReview(); }
