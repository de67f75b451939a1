/*
 * Splits the program's seed into chapter, share of gear and arena event, and hands them to the
 * authored `start` once, at creation.
 */
#include "tests/content/bot/CMeasuredLoadout.h"
#include "platform/maths/Random.h"
#include "tests/content/start/CChapterStart.h"

DESCRIBE(CMeasuredLoadout, CExtendedBehaviour)
    FIELDS(start)
END

void CMeasuredLoadout::OnCreate() {
    constexpr EArenaEvent events[] = {EArenaEvent::Standard, EArenaEvent::ShortJourney, EArenaEvent::SuddenDeath,
                                      EArenaEvent::TimeLimited};
    uint32_t seed = Random::LastSeed();
    // 207075 gives chapter 7, 75 / 100 = 0.75 and `events[2]`, sudden death; digits from 4 wrap
    // around.
    start->Choose(static_cast<EChapterId>(seed / 1000 % 100), static_cast<float>(seed % 1000) / 100,
                  events[seed / 100000 % 10 % 4]);
}
