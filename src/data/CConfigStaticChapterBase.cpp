/*
 * Keeps the campaign's chapters and room types, and works out the room of a round, the neighbours
 * of a chapter and the experience for a battle. Build creates the room types, lets the derived
 * class add its chapters through AddChapter, then sorts them by order. The map owns the chapters,
 * while the ordered list only points to them. GetRoomTypeAt picks a type from the mode's rules and
 * the seed, then looks it up in the global CConfigGameValues, which must be filled by then.
 */
#include "data/CConfigStaticChapterBase.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticChapter.h"
#include "data/CConfigStaticSkills.h"
#include "data/CSubtractiveRandom.h"
#include "platform/core/Errors.h"
#include "platform/maths/Maths.h"
#include <algorithm>

// Experience depends on round, chapter and event but not on the room type, so one class serves all
// the paying types.
class CConfigStaticChapterBase::CRoomTypeStandard final : public CRoomType {
public:
    using CRoomType::CRoomType;
    int GetXp(int round, EChapterId chapterId, EArenaEvent arenaEvent) const override {
        return CConfigStaticChapter::GetXpForCleanedRoom(round, chapterId, arenaEvent);
    }
};

class CConfigStaticChapterBase::CRoomTypeEmpty final : public CRoomType {
public:
    using CRoomType::CRoomType;
    int GetXp(int, EChapterId, EArenaEvent) const override { return 0; }
};

CConfigStaticChapterBase::CRoomType::CRoomType(ERoomType roomType, float medialSpawnChance)
    : roomType(roomType), medicalKitSpawnChaance(medialSpawnChance) {}

static EEncounterSpawnMod EncountersOf(EArenaEvent event) {
    // The flags are collected in an int because a scoped enum has no built-in | operator. 0 means
    // that no encounter is forced.
    int always = 0;
    if (event == EArenaEvent::ShortJourney)
        always = static_cast<int>(EEncounterSpawnMod::CoachAlways);
    // ShortJourney matches both conditions and ends up with all three flags, so this must add to
    // the value and not replace it.
    if (event == EArenaEvent::ShortJourney || event == EArenaEvent::SuddenDeath || event == EArenaEvent::TimeLimited)
        always |= static_cast<int>(EEncounterSpawnMod::AirdropAlways) |
                  static_cast<int>(EEncounterSpawnMod::DeadPrepperAlways);
    return static_cast<EEncounterSpawnMod>(always);
}

CConfigStaticChapterBase::CGameModeData::CGameModeData(EArenaEvent arenaEvent, Rounds bossRooms, Rounds extraRooms,
                                                       Rounds randomEncounterRooms, int maxRooms, float xpMod,
                                                       SMinMax scrapMod, float inGameXpCoinsMod,
                                                       float incomingDamageMod, float incomingDamageChapterMod,
                                                       float enemyHealthMod, float enemyHealthChapterMod,
                                                       bool hasTrapRooms)
    : arenaEvent(arenaEvent), hasTrapRooms(hasTrapRooms), roomsCount(maxRooms), bossRooms(bossRooms),
      extraRooms(extraRooms), randomEncounterRooms(randomEncounterRooms), chapterXpMod(xpMod),
      inGameXpCoinsMod(inGameXpCoinsMod), incommingDamageMod(incomingDamageMod),
      incommingDamageChapterMod(incomingDamageChapterMod), enemyHealthMod(enemyHealthMod),
      enemyHealthChapterMod(enemyHealthChapterMod), scrapMod(static_cast<float>(scrapMod.max) / 60),
      scrapReward(scrapMod), encounterSpawnMod(EncountersOf(arenaEvent)) {}

CConfigStaticChapterBase::CChapterData::CChapterData(EChapterId id, int order, std::vector<CGameModeData> newGameModes)
    : id(id), chapterOrder(order) {
    for (const CGameModeData& mode : newGameModes)
        gameModes.Add(mode.arenaEvent, mode);
}

const CConfigStaticChapterBase::CGameModeData*
CConfigStaticChapterBase::CChapterData::operator[](EArenaEvent arenaEvent) const {
    return gameModes.Find(arenaEvent);
}

// Trap rooms are 10 to 12 rounds apart. If the first one falls on the start room, it is skipped.
static bool IsTrap(int round, int rounds, int seed) {
    // A new generator for each call replays the same sequence, so the answer depends only on the
    // arguments and not on the order in which rounds are asked for.
    CSubtractiveRandom random(seed);
    // Starting at -10 puts the first trap on round 0, 1 or 2. Draws of 11, 12 and 10 give traps at
    // 1, 13 and 23.
    int trap = -10;
    // One draw per ten rounds: a run of 50 has five, and the last trap lies between 40 and 50.
    // With fewer than ten rounds there is no draw and no trap.
    for (int i = 0; i < rounds / 10 && trap < round; i++)
        trap += random.Next(10, 13);
    return trap == round;
}

