#pragma once
#include "data/CConfigStaticChapterBase.h"
#include <array>

// The chapters of this game, and what rounds are worth in them. The game server computes the same numbers.
class CConfigStaticChapter final : public CConfigStaticChapterBase {
public:
    CConfigStaticChapter();

    // 0, and a line in the log, for a chapter that the campaign doesn't have.
    int GetChapterOrder(EChapterId pChapterId) const;
    const CChapterData* GetMaxChapter() const;

    // The chapter must have a mode for the event. Rounds count from 1.
    static int GetXpForCleanedRoom(int pRound, EChapterId pChapterId, EArenaEvent pArenaEvent);
    using CConfigStaticChapterBase::GetXpForBattle;
    int GetXpForBattle(int pCompletedRounds, EChapterId pChapterId, int pBattleRandomSeed,
                       EArenaEvent pArenaEvent) const override;
    static float GetChapterXpMod(EChapterId pChapterId, EArenaEvent pArenaEvent);
    static int GetSoftCurrencyForCleanedRoom(int pRound, ERoomType pRoomType, EChapterId pChapterId,
                                             int pMoreCoinsSkillLevel, EArenaEvent pArenaEvent);
    static int GetXpNeededForLevel(int pLevel, int pMaxLevel); // of a run
    static float GetEnemyDamageMod(int pRound, ERoomType pRoomType, EChapterId pChapterId, EArenaEvent pArenaEvent);
    static float GetEnemyHealthMod(int pRound, ERoomType pRoomType, EChapterId pChapterId, EArenaEvent pArenaEvent);

    // Chapters whose standard run is a row of bosses.
    static constexpr std::array BossOnlyChapters{EChapterId::Chapter5, EChapterId::Chapter10};

protected:
    void Init() override;
};
