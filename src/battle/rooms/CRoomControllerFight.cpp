/*
 * Runs a room that is won by killing its enemies. On entry, the collections that match the round
 * and event are gathered, one is drawn at random, and its spawn points create the enemies. The
 * enemy manager reports removals, and the one that leaves it empty completes the room. The handler
 * for this is attached on entry and taken off on exit. When the scene is saved, the collections
 * are rebuilt from the child objects and equal spawn points are merged.
 */
#include "battle/rooms/CRoomControllerFight.h"
#include "agents/player/CPlayer.h"
#include "agents/player/CPlayerReference.h"
#include "ai/CAgentEnemy.h"
#include "ai/CEnemyManager.h"
#include "ai/CEnemySpawn.h"
#include "ai/CEnemySpawnCollection.h"
#include "app/IBattleHost.h"
#include "app/config/CConfigDebug.h"
#include "battle/Battle.h"
#include "battle/CGameController.h"
#include "battle/CLevelController.h"
#include "battle/encounters/CRoomEncounterAirDrop.h"
#include "battle/rooms/CRoomControllerBoss.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticChapter.h"
#include "data/CConfigStaticPerks.h"
#include "data/CResources.h"
#include "data/ids/EAiId.h"
#include "data/ids/ERoomEncounterId.h"
#include "data/ids/Flags.h"
#include "data/records/CConfigAi.h"
#include "engine/texts/CTranslation.h"
#include "platform/content/BuildContext.h"
#include "platform/core/Log.h"
#include "platform/scene/World.h"
#include "run/CRandom.h"
#include "services/CCloudServices.h"
#include "services/CRemoteConfig.h"
#include <map>
#include <tuple>

DESCRIBE(CRoomControllerFight::CSpawnsCollection)
    FIELDS(arenaEvent, roundsRange, spawns)
END

DESCRIBE(CRoomControllerFight, CRoomControllerBase)
    FIELDS(spawns, minLevel)
END

static bool IsDebuggingRoom() { return !CConfigDebug::Switches().roomToDebug.empty(); }

bool CRoomControllerFight::CSpawnsCollection::Matches(int round, EArenaEvent event) const {
    return roundsRange.Contains(round) && Has(arenaEvent, event);
}

bool CRoomControllerFight::IsAvalibleForRound(int round, EArenaEvent event) const {
    return std::ranges::any_of(spawns, [&](auto& one) { return one.Matches(round, event); });
}

// The pointers lead into spawns, so they are valid only until that vector changes.
std::vector<const CRoomControllerFight::CSpawnsCollection*>
CRoomControllerFight::GetAvalibleSpawnCollections(int round, EArenaEvent event) const {
    std::vector<const CSpawnsCollection*> found;
    // While a room is debugged, each collection is tested with its own lowest round, so the
    // current round doesn't matter but the event still does.
    for (const CSpawnsCollection& one : spawns)
        if (one.Matches(IsDebuggingRoom() ? one.roundsRange.MinValue : round, event))
            found.push_back(&one);
    if (found.empty())
        Log::Error(Format("Pro round {0} nebyla nalazena zadna adekvátní kolekce", round), this);
    return found;
}

// The list must not be empty, as there would be no element to return. ActivateSpawner checks this
// before its call.
const CRoomControllerFight::CSpawnsCollection*
CRoomControllerFight::GetRandomSpawn(const std::vector<const CSpawnsCollection*>& list) {
    float roll = CRandom::Next(ERandomType::Mission);
    // With 4 collections, a roll of 0.7 gives 2.8, cut to index 2. The limit catches a roll of
    // exactly 1, which would give 4.
    return list[std::min(list.size() - 1, static_cast<size_t>(roll * static_cast<float>(list.size())))];
}

// Compares addresses, not contents, so the pointer must come from spawns itself. An unknown one
// gives 0, the same as the first collection.
int CRoomControllerFight::GetCollectionId(const CSpawnsCollection* collection) const {
    for (size_t i = 0; i < spawns.size(); i++)
        if (&spawns[i] == collection)
            return static_cast<int>(i);
    return 0;
}

void CRoomControllerFight::OnEnemySpawned(CAgentEnemy* enemy) {
    if (enemy)
        currentSpawnedEnemies.emplace_back(enemy);
}

