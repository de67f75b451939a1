// Each round of a mission: its room, rewards and difficulty.
#include "battle/Battle.h"
#include "battle/CGameController.h"
#include "battle/CLevelController.h"
#include "battle/rooms/CRoomControllerBoss.h"
#include "battle/rooms/RoomChoice.h"
#include "data/CBattleIncome.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticChapter.h"
#include "data/CConfigStaticSkills.h"
#include "data/ids/EAbilityId.h"
#include "data/ids/Flags.h"
#include "platform/core/Log.h"
#include "platform/maths/Random.h"
#include "platform/text/Text.h"
#include "run/CPlayerInfo.h"
#include "run/CRandom.h"
#include "services/CCloudServices.h"
#include "services/CRemoteConfigValue.h"
#include "services/ERemoteConfigKeys.h"

// --- Room choice --------------------------------------------------------------------------------------------------

ERoomType CLevelController::GetRoomTypeAt(int round) {
    // The chapter data decides the type from the round, the run's random seed, the chapter and the
    // arena event, so pass the round counted from 1: CurrentRound() + 1 for the current one.
    return ChaptersCfg().GetRoomTypeAt(round, Run().BattleRandomSeed(), chapter, ArenaEvent()).roomType;
}

// Tries four sources in turn: an index forced by the run, a room for this round, the same search
// after a reset, and last a room for other rounds. The result is null if all four fail.
CRoomControllerBase* CLevelController::GetNextRoom(ERoomType type, EArenaEvent arenaEvent, bool saveRoomIndex) {
    CRoomControllerBase* room = nullptr;
    CPlayerInfo& run = Run();
    if (std::optional<int> forced = run.NextRoomIndex()) {
        // Cleared before the checks below, so a rejected index isn't tried again on the next call.
        run.SetNextRoomIndex({});
        if (*forced >= 0 && static_cast<size_t>(*forced) < rooms.size())
            room = rooms[static_cast<size_t>(*forced)].Get();
        const bool isLeft = type == ERoomType::None; // the hero only returns to it
        // None is replaced here, before the checks and the searches below use the type. With
        // CurrentRound() at 4, a returning hero gets the type of round 5, while a room ahead is
        // checked against round 6.
        if (isLeft)
            type = run.IsBehindBlueDoor() ? ERoomType::Extra : GetRoomTypeAt(CurrentRound() + 1);
        // The save may be from another version of the chapter, so the room may be missing, or not fit this type of run
        // or this round.
        if (room && (!Overlaps(room->ArenaEvent(), arenaEvent) || room->RoomType() != type ||
                     (!isLeft && !room->IsAvalibleForRound(CurrentRound() + 2, ArenaEvent()))))
            room = nullptr;
    }
    if (!room)
        room = GetAvalibleRoom(type, arenaEvent, saveRoomIndex);
    // A current fight room is left out of the reset and keeps its state, so the room just played
    // isn't offered afresh.
    if (!room)
        room = ClearAndFindRoom(type, arenaEvent, type == ERoomType::Fight ? CurrentRoom.Get() : nullptr);
    // This search saves the index whatever saveRoomIndex says, as does the one in
    // ClearAndFindRoom.
    if (!room) // rather a room for other rounds than none
        room = FindRoom(type, true, false);
    return room;
}

// The event passed in is ignored, because FindRoom asks ArenaEvent() itself.
CRoomControllerBase* CLevelController::GetAvalibleRoom(ERoomType type, EArenaEvent, bool saveRoomIndex) {
    // Comes before FindRoom draws its random start. GetNextRoom may pass here twice, the second
    // time through ClearAndFindRoom.
    Run().SaveRandomUsesCount(ERandomType::Mission);
    return type == ERoomType::Boss ? GetAvalibleBossRoom(saveRoomIndex) : GetAvalibleStandardRoom(type, saveRoomIndex);
}

CRoomControllerBase* CLevelController::ClearAndFindRoom(ERoomType type, EArenaEvent arenaEvent,
                                                        CRoomControllerBase* exceptRoom) {
    ResetRooms(type, exceptRoom);
    // FindRoom asks boss rooms for a boss not yet in this list, so resetting the rooms alone could
    // still leave none to offer.
    if (type == ERoomType::Boss)
        Run().ClearDefeatedBosses();
    return GetAvalibleRoom(type, arenaEvent, true);
}

CRoomControllerBase* CLevelController::FindRoom(ERoomType type, bool saveRoomIndex, bool forThisRound) {
    if (rooms.empty())
        return nullptr;
    // One step turns the count from 0 into a count from 1, the other moves on to the next round: 3
    // becomes 5.
    int round = CurrentRound() + 2;
    // One entry per room at the same index, so the index found below fits `rooms`. An empty slot
    // keeps a default entry.
    std::vector<RoomChoice::RoomState> answers(rooms.size());
    for (size_t i = 0; i < rooms.size(); i++)
        if (CRoomControllerBase* room = rooms[i].Get()) {
            auto* bossRoom = dynamic_cast<CRoomControllerBoss*>(room);
            // Without forThisRound, both the round check and the new boss check pass. The last
            // value stays false for a room that isn't a boss room.
            answers[i] = {room->RoomType(),
                          room->ArenaEvent(),
                          room->IsCompleted(),
                          room->IsTestRoom(),
                          !forThisRound || room->IsAvalibleForRound(round, ArenaEvent()),
                          bossRoom && (!forThisRound || bossRoom->HasNewBoss(round, Run().DefeatedBosses()))};
        }
    // The search starts at a random index, so the pick can vary between runs. The early return
    // above keeps the range from being empty.
    int start = Random::Range(0, static_cast<int>(rooms.size()));
    int found = RoomChoice::Find(answers, type, ArenaEvent(), start);
    if (found < 0)
        return nullptr;
    if (saveRoomIndex)
        Run().SetSavedRoomIndex(found, type == ERoomType::Extra);
    return rooms[static_cast<size_t>(found)].Get();
}

