/*
 * Builds the chapters of the campaign and their game modes from one table, and calculates
 * experience, silver and enemy strength from them. Init groups the rows by chapter and passes each
 * group to AddChapter. The static calculations don't use an instance of their own: they go through
 * ModeOf, which reads the shared CConfigGameValues::chapters(), so that configuration has to be
 * ready before they are called. Silver also depends on the chapter's order, which
 * CConfigStaticBasicValues gets from GetChapterOrder.
 */
#include "data/CConfigStaticChapter.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticBasicValues.h"
#include "data/CConfigStaticSkills.h"
#include "data/CDebug.h"
#include "platform/core/Errors.h"
#include "platform/maths/Maths.h"
#include "platform/text/Format.h"
#include <algorithm>
#include <mutex>

namespace {
using Rounds = CConfigStaticChapterBase::CGameModeData::Rounds;
constexpr Rounds never;
constexpr Rounds tens = CConfigStaticChapterBase::standardBossRooms;
constexpr Rounds fives = CConfigStaticChapterBase::classicEncounterRooms;
constexpr Rounds sixes = CConfigStaticChapterBase::classicExtraRooms;
// These arrays are at namespace scope, so they live as long as the program and many rows can share
// them.
constexpr int at10[] = {10};
constexpr int at15[] = {15};
constexpr int at10And20[] = {10, 20};
constexpr int at5And15[] = {5, 15};
constexpr int everySecond[] = {2, 4, 6, 8, 10, 12, 14, 16, 18, 20};

// A constexpr pointer to the function, so the calls in the table can still be evaluated as
// constants.
constexpr auto Scrap = CConfigStaticChapterBase::GetStandardScrapReward;

// One game mode of one chapter. Six floats stand next to each other, and a swapped pair would
// still compile, so new rows have to follow this order exactly.
struct SModeRow {
    EChapterId chapter;
    EArenaEvent event;
    int rooms;
    Rounds bosses, extras, encounters;
    bool traps;
    float xp, coins, damagePerRound, damage, healthPerRound, health;
    SMinMax scrap;
};
// chapter, event, rooms, bosses, extras, encounters, traps, xp, coins, damage per round and base, health per round and
// base, scrap of a run
// clang-format off
constexpr SModeRow modes[] = {
    {EChapterId::Tutorial, EArenaEvent::Standard, 10, at10, never, never, false, 1, 3.3f, 0.02f, 1, 0.1f, 1, {50, 60}},
    {EChapterId::Chapter1, EArenaEvent::Standard, 40, tens, never, fives, false, 1, 1.46f, 0.02f, 1, 0.02f, 1, Scrap(1)},
    {EChapterId::Chapter1, EArenaEvent::Training, 3, at10, never, never, false, 0, 0, 0, 0, 1, 10, Scrap(0)},
    {EChapterId::Chapter2, EArenaEvent::Standard, 50, tens, never, fives, true, 1.5f, 1, 0.02f, 1.2f, 0.03f, 1.3f, Scrap(1.5f)},
    {EChapterId::Chapter3, EArenaEvent::Standard, 50, tens, never, fives, true, 2.3f, 1, 0.02f, 2, 0.04f, 2.6f, Scrap(2)},
    {EChapterId::Chapter3, EArenaEvent::ShortJourney, 15, at15, never, at10, false, 2.3f, 3, 0.15f, 1.4f, 0.15f, 1.8199999f, Scrap(0.4f)},
    {EChapterId::Chapter3, EArenaEvent::SuddenDeath, 20, at10And20, never, never, false, 2.3f, 3, 0.15f, 1.4f, 0.15f, 1.8199999f, Scrap(0.6f)},
    {EChapterId::Chapter3, EArenaEvent::TimeLimited, 20, at10And20, never, at15, true, 2.3f, 3, 0.2f, 1, 0.2f, 1.8199999f, Scrap(0.4f)},
    {EChapterId::Chapter4, EArenaEvent::Standard, 50, tens, sixes, fives, true, 3, 1, 0.03f, 2.3f, 0.05f, 3.8f, Scrap(2.5f)},
    {EChapterId::Chapter4, EArenaEvent::ShortJourney, 15, at15, never, never, false, 3, 1, 0.03f, 2.3f, 0.05f, 3.8f, Scrap(0.5f)},
    {EChapterId::Chapter4, EArenaEvent::SuddenDeath, 20, at10And20, never, never, false, 3, 3, 0.15f, 2.3f, 0.15f, 3.8f, Scrap(0.75f)},
    {EChapterId::Chapter4, EArenaEvent::TimeLimited, 20, at10And20, never, at15, true, 3, 3, 0.2f, 2.3f, 0.2f, 2.6599998f, Scrap(0.5f)},
    {EChapterId::Chapter5, EArenaEvent::Standard, 20, everySecond, never, at5And15, false, 3.6f, 4.02f, 0.074999996f, 2.7f, 0.15f, 5.2f, Scrap(2)},
    {EChapterId::Chapter5, EArenaEvent::ShortJourney, 15, at15, never, at10, false, 3.6f, 3, 0.2f, 2.7f, 0.2f, 5.2f, Scrap(0.5f)},
    {EChapterId::Chapter5, EArenaEvent::SuddenDeath, 20, at10And20, never, never, false, 3.6f, 3, 0.15f, 2.7f, 0.15f, 5.2f, Scrap(0.6f)},
    {EChapterId::Chapter5, EArenaEvent::TimeLimited, 20, at10And20, never, at15, false, 3.6f, 3, 0.2f, 2.7f, 0.2f, 3.6399999f, Scrap(0.4f)},
    {EChapterId::Chapter6, EArenaEvent::Standard, 50, tens, sixes, fives, true, 4.1f, 1, 0.04f, 3.3f, 0.04f, 6.2f, Scrap(3)},
    {EChapterId::Chapter6, EArenaEvent::ShortJourney, 15, at15, never, never, false, 4.1f, 1, 0.04f, 3.3f, 0.04f, 6.2f, Scrap(0.6f)},
    {EChapterId::Chapter6, EArenaEvent::SuddenDeath, 20, at10And20, never, never, false, 4.1f, 3, 0.15f, 3.3f, 0.15f, 6.2f, Scrap(0.90000004f)},
    {EChapterId::Chapter6, EArenaEvent::TimeLimited, 20, at10And20, never, at15, true, 4.1f, 3, 0.2f, 3.3f, 0.2f, 4.3399997f, Scrap(0.6f)},
    {EChapterId::Chapter7, EArenaEvent::Standard, 50, tens, sixes, fives, true, 4.5f, 1, 0.04f, 4, 0.05f, 7.2f, Scrap(3.5f)},
    {EChapterId::Chapter7, EArenaEvent::ShortJourney, 15, at15, never, at10, false, 4.5f, 3, 0.2f, 4, 0.2f, 7.2f, Scrap(0.7f)},
    {EChapterId::Chapter7, EArenaEvent::SuddenDeath, 20, at10And20, never, never, false, 4.5f, 3, 0.15f, 4, 0.15f, 7.2f, Scrap(1.0500001f)},
    {EChapterId::Chapter7, EArenaEvent::TimeLimited, 20, at10And20, never, at15, true, 4.5f, 3, 0.2f, 4, 0.2f, 5.04f, Scrap(0.7f)},
    {EChapterId::Chapter8, EArenaEvent::Standard, 50, tens, sixes, fives, true, 4.9f, 1, 0.04f, 5, 0.07f, 8.5f, Scrap(4)},
    {EChapterId::Chapter8, EArenaEvent::ShortJourney, 15, at15, never, never, false, 4.9f, 1, 0.04f, 5, 0.07f, 9.5f, Scrap(0.8f)},
    {EChapterId::Chapter8, EArenaEvent::SuddenDeath, 20, at10And20, never, never, false, 4.9f, 3, 0.15f, 5, 0.15f, 9.5f, Scrap(1.2f)},
    {EChapterId::Chapter8, EArenaEvent::TimeLimited, 20, at10And20, never, at15, false, 4.9f, 3, 0.2f, 5, 0.2f, 5.95f, Scrap(0.8f)},
    {EChapterId::Chapter9, EArenaEvent::Standard, 50, tens, sixes, fives, true, 5.3f, 1, 0.04f, 6.5f, 0.09f, 9.9f, Scrap(4.4f)},
    {EChapterId::Chapter9, EArenaEvent::ShortJourney, 15, at15, never, never, false, 5.3f, 1, 0.04f, 6.5f, 0.09f, 11.4f, Scrap(0.88000005f)},
    {EChapterId::Chapter9, EArenaEvent::SuddenDeath, 20, at10And20, never, never, false, 5.3f, 3, 0.15f, 6.5f, 0.15f, 11.4f, Scrap(1.32f)},
    {EChapterId::Chapter9, EArenaEvent::TimeLimited, 20, at10And20, never, at15, false, 5.3f, 3, 0.2f, 6.5f, 0.2f, 6.93f, Scrap(0.88000005f)},
    {EChapterId::Chapter10, EArenaEvent::Standard, 20, everySecond, never, at5And15, false, 5.7f, 4.02f, 0.19999999f, 7.5f, 0.15f, 11, Scrap(3)},
    {EChapterId::Chapter10, EArenaEvent::ShortJourney, 15, at15, never, at10, false, 5.7f, 3, 0.2f, 7.5f, 0.2f, 11, Scrap(0.8f)},
    {EChapterId::Chapter10, EArenaEvent::SuddenDeath, 20, at10And20, never, never, false, 5.7f, 3, 0.15f, 7.5f, 0.15f, 11, Scrap(0.90000004f)},
    {EChapterId::Chapter10, EArenaEvent::TimeLimited, 20, at10And20, never, at15, false, 5.7f, 3, 0.22f, 7.5f, 0.22f, 11, Scrap(0.6f)},
    {EChapterId::Chapter11, EArenaEvent::Standard, 50, tens, sixes, fives, true, 6.1f, 1, 0.04f, 8, 0.11f, 12, Scrap(4.8f)},
    {EChapterId::Chapter11, EArenaEvent::ShortJourney, 15, at15, never, never, false, 6.1f, 1, 0.04f, 8, 0.11f, 13.5f, Scrap(0.96000004f)},
    {EChapterId::Chapter11, EArenaEvent::SuddenDeath, 20, at10And20, never, never, false, 6.1f, 3, 0.15f, 8, 0.15f, 13.5f, Scrap(1.44f)},
    {EChapterId::Chapter11, EArenaEvent::TimeLimited, 20, at10And20, never, at15, false, 6.1f, 3, 0.2f, 8, 0.2f, 8.4f, Scrap(0.96000004f)},
    {EChapterId::Chapter12, EArenaEvent::Standard, 50, tens, sixes, fives, true, 6.5f, 1, 0.04f, 9, 0.25f, 15.5f, Scrap(5)},
    {EChapterId::Chapter12, EArenaEvent::ShortJourney, 15, at15, never, never, false, 6.5f, 1, 0.04f, 9, 0.25f, 17, Scrap(1)},
    {EChapterId::Chapter12, EArenaEvent::SuddenDeath, 20, at10And20, never, never, false, 6.5f, 3, 0.15f, 9, 0.15f, 17, Scrap(1.5f)},
    {EChapterId::Chapter12, EArenaEvent::TimeLimited, 20, at10And20, never, at15, false, 6.5f, 3, 0.2f, 9, 0.2f, 10.849999f, Scrap(1)},
};
// clang-format on

const CConfigStaticChapter::CGameModeData& ModeOf(EChapterId chapter, EArenaEvent event) {
    // Asks the shared configuration, so the result is a reference into it and not a copy.
    const CConfigStaticChapter::CChapterData* data = CConfigGameValues::chapters()[chapter];
    // An unknown chapter ends as a null mode here, just like an unknown event, so one check covers
    // both.
    const CConfigStaticChapter::CGameModeData* mode = data ? (*data)[event] : nullptr;
    // The dereference below relies on Require not returning when the mode is null.
    Require(mode, "The chapter has no such game mode");
    return *mode;
}
} // namespace

