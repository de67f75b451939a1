#include "data/CConfigStaticChapterBase.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticChapter.h"
#include "data/CConfigStaticSkills.h"
#include "data/CSubtractiveRandom.h"
#include "platform/core/Errors.h"
#include "platform/maths/Maths.h"
#include <algorithm>

class CConfigStaticChapterBase::CRoomTypeStandard final : public CRoomType {
public:
    using CRoomType::CRoomType;
    int GetXp(int pRound, EChapterId pChapterId, EArenaEvent pArenaEvent) const override {
        return CConfigStaticChapter::GetXpForCleanedRoom(pRound, pChapterId, pArenaEvent);
    }
};

class CConfigStaticChapterBase::CRoomTypeEmpty final : public CRoomType {
public:
    using CRoomType::CRoomType;
    int GetXp(int, EChapterId, EArenaEvent) const override { return 0; }
};

CConfigStaticChapterBase::CRoomType::CRoomType(ERoomType pRoomType, float pMedialSpawnChance)
    : roomType(pRoomType), medicalKitSpawnChaance(pMedialSpawnChance) {}

static EEncounterSpawnMod EncountersOf(EArenaEvent event) {
    int always = 0;
    if (event == EArenaEvent::ShortJourney)
        always = static_cast<int>(EEncounterSpawnMod::CoachAlways);
    if (event == EArenaEvent::ShortJourney || event == EArenaEvent::SuddenDeath || event == EArenaEvent::TimeLimited)
        always |= static_cast<int>(EEncounterSpawnMod::AirdropAlways) |
                  static_cast<int>(EEncounterSpawnMod::DeadPrepperAlways);
    return static_cast<EEncounterSpawnMod>(always);
}

CConfigStaticChapterBase::CGameModeData::CGameModeData(EArenaEvent pArenaEvent, Rounds pBossRooms, Rounds pExtraRooms,
                                                       Rounds pRandomEncounterRooms, int pMaxRooms, float pXpMod,
                                                       SMinMax pScrapMod, float pInGameXpCoinsMod,
                                                       float pIncommingDamageMod, float pIncommingDamageChapterMod,
                                                       float pEnemyHealthMod, float pEnemyHealthChapterMod,
                                                       bool pHasTrapRooms)
    : arenaEvent(pArenaEvent), hasTrapRooms(pHasTrapRooms), roomsCount(pMaxRooms), bossRooms(pBossRooms),
      extraRooms(pExtraRooms), randomEncounterRooms(pRandomEncounterRooms), chapterXpMod(pXpMod),
      inGameXpCoinsMod(pInGameXpCoinsMod), incommingDamageMod(pIncommingDamageMod),
      incommingDamageChapterMod(pIncommingDamageChapterMod), enemyHealthMod(pEnemyHealthMod),
      enemyHealthChapterMod(pEnemyHealthChapterMod), scrapMod(static_cast<float>(pScrapMod.max) / 60),
      scrapReward(pScrapMod), encounterSpawnMod(EncountersOf(pArenaEvent)) {}

CConfigStaticChapterBase::CChapterData::CChapterData(EChapterId pId, int pOrder, std::vector<CGameModeData> pGameModes)
    : id(pId), chapterOrder(pOrder) {
    for (const CGameModeData& mode : pGameModes)
        gameModes.Add(mode.arenaEvent, mode);
}

const CConfigStaticChapterBase::CGameModeData*
CConfigStaticChapterBase::CChapterData::operator[](EArenaEvent pArenaEvent) const {
    return gameModes.Find(pArenaEvent);
}

static bool IsIn(CConfigStaticChapterBase::CGameModeData::Rounds rounds, int round) {
    return std::ranges::find(rounds, round) != rounds.end();
}

// Traps lie 10 to 12 rounds apart; the first of them can fall into the start room.
static bool IsTrap(int round, int rounds, int seed) {
    CSubtractiveRandom random(seed);
    int trap = -10;
    for (int i = 0; i < rounds / 10 && trap < round; i++)
        trap += random.Next(10, 13);
    return trap == round;
}

static ERoomType TypeAt(int round, int seed, const CConfigStaticChapterBase::CGameModeData& mode) {
    if (IsIn(mode.extraRooms, round))
        return ERoomType::ExtraEntrance;
    if (IsIn(mode.bossRooms, round))
        return ERoomType::Boss;
    if (IsIn(mode.randomEncounterRooms, round))
        return ERoomType::WandererRoom;
    if (mode.hasTrapRooms && IsTrap(round, mode.roomsCount, seed))
        return ERoomType::Trap;
    return ERoomType::Fight;
}

