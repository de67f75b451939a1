#pragma once
#include "battle/rooms/CRoomControllerFight.h"
#include "engine/CEvent.h"
#include <memory>
#include <span>

class CBossSecondPhase;
struct SLuckyWheelReward;
enum class EAiId : int32_t;

// A room with one or several bosses. No boss comes twice in a run as long as others are left. The room is completed
// when all enemies on the boss bar are dead. It may offer a lucky wheel before the door opens.
class CRoomControllerBoss : public CRoomControllerFight {
    DESCRIBED(CRoomControllerBoss)

public:
    // An enemy on the boss bar.
    class CActiveEnemy {
    public:
        explicit CActiveEnemy(CAgentEnemy& boss);
        ~CActiveEnemy() { Clear(); }
        bool IsAlive() const;
        void Clear();

        Ref<CAgentEnemy> enemy;
        float MaxHp = 0, CurrentHp = 0;
        CEvent<> OnHealthChange;

    private:
        void OnPercentageChange(float);
    };

    ERoomType RoomType() const override { return ERoomType::Boss; }
    // Whether it has a fight for this round and type of run that wasn't won in this run.
    bool HasNewBoss(int round, EArenaEvent event, std::span<const int32_t> defeated) const;

    void ActiveteAlies() override;
    void OnRoomExit() override;
    void EnemyManagerOnOnEnemyRemoved(CEnemyManager* manager, CAgentAi* ai) override;
    const CSpawnsCollection* GetRandomSpawn(const std::vector<const CSpawnsCollection*>& list) override;
    void OnEnemySpawned(CAgentEnemy* enemy) override; // also enemies that a boss summons
    // Forgets the defeated bosses if no other is left.
    std::vector<const CSpawnsCollection*> GetAvalibleSpawnCollections(int round, EArenaEvent event) const override;

    // The introduction's sound switch selects the boss's piece. It ends when all bosses are dead.
    static void StartMusic(SceneObject& introduction);
    static int GetBossesHash(std::span<const EAiId> ids);
    std::vector<EAiId> GetCurrentBossIds() const;
    bool CanShowLuckyWheel() const;
    bool AreAllDead() const;
    float BossFallTimeLeft() const; // seconds until the last boss has finished falling; nothing else happens before

private:
    void RemoveEnemy(CAgentAi* ai);
    void ClearActiveEnemies();
    void RefreshIfAllBossesAreDead();
    const CActiveEnemy* StrongestBoss() const; // among the living ones
    void OnBossHealth();
    Routine PlayDeathLights(Vec3 position);
    std::vector<SLuckyWheelReward> RollWheelRewards();
    Routine PlaceLuckyWheel(std::vector<SLuckyWheelReward> rewards);
    std::vector<const CSpawnsCollection*> WithoutDefeated(std::vector<const CSpawnsCollection*> list) const;

    // authored
    bool showLuckyWheel = true;
    std::vector<Ref<SceneObject>> deathLights; // light effects on a falling boss, one after the other

    std::vector<std::shared_ptr<CActiveEnemy>> enemies; // in order of appearance
    Ref<CBossSecondPhase> secondPhase;                  // starts at half of the boss's health
    float lastBossDeathTime = -1;                       // time when the last boss died
};