// Build is called from this constructor and not from one of the base class, where virtual calls
// would not yet reach this class.
CConfigStaticChapter::CConfigStaticChapter() { Build(); }

void CConfigStaticChapter::Init() {
    // The outer loop finds the first row of each chapter, and the inner one collects all rows of
    // that chapter. Rows of a chapter therefore don't have to be adjacent, and its modes keep the
    // order of the table.
    for (const SModeRow& first : modes) {
        // Later rows of a chapter were already collected with its first one; without this check,
        // Chapter1 would be added once for each of its two rows.
        if (allChapters.Has(first.chapter))
            continue;
        // The constructor takes its arguments in a different order than the row: rooms come after
        // the three lists of rounds, scrap comes between xp and coins, and traps are last.
        std::vector<CGameModeData> gameModes;
        for (const SModeRow& row : modes)
            if (row.chapter == first.chapter)
                gameModes.emplace_back(row.event, row.bosses, row.extras, row.encounters, row.rooms, row.xp, row.scrap,
                                       row.coins, row.damagePerRound, row.damage, row.healthPerRound, row.health,
                                       row.traps);
        // Apart from the tutorial, the order is the numeric value of the id. Renumbering
        // EChapterId would thus also change the silver that depends on the order.
        int order = first.chapter == EChapterId::Tutorial ? 0 : static_cast<int>(first.chapter);
        AddChapter(std::make_unique<CChapterData>(first.chapter, order, std::move(gameModes)));
    }
}

