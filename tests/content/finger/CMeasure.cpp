/*
 * Lets the program's random seed decide where a run starts.
 */
#include "tests/content/finger/CMeasure.h"
#include "platform/maths/Random.h"
#include "tests/content/start/CChapterStart.h"

DESCRIBE(CMeasure, CExtendedBehaviour)
    FIELDS(start)
END

void CMeasure::OnCreate() {
    constexpr EArenaEvent events[] = {EArenaEvent::Standard, EArenaEvent::ShortJourney, EArenaEvent::SuddenDeath,
                                      EArenaEvent::TimeLimited};
    uint32_t wish = Random::LastSeed();
    // Seed 207350 gives chapter id 207 % 100 = 7, a second value of 350 / 100 = 3.5 and event 2,
    // SuddenDeath.
    start->Choose(static_cast<EChapterId>(wish / 1000 % 100), static_cast<float>(wish % 1000) / 100,
                  events[wish / 100000 % 10 % 4]);
}
