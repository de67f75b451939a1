#pragma once
#include "data/CConfigStaticChapterBase.h"
#include "data/ids/EChapterId.h"
#include <array>

// The chapters, and the rewards and enemy strength of their rounds. The game server calculates the same numbers.
class CConfigStaticChapter final : public CConfigStaticChapterBase {
public:
    CConfigStaticChapter();

    // 0, with an error in the log, if the chapter is unknown.
    int GetChapterOrder(EChapterId chapterId) const;
    const CChapterData* GetMaxChapter() const;

    // The chapter must have a mode for the event. Rounds start at 1.
    static int GetXpForCleanedRoom(int currentRound, EChapterId chapterId, EArenaEvent arenaEvent);
    using CConfigStaticChapterBase::GetXpForBattle;
    int GetXpForBattle(int completedRounds, EChapterId chapterId, int battleRandomSeed,
                       EArenaEvent arenaEvent) const override;
    static float GetChapterXpMod(EChapterId chapterId, EArenaEvent arenaEvent);
    static int GetSoftCurrencyForCleanedRoom(int round, ERoomType roomType, EChapterId chapterId,
                                             int moreCoinsSkillLevel, EArenaEvent arenaEvent);
    static int GetXpNeededForLevel(int currentLevel, int maxLevel); // levels during a run
    // Enemies are equally strong in all rooms of a round, whatever their type.
    static float GetEnemyDamageMod(int round, ERoomType roomType, EChapterId chapterId, EArenaEvent arenaEvent);
    static float GetEnemyHealthMod(int round, ERoomType roomType, EChapterId chapterId, EArenaEvent arenaEvent);

    // Chapters whose standard run consists mostly of boss fights.
    static constexpr std::array BossOnlyChapters{EChapterId::Chapter5, EChapterId::Chapter10};

protected:
    void Init() override;
};