// An unknown chapter gives 0, the same as the tutorial, so the result alone doesn't tell them
// apart.
int CConfigStaticChapter::GetChapterOrder(EChapterId chapterId) const {
    if (const CChapterData* chapter = (*this)[chapterId])
        return chapter->chapterOrder;
    // The flag is shared by all calls and all ids, so after one unknown chapter is logged, others
    // are no longer reported. call_once also keeps this to one message when several threads get
    // here.
    static std::once_flag logged;
    std::call_once(logged, [&] { CDebug::LogError(Format("Chapter {0} is not in the campaign", chapterId)); });
    return 0;
}

// Needs at least one chapter, since back() on an empty container is undefined.
const CConfigStaticChapter::CChapterData* CConfigStaticChapter::GetMaxChapter() const { return orderedChapters.back(); }

// Calculated in single precision, step by step, to get the same results as the game server.

int CConfigStaticChapter::GetXpForCleanedRoom(int currentRound, EChapterId chapterId, EArenaEvent arenaEvent) {
    // The cast comes before the division, so the fraction is kept: round 5 gives 1.5 and not 1.
    float round = static_cast<float>(currentRound) / 10 + 1;
    // With an inGameXpCoinsMod of 1, a room is worth 50, so round 5 gives 1.5 * 50 = 75.
    // GetXpForBattle later divides the sum of these values by 10.
    float room = ModeOf(chapterId, arenaEvent).inGameXpCoinsMod * 50;
    return Floor(round * room);
}