const CConfigStaticChapterBase::CRoomType&
CConfigStaticChapterBase::CChapterData::GetRoomTypeAt(int pRound, int pBattleSeed, EChapterId,
                                                      EArenaEvent pGameMode) const {
    ERoomType type = ERoomType::Start;
    if (pRound >= 2) {
        const CGameModeData* mode = (*this)[pGameMode];
        Require(mode, "A run needs a game mode of its chapter");
        type = TypeAt(pRound, pBattleSeed, *mode);
    }
    return *CConfigGameValues::chapters()[type];
}

int CConfigStaticChapterBase::CChapterDataComparer::Compare(const CChapterData& x, const CChapterData& y) {
    return (y.chapterOrder < x.chapterOrder) - (x.chapterOrder < y.chapterOrder);
}

void CConfigStaticChapterBase::Build() {
    auto counts = [this](ERoomType type, float medicalKit) {
        roomTypes.Add(type, std::make_unique<CRoomTypeStandard>(type, medicalKit));
    };
    roomTypes.Add(ERoomType::Start, std::make_unique<CRoomTypeEmpty>(ERoomType::Start, 0));
    counts(ERoomType::Boss, 1);
    counts(ERoomType::Fight, 0);
    counts(ERoomType::ExtraEntrance, 1);
    counts(ERoomType::TutorialFirstFightRoom, 0);
    counts(ERoomType::Trap, 0);
    counts(ERoomType::WandererRoom, 0);
    roomTypes.Add(ERoomType::Extra, std::make_unique<CRoomTypeEmpty>(ERoomType::Extra, 0));

    Init();
    std::ranges::sort(orderedChapters, [](auto* x, auto* y) { return CChapterDataComparer::Compare(*x, *y) < 0; });
}

void CConfigStaticChapterBase::AddChapter(std::unique_ptr<CChapterData> pChapter) {
    const CChapterData* chapter = pChapter.get();
    allChapters.Add(chapter->id, std::move(pChapter));
    orderedChapters.push_back(chapter);
}

const CConfigStaticChapterBase::CChapterData* CConfigStaticChapterBase::operator[](EChapterId pId) const {
    auto* chapter = allChapters.Find(pId);
    return chapter ? chapter->get() : nullptr;
}

const CConfigStaticChapterBase::CRoomType* CConfigStaticChapterBase::operator[](ERoomType pRoomType) const {
    auto* type = roomTypes.Find(pRoomType);
    return type ? type->get() : nullptr;
}

size_t CConfigStaticChapterBase::PlaceOf(EChapterId pChapter) const {
    size_t place = 0;
    while (place < orderedChapters.size() && orderedChapters[place]->id != pChapter)
        place++;
    return place;
}

const CConfigStaticChapterBase::CChapterData*
CConfigStaticChapterBase::GetNextChapter(EChapterId pCurrentChapter) const {
    size_t next = PlaceOf(pCurrentChapter) + 1;
    return next < orderedChapters.size() ? orderedChapters[next] : nullptr;
}

const CConfigStaticChapterBase::CChapterData*
CConfigStaticChapterBase::GetPreviousChapter(EChapterId pCurrentChapter) const {
    size_t place = PlaceOf(pCurrentChapter);
    return place > 0 && place < orderedChapters.size() ? orderedChapters[place - 1] : nullptr;
}

bool CConfigStaticChapterBase::IsChapterBiggerOrEqual(EChapterId pA, EChapterId pB) {
    const CConfigStaticChapter& chapters = CConfigGameValues::chapters();
    return chapters.GetChapterOrder(pA) >= chapters.GetChapterOrder(pB);
}

int CConfigStaticChapterBase::GetXpForBattle(int pCompletedRounds, EChapterId pChapterId, int pModeXpSkillsCount,
                                             int pBattleRandomSeed, EArenaEvent pArenaEvent) const {
    float bonus = CConfigGameValues::skills()[ESkillId::FasterExperience].bonusValue;
    float xp = static_cast<float>(GetXpForBattle(pCompletedRounds, pChapterId, pBattleRandomSeed, pArenaEvent));
    float factor = static_cast<float>(pModeXpSkillsCount) * bonus + 1;
    return Ceil(factor * xp);
}