void CRoomControllerFight::ActivateSpawner(int round) {
    currentSpawnedEnemies.clear();
    std::vector<const CSpawnsCollection*> list = GetAvalibleSpawnCollections(round, LevelController().ArenaEvent());
    // Here every collection is a candidate, whatever its round and event. The order is that of
    // spawns, so the index wanted below counts in the same way.
    if (IsDebuggingRoom()) {
        list.clear();
        for (const CSpawnsCollection& one : spawns)
            list.push_back(&one);
    }
    // Nothing is spawned then. OnRoomEnter finds currentSpawnedEnemies empty and completes the
    // room.
    if (list.empty())
        return;
    const CSpawnsCollection* chosen = GetRandomSpawn(list);
    if (!chosen)
        return;
    SetActiveSpawnId(GetCollectionId(chosen));
    if (IsDebuggingRoom()) {
        int wanted = CConfigDebug::Switches().firghtRoomProgressToDebug;
        // Clamped to the list: with 3 collections, 5 gives index 2 and -1 gives 0.
        chosen = list[static_cast<size_t>(std::clamp(wanted, 0, static_cast<int>(list.size()) - 1))];
    }
    for (auto& spawn : chosen->spawns)
        if (spawn)
            OnEnemySpawned(spawn->SpawnEnemy(RoomType()));
}

void CRoomControllerFight::OnRoomEnter(int currentRound, bool setRoomAlreadyComplete) {
    CRoomControllerBase::OnRoomEnter(currentRound, setRoomAlreadyComplete);
    if (setRoomAlreadyComplete)
        return;
    ActivateSpawner(currentRound);
    CEnemyManager& manager = *Game().EnemyManager;
    // Attached before InstaKill below, so that removals it causes are not missed.
    manager.OnEnemyRemoved += Bind<&CRoomControllerFight::EnemyManagerOnOnEnemyRemoved>(this);
    if (currentSpawnedEnemies.empty()) {
        Log::Error("No enemies in room " + RoomId(), this);
        // Without enemies, no removal would come to complete the room, and the hero would be
        // stuck.
        StartRoutine(CompleteEmptyRoom());
    }
    // Roll even where the perk has no effect: a resumed run repeats random values by their count.
    if (Game().HavePerk(EPerkId::GodsLove) &&
        CRandom::Next(ERandomType::Mission) < CConfigGameValues::perks().Share(EPerkId::GodsLove) &&
        !dynamic_cast<CRoomControllerBoss*>(this)) {
        Game().PlayerReference().Player->PlayGodsLoveParticle();
        manager.InstaKill();
        BattleHost().ShowTooltip(CTranslation::Instance()->GetText("Ingame.Tooltip.GodsLoveUsed"));
    }
}

// The wait lets OnRoomEnter finish before the room is completed. As no enemy died, the scrap drops
// at the position for the medical kit.
Routine CRoomControllerFight::CompleteEmptyRoom() {
    co_await NextFrame();
    SetCompleted(true, false);
    TrySpawnScrap(GetMedicalKitPos());
}

// With three enemies, the first two calls do nothing and the third completes the room. The
// manager's list decides, not currentSpawnedEnemies, so anything else still in it keeps the room
// open.
void CRoomControllerFight::EnemyManagerOnOnEnemyRemoved(CEnemyManager* manager, CAgentAi* ai) {
    if (!manager->enemies.empty())
        return;
    Vec3 position = ai->Position();
    SpawnEncounters(false);
    SetCompleted(true, false);
    TrySpawnScrap(position);
}

std::optional<std::vector<ERoomEncounterId>> CRoomControllerFight::GetEncounters(bool isRoomEnter) {
    if (isRoomEnter)
        return {};
    CLevelController& level = LevelController();
    // An air drop comes two rounds ahead of a boss: with the boss in round 10, only round 8
    // passes.
    if (level.GetRoomTypeAt(level.CurrentRound() + 2) != ERoomType::Boss ||
        !CConfigStaticChapter::IsChapterBiggerOrEqual(
            level.ChapterId(),
            static_cast<EChapterId>(CCloudServices::Value(ERemoteConfigKeys::AirDropChapter).IntValue)))
        return {};
    const auto& bossOnly = CConfigStaticChapter::BossOnlyChapters;
    bool isBossChapter = Contains(bossOnly, level.ChapterId());
    // Asked last, so rooms ruled out above take no part in this random sequence.
    if (!airdropRandom.Check(isBossChapter ? 0.1f : CRoomEncounterAirDrop::AIRDROP_SPAWN_CHANCE))
        return {};
    return std::vector{ERoomEncounterId::AirDrop};
}

