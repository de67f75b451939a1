#pragma once
#include "data/CConfigStaticChapterBase.h"
#include <array>

// The chapters of this game, and what rounds are worth in them. The game server computes the same numbers.
class CConfigStaticChapter final : public CConfigStaticChapterBase {
public:
    CConfigStaticChapter();

    // 0, and a line in the log, for a chapter that the campaign doesn't have.
    int GetChapterOrder(EChapterId chapterId) const;
    const CChapterData* GetMaxChapter() const;

    // The chapter must have a mode for the event. Rounds count from 1.
    static int GetXpForCleanedRoom(int currentRound, EChapterId chapterId, EArenaEvent arenaEvent);
    using CConfigStaticChapterBase::GetXpForBattle;
    int GetXpForBattle(int completedRounds, EChapterId chapterId, int battleRandomSeed,
                       EArenaEvent arenaEvent) const override;
    static float GetChapterXpMod(EChapterId chapterId, EArenaEvent arenaEvent);
    static int GetSoftCurrencyForCleanedRoom(int round, ERoomType roomType, EChapterId chapterId,
                                             int moreCoinsSkillLevel, EArenaEvent arenaEvent);
    static int GetXpNeededForLevel(int currentLevel, int maxLevel); // of a run
    static float GetEnemyDamageMod(int round, ERoomType roomType, EChapterId chapterId, EArenaEvent arenaEvent);
    static float GetEnemyHealthMod(int round, ERoomType roomType, EChapterId chapterId, EArenaEvent arenaEvent);

    // Chapters whose standard run is a row of bosses.
    static constexpr std::array BossOnlyChapters{EChapterId::Chapter5, EChapterId::Chapter10};

protected:
    void Init() override;
};
