#pragma once
#include "data/SMinMax.h"
#include "data/ids/EArenaEvent.h"
#include "data/ids/EEncounterSpawnMod.h"
#include "data/ids/ERoomType.h"
#include "platform/core/OrderedMap.h"
#include <memory>
#include <span>
#include <vector>

enum class EChapterId : int32_t;

// The campaign: its chapters in order, the rules of their runs, and the types of their rooms.
class CConfigStaticChapterBase {
public:
    // A room type and its rewards.
    class CRoomType {
    public:
        CRoomType(ERoomType roomType, float medialSpawnChance);
        virtual ~CRoomType() = default;
        virtual int GetXp(int round, EChapterId chapterId, EArenaEvent arenaEvent) const = 0;

        ERoomType roomType;
        float medicalKitSpawnChaance; // if above 0, it replaces the run's own chance
    };
    class CRoomTypeStandard;
    class CRoomTypeEmpty;

    // The rules for one type of run in a chapter.
    struct CGameModeData {
        using Rounds = std::span<const int>;
        CGameModeData(EArenaEvent arenaEvent, Rounds bossRooms, Rounds extraRooms, Rounds randomEncounterRooms,
                      int maxRooms, float xpMod, SMinMax scrapMod, float inGameXpCoinsMod, float incomingDamageMod,
                      float incomingDamageChapterMod, float enemyHealthMod, float enemyHealthChapterMod,
                      bool hasTrapRooms);

        EArenaEvent arenaEvent;
        bool hasTrapRooms;
        int roomsCount;
        Rounds bossRooms;
        Rounds extraRooms;
        Rounds randomEncounterRooms;
        float chapterXpMod;
        float inGameXpCoinsMod;
        float incommingDamageMod; // growth per round
        float incommingDamageChapterMod;
        float enemyHealthMod; // growth per round
        float enemyHealthChapterMod;
        float scrapMod;
        SMinMax scrapReward; // for a complete run
        EEncounterSpawnMod encounterSpawnMod;
    };

    struct CChapterData {
        CChapterData(EChapterId id, int order, std::vector<CGameModeData> newGameModes);

        const CGameModeData* operator[](EArenaEvent arenaEvent) const;
        // Depends only on the battle's seed, so that the game server gets the same rooms.
        const CRoomType& GetRoomTypeAt(int round, int battleSeed, EChapterId chapter, EArenaEvent gameMode) const;

        EChapterId id;
        OrderedMap<EArenaEvent, CGameModeData> gameModes;
        int chapterOrder; // 0: the tutorial
    };

    struct CChapterDataComparer {
        static int Compare(const CChapterData& x, const CChapterData& y);
    };

    virtual ~CConfigStaticChapterBase() = default;

    const CChapterData* operator[](EChapterId id) const;
    const CRoomType* operator[](ERoomType roomType) const;
    const CChapterData* GetNextChapter(EChapterId currentChapter) const;
    const CChapterData* GetPreviousChapter(EChapterId currentChapter) const;
    static bool IsChapterBiggerOrEqual(EChapterId a, EChapterId b);
    static constexpr SMinMax GetStandardScrapReward(float mod) { return static_cast<int>(mod * 60); }

    // The account gets this experience. The hero gets CConfigStaticChapter::GetXpForCleanedRoom during the run.
    virtual int GetXpForBattle(int completedRounds, EChapterId chapterId, int battleRandomSeed,
                               EArenaEvent arenaEvent) const = 0;
    // Includes the bonus of the skill FasterExperience.
    int GetXpForBattle(int completedRounds, EChapterId chapterId, int modeXpSkillsCount, int battleRandomSeed,
                       EArenaEvent arenaEvent) const;

    OrderedMap<EChapterId, std::unique_ptr<CChapterData>> allChapters;
    OrderedMap<ERoomType, std::unique_ptr<CRoomType>> roomTypes;
    std::vector<const CChapterData*> orderedChapters;

    static constexpr int standardBossRooms[] = {10, 20, 30, 40, 50};
    static constexpr int classicEncounterRooms[] = {5, 15, 25, 35, 45};
    static constexpr int classicExtraRooms[] = {6, 16, 26, 36, 46};

protected:
    void Build(); // call once, in the constructor
    virtual void Init() = 0;
    void AddChapter(std::unique_ptr<CChapterData> newChapter);

private:
    size_t IndexOf(EChapterId chapter) const; // the number of chapters if it is unknown
};