static ERoomType TypeAt(int round, int seed, const CConfigStaticChapterBase::CGameModeData& mode) {
    // The order sets the priority. Fixed rooms come before traps, so a trap drawn for round 10
    // gives way to a boss listed there, and it is not moved to another round.
    if (Contains(mode.extraRooms, round))
        return ERoomType::ExtraEntrance;
    if (Contains(mode.bossRooms, round))
        return ERoomType::Boss;
    if (Contains(mode.randomEncounterRooms, round))
        return ERoomType::WandererRoom;
    if (mode.hasTrapRooms && IsTrap(round, mode.roomsCount, seed))
        return ERoomType::Trap;
    return ERoomType::Fight;
}

const CConfigStaticChapterBase::CRoomType&
CConfigStaticChapterBase::CChapterData::GetRoomTypeAt(int round, int battleSeed, EChapterId,
                                                      EArenaEvent gameMode) const {
    ERoomType type = ERoomType::Start;
    // Rounds below 2 are the start room and need no game mode. From round 2 on, the chapter must
    // have the mode.
    if (round >= 2) {
        const CGameModeData* mode = (*this)[gameMode];
        Require(mode, "The chapter has no such game mode");
        type = TypeAt(round, battleSeed, *mode);
    }
    // Build registers each type that can be chosen here, so the lookup finds one.
    return *CConfigGameValues::chapters()[type];
}

int CConfigStaticChapterBase::CChapterDataComparer::Compare(const CChapterData& x, const CChapterData& y) {
    // Negative if x comes first, 0 if equal: orders 2 and 5 give 0 - 1 = -1.
    return (y.chapterOrder < x.chapterOrder) - (x.chapterOrder < y.chapterOrder);
}

void CConfigStaticChapterBase::Build() {
    // For room types that pay experience. A medical kit chance of 1 replaces the run's own chance,
    // and 0 leaves it in force.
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

    // Virtual, so Build has to run in the derived constructor: during the base constructor the
    // derived Init can't be reached yet.
    Init();
    // Must follow Init, because AddChapter appends in the order of the calls and the neighbour
    // lookups rely on sorted chapters.
    std::ranges::sort(orderedChapters, [](auto* x, auto* y) { return CChapterDataComparer::Compare(*x, *y) < 0; });
}

void CConfigStaticChapterBase::AddChapter(std::unique_ptr<CChapterData> newChapter) {
    // Taken before the move, which empties newChapter. The chapter itself stays at the same
    // address, so the pointer remains valid in the ordered list.
    const CChapterData* chapter = newChapter.get();
    allChapters.Add(chapter->id, std::move(newChapter));
    orderedChapters.push_back(chapter);
}

const CConfigStaticChapterBase::CChapterData* CConfigStaticChapterBase::operator[](EChapterId id) const {
    auto* chapter = allChapters.Find(id);
    return chapter ? chapter->get() : nullptr;
}

const CConfigStaticChapterBase::CRoomType* CConfigStaticChapterBase::operator[](ERoomType roomType) const {
    auto* type = roomTypes.Find(roomType);
    return type ? type->get() : nullptr;
}

size_t CConfigStaticChapterBase::IndexOf(EChapterId chapter) const {
    size_t index = 0;
    while (index < orderedChapters.size() && orderedChapters[index]->id != chapter)
        index++;
    return index;
}

const CConfigStaticChapterBase::CChapterData*
CConfigStaticChapterBase::GetNextChapter(EChapterId currentChapter) const {
    // For the last chapter this equals the size, for an unknown one it is one more. Both give
    // null.
    size_t next = IndexOf(currentChapter) + 1;
    return next < orderedChapters.size() ? orderedChapters[next] : nullptr;
}

const CConfigStaticChapterBase::CChapterData*
CConfigStaticChapterBase::GetPreviousChapter(EChapterId currentChapter) const {
    size_t index = IndexOf(currentChapter);
    // The first check keeps the unsigned index from wrapping below 0, the second one catches an
    // unknown chapter.
    return index > 0 && index < orderedChapters.size() ? orderedChapters[index - 1] : nullptr;
}

bool CConfigStaticChapterBase::IsChapterBiggerOrEqual(EChapterId a, EChapterId b) {
    const CConfigStaticChapter& chapters = CConfigGameValues::chapters();
    return chapters.GetChapterOrder(a) >= chapters.GetChapterOrder(b);
}

int CConfigStaticChapterBase::GetXpForBattle(int completedRounds, EChapterId chapterId, int modeXpSkillsCount,
                                             int battleRandomSeed, EArenaEvent arenaEvent) const {
    float bonus = CConfigGameValues::skills()[ESkillId::FasterExperience].bonusValue;
    float xp = static_cast<float>(GetXpForBattle(completedRounds, chapterId, battleRandomSeed, arenaEvent));
    // Each skill adds its bonus to the factor; they don't multiply. With a bonus of 0.25, two
    // skills and 101 experience, the result is 1.5 * 101 = 151.5, rounded up to 152.
    float factor = static_cast<float>(modeXpSkillsCount) * bonus + 1;
    return Ceil(factor * xp);
}
