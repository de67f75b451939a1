/*
 * Holds the possible fights of a room and plays one of them per entry. ActivateSpawner takes the
 * candidates from GetAvalibleSpawnCollections, lets GetRandomSpawn choose and passes what was
 * spawned to OnEnemySpawned. These steps are virtual, so a boss room can change them one by one
 * and keep the rest.
 */
#pragma once
#include "battle/rooms/CRoomControllerBase.h"
#include "data/records/CEnemiesToPreload.h"
#include "engine/scene/RangedInt.h"
#include "run/CUniformRandomDistribution.h"

class CAgentAi;
class CAgentEnemy;
class CEnemyManager;
class CEnemySpawn;
enum class EAiId : int32_t;

// A room that is completed when all enemies are dead.
class CRoomControllerFight : public CRoomControllerBase {
    DESCRIBED(CRoomControllerFight)

public:
    // One of the fights that the room can hold.
    struct CSpawnsCollection {
        DESCRIBED(CSpawnsCollection)
        EArenaEvent arenaEvent = EArenaEvent::Standard;
        RangedInt roundsRange;
        // One spawn point can be in several collections after ShareSpawns, so a change to it
        // affects all of them.
        std::vector<Ref<CEnemySpawn>> spawns;

        bool Matches(int round, EArenaEvent event) const;
    };

    ERoomType RoomType() const override { return ERoomType::Fight; }
    bool IsAvalibleForRound(int round, EArenaEvent event) const override;
    std::optional<std::vector<ERoomEncounterId>> GetEncounters(bool isRoomEnter) override;
    void OnRoomEnter(int currentRound, bool setRoomAlreadyComplete) override;
    void OnRoomExit() override;

    virtual void EnemyManagerOnOnEnemyRemoved(CEnemyManager* manager, CAgentAi* ai);
    virtual void SetActiveSpawnId(int id) { activeSpawnId = id; }
    // May return null, and then nothing is spawned.
    virtual const CSpawnsCollection* GetRandomSpawn(const std::vector<const CSpawnsCollection*>& list);
    virtual void OnEnemySpawned(CAgentEnemy* enemy);
    virtual std::vector<const CSpawnsCollection*> GetAvalibleSpawnCollections(int round, EArenaEvent event) const;

    void ActivateSpawner(int round);
    int GetCollectionId(const CSpawnsCollection* collection) const;
    std::vector<CEnemiesToPreload> GetPossibleRoomEnemiesForPool() const;
    std::vector<EAiId> GetSpawnedAis() const;
    const std::vector<CSpawnsCollection>& Spawns() const { return spawns; }
    int SpawnsCount() const { return static_cast<int>(spawns.size()); }
    int ActiveSpawnId() const { return activeSpawnId; }

protected:
    void OnSceneSave(BuildContext& context) override;
    const std::vector<Ref<CAgentEnemy>>& CurrentSpawnedEnemies() const { return currentSpawnedEnemies; }

    // authored; the collections come from the spawn points below the room
    std::vector<CSpawnsCollection> spawns;
    // Collections must not start below this round; OnSceneSave reports those that do.
    int minLevel = 0;

private:
    void RefreshSpawns();
    void ShareSpawns();
    Routine CompleteEmptyRoom();

    // Index into spawns. It is also 0 before a fight was chosen.
    int activeSpawnId = 0;
    // Emptied before each spawning and on exit. Enemies that die in between are not taken out
    // here.
    std::vector<Ref<CAgentEnemy>> currentSpawnedEnemies;
    CUniformRandomDistribution airdropRandom;
};