CRoomControllerBase* CLevelController::GetAvalibleStandardRoom(ERoomType type, bool saveRoomIndex) {
    return FindRoom(type, saveRoomIndex);
}
CRoomControllerBase* CLevelController::GetAvalibleBossRoom(bool saveRoomIndex) {
    return FindRoom(ERoomType::Boss, saveRoomIndex);
}

// None resets rooms of every type, and a null exceptRoom spares none.
void CLevelController::ResetRooms(ERoomType type, CRoomControllerBase* exceptRoom) {
    for (auto& room : rooms)
        if (room && room != exceptRoom && (type == ERoomType::None || room->RoomType() == type))
            room->Reset();
}

// --- Rewards and difficulty of a round -------------------------------------------------------------------------------

int CLevelController::GetXpForCleanedRoom() const {
    // A room type without an entry in the config gives no XP.
    auto* type = CConfigGameValues::chapters()[CurrentRoom->RoomType()];
    return type ? type->GetXp(CurrentRound() + 1, chapter, ArenaEvent()) : 0;
}

int CLevelController::GetSoftCurrencyForCleanedRoom() const {
    const CPlayerInfo& run = Run();
    return CBattleIncome::GetSoftCurrencyForCleanedRoom(
        CurrentRound() + 1, CurrentRoom->RoomType(), chapter, Game().GetSkillLevel(ESkillId::MoreSilverCoins),
        ArenaEvent(), run.GetSpecialBonuss(EItemSpecialBonus::SilverBoost, 1), run.ChampionId());
}

// Grows evenly with the level: level 3 with a bonusValue of 0.05 gives 0.15, and level 0 gives
// nothing.
static float SkillBonus(ESkillId skill) {
    return static_cast<float>(Game().GetSkillLevel(skill)) * CConfigGameValues::skills()[skill].bonusValue;
}

float CLevelController::GetPlayerIncommingDamageMod() const {
    const CPlayerInfo& run = Run();
    // Hero mode is added to the chapter's value here, but multiplies it in GetEnemyHealthMod.
    // Level 4 with a chapter value of 1.5 gives 0.2 + 1.5 = 1.7 for damage, and 1.2 * 1.5 = 1.8
    // for health.
    float enemies =
        static_cast<float>(run.HeroModeLevel()) * 0.05f +
        CConfigStaticChapter::GetEnemyDamageMod(CurrentRound() + 1, CurrentRoom->RoomType(), chapter, ArenaEvent());
    float resisted =
        run.GetSpecialBonuss(EItemSpecialBonus::DamageResistance, 0) + SkillBonus(ESkillId::DamageResistance);
    // Resistances add up, so 0.3 and 0.2 halve the damage. A sum of 1.2 would make the factor
    // negative, hence the floor at 0.
    return chapterRemoteDifficultyMod * std::max(1 - resisted, 0.0f) * std::max(enemies, 0.0f);
}

float CLevelController::GetEnemyHealthMod() const {
    return (1 + static_cast<float>(Run().HeroModeLevel()) * 0.05f) *
           CConfigStaticChapter::GetEnemyHealthMod(CurrentRound() + 1, CurrentRoom->RoomType(), chapter, ArenaEvent()) *
           chapterRemoteDifficultyMod;
}

float CLevelController::GetMedicalKitSpawnChance() const {
    // No kits in the first two rounds, counted as 0 and 1, nor in the last.
    if (IsLastRound() || CurrentRound() < 2)
        return 0;
    auto* type = CConfigGameValues::chapters()[CurrentRoom->RoomType()];
    // A positive chance set for the room type replaces the hero's bonuses instead of adding to
    // them.
    if (type && type->medicalKitSpawnChaance > 0)
        return type->medicalKitSpawnChaance;
    // Two active abilities and a skill bonus of 0.05 give 0.25.
    return 0.1f * static_cast<float>(Run().GetActiveAbilitiesCount(EAbilityId::MoreFirstAidKits)) +
           SkillBonus(ESkillId::MoreFirstAidKits);
}

float CLevelController::GetRemoteChapterMod(EChapterId ofChapter) const {
    std::string list = CCloudServices::Value(ERemoteConfigKeys::GameDifficulty).StringValue;
    // A view into `list`, which must therefore stay alive and unchanged until the end of the
    // method.
    std::string_view rest = list;
    // Skips one entry per step of the chapter's order. With "100,120,,80", order 1 reads 120 and
    // returns 1.2, while order 4 runs out of commas and returns 1.
    for (int order = CConfigGameValues::chapters().GetChapterOrder(ofChapter); order > 0; order--) {
        size_t comma = rest.find(',');
        if (comma == std::string_view::npos)
            return 1;
        rest.remove_prefix(comma + 1);
    }
    rest = rest.substr(0, rest.find(','));
    const std::optional<int> percent = ParseInt(rest);
    // An empty entry logs nothing, as it may be left out on purpose; unreadable text warns and
    // falls back to 1.
    if (!percent && !rest.empty())
        Log::Warning("The remote difficulty of " + EnumName(ofChapter) + " can't be read: " + std::string(rest));
    return percent ? static_cast<float>(*percent) / 100 : 1;
}