// Adds up the rooms from round 1 to the last completed one; zero completed rounds give 0. The
// unnamed parameter has no influence.
int CConfigStaticChapter::GetXpForBattle(int completedRounds, EChapterId chapterId, int, EArenaEvent arenaEvent) const {
    int sum = 0;
    for (int round = 1; round <= completedRounds; round++)
        sum += GetXpForCleanedRoom(round, chapterId, arenaEvent);
    // The division is between integers and drops the remainder before the chapter's factor is
    // applied. With an inGameXpCoinsMod of 1, two rounds give 55 + 60 = 115, which becomes 11; a
    // chapterXpMod of 1.5 makes that 16.5, and rounding half to even gives 16.
    return RoundHalfEven(GetChapterXpMod(chapterId, arenaEvent) * static_cast<float>(sum / 10));
}

float CConfigStaticChapter::GetChapterXpMod(EChapterId chapterId, EArenaEvent arenaEvent) {
    return ModeOf(chapterId, arenaEvent).chapterXpMod;
}

int CConfigStaticChapter::GetSoftCurrencyForCleanedRoom(int round, ERoomType roomType, EChapterId chapterId,
                                                        int moreCoinsSkillLevel, EArenaEvent arenaEvent) {
    // Returns before the mode is looked up, so a start room gives 0 even for a chapter without
    // this mode.
    if (roomType == ERoomType::Start)
        return 0;
    float coins = ModeOf(chapterId, arenaEvent).inGameXpCoinsMod;
    float bonus = CConfigGameValues::skills()[ESkillId::MoreSilverCoins].bonusValue;
    // With an inGameXpCoinsMod of 1, round 1 gives 1.1 * 4 = 4.4 and round 10 gives 2 * 4 = 8.
    float base = (static_cast<float>(round) / 10 + 1) * (coins * 4);
    // Level 0 gives a factor of 1, so without the skill the amount doesn't change.
    float skill = static_cast<float>(moreCoinsSkillLevel) * bonus + 1;
    // double precision from here on
    double chapter = CConfigStaticBasicValues::GetPercentageSoftCurrencyBonus(chapterId);
    // The base is rounded first and the final product is cut off, so the order of steps shows in
    // the result: a base of 4.4 becomes 4, and at 450 percent, the value for order 5, it gives 18
    // and not 19.
    return static_cast<int>(RoundHalfEven(base) * chapter / 100 * skill);
}

// The amount grows with the square of the next level: from level 1, it is 2 * 80 * 2 * 0.17 =
// 54.4, rounded to 54.
int CConfigStaticChapter::GetXpNeededForLevel(int currentLevel, int maxLevel) {
    // At the maximum level and beyond, the amount for the maximum level is returned again.
    float level = static_cast<float>(std::min(maxLevel, currentLevel + 1));
    return RoundHalfEven(level * 80 * level * 0.17f);
}

// The room type has no influence; only the round and the mode count.
float CConfigStaticChapter::GetEnemyDamageMod(int round, ERoomType, EChapterId chapterId, EArenaEvent arenaEvent) {
    const CGameModeData& mode = ModeOf(chapterId, arenaEvent);
    // Grows by the same step each round: with a chapter factor of 2 and 0.02 per round, round 10
    // gives 2 * (0.2 + 1) = 2.4. Round 0 gives the chapter factor itself.
    return mode.incommingDamageChapterMod * (mode.incommingDamageMod * static_cast<float>(round) + 1);
}

float CConfigStaticChapter::GetEnemyHealthMod(int round, ERoomType, EChapterId chapterId, EArenaEvent arenaEvent) {
    const CGameModeData& mode = ModeOf(chapterId, arenaEvent);
    // Has the same form as the damage but its own two factors, so health and damage can grow at
    // different speeds: 2.6 with 0.04 per round has doubled to about 5.2 by round 25.
    return mode.enemyHealthChapterMod * (mode.enemyHealthMod * static_cast<float>(round) + 1);
}