void CRoomControllerFight::OnRoomExit() {
    CRoomControllerBase::OnRoomExit();
    currentSpawnedEnemies.clear();
    // Must name the same method as on entry. Otherwise the manager would go on calling this room
    // about enemies killed in later ones.
    Game().EnemyManager->OnEnemyRemoved -= Bind<&CRoomControllerFight::EnemyManagerOnOnEnemyRemoved>(this);
}

// Gives one id for each spawned enemy, so three of a kind give the same id three times.
std::vector<EAiId> CRoomControllerFight::GetSpawnedAis() const {
    std::vector<EAiId> ids;
    for (auto& enemy : currentSpawnedEnemies)
        if (enemy)
            ids.push_back(enemy->AiId());
    return ids;
}

// Adds up all collections, though only one of them is fought: two for the same event with 2 and 3
// of an enemy give a count of 5.
std::vector<CEnemiesToPreload> CRoomControllerFight::GetPossibleRoomEnemiesForPool() const {
    std::vector<CEnemiesToPreload> all;
    auto add = [&](EAiId id, EArenaEvent event, int count) {
        for (CEnemiesToPreload& known : all)
            if (known.id == id && known.eventId == event) {
                known.count += count;
                return;
            }
        all.emplace_back(id, event, count);
    };
    for (const CSpawnsCollection& collection : spawns)
        for (auto& spawn : collection.spawns) {
            if (!spawn)
                continue;
            add(spawn->enemyId, collection.arenaEvent, 1);
            // Extra enemies count once for each spawn point: two points whose enemy lists 3 extra
            // ones add 6. The extra enemies' own lists aren't followed.
            if (const CConfigAi* enemy = CResources::GetEnemyConfig(spawn->enemyId))
                for (const CEnemiesToPreload& more : enemy->additionEnemiesToPreload)
                    add(more.id, collection.arenaEvent, more.count);
        }
    return all;
}

// Starts from an empty list, so changes made to it by hand are lost at the next save.
void CRoomControllerFight::RefreshSpawns() {
    spawns.clear();
    for (CEnemySpawnCollection* collection : AllInChildren<CEnemySpawnCollection>(true)) {
        CSpawnsCollection made;
        made.arenaEvent = collection->arenaEvent;
        made.roundsRange = collection->roundsRange;
        for (CEnemySpawn* spawn : collection->AllInChildren<CEnemySpawn>(true))
            made.spawns.emplace_back(spawn);
        spawns.push_back(std::move(made));
    }
}

// Fights with the same enemy in the same position share its spawn point. Otherwise, a chapter would have three times as
// many, and take longer to load.
void CRoomControllerFight::ShareSpawns() {
    // Height isn't part of the key, so points that differ only in y count as equal. The numbers
    // are compared exactly.
    std::map<std::tuple<EAiId, float, float, float, float>, CEnemySpawn*> known; // by enemy, position and delay
    for (CSpawnsCollection& fight : spawns)
        for (Ref<CEnemySpawn>& spawn : fight.spawns) {
            const Vec3 position = spawn->Position();
            const auto& [shortest, longest] = spawn->activationDelay;
            auto [first, isNew] =
                known.try_emplace({spawn->enemyId, position.x, position.z, shortest, longest}, spawn.Get());
            if (isNew)
                continue;
            // The double must be deleted before the reference is changed, since afterwards it
            // names the shared point. Two doubles in one fight leave that point listed twice, and
            // it spawns twice.
            World::DeleteFromTemplate(spawn->GetObject());
            spawn = first->second;
        }
}

void CRoomControllerFight::OnSceneSave(BuildContext& context) {
    // Has to come before ShareSpawns, which works on the list made here and deletes the doubles
    // from the scene.
    RefreshSpawns();
    ShareSpawns();
    // With a minLevel of 5, a collection that starts at round 3 is reported.
    for (const CSpawnsCollection& one : spawns)
        if (one.roundsRange.MinValue < minLevel)
            context.Error("Room " + RoomId() + " ma spawny pro roundy nižší než je minimalni požadovany round", this);
}
