#pragma once
#include "battle/rooms/CRoomControllerFight.h"
#include "engine/CEvent.h"
#include <memory>
#include <span>

class CDarkHour;
struct SLuckyWheelReward;
enum class EAiId : int32_t;

// A room that belongs to one or several bosses: nobody is met twice in a run as long as somebody else is left. It is
// done when all who are on its bar have fallen, and may offer a lucky wheel before its door opens.
class CRoomControllerBoss : public CRoomControllerFight {
    DESCRIBED(CRoomControllerBoss)

public:
    // One who stands on the bar.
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

    ~CRoomControllerBoss() override;
    ERoomType RoomType() const override { return ERoomType::Boss; }
    // One of its fights for this round has not been won in this run.
    bool HasNewBoss(int round, std::span<const int32_t> defeated) const;

    void ActiveteAlies() override;
    void OnRoomExit() override;
    void EnemyManagerOnOnEnemyRemoved(CEnemyManager* manager, CAgentAi* ai) override;
    const CSpawnsCollection* GetRandomSpawn(const std::vector<const CSpawnsCollection*>& list) override;
    void OnEnemySpawned(CAgentEnemy* enemy) override; // those whom a boss calls, too
    std::vector<const CSpawnsCollection*> GetAvalibleSpawnCollections(int round, EArenaEvent event) const override;

    static int GetBossesHash(std::span<const EAiId> ids);
    std::vector<EAiId> GetCurrentBossIds() const;
    bool CanShowLuckyWheel() const;
    bool AreAllDead() const;
    float BreathLeft() const; // seconds in which the last one still falls, and nothing else happens

private:
    void RemoveEnemy(CAgentAi* ai);
    void ClearActiveEnemies();
    void RefreshIfAllBossesAreDead();
    const CActiveEnemy* StrongestBoss() const; // of those who live
    void OnBossHealth();
    Routine LetLightOut(Vec3 place);
    std::vector<SLuckyWheelReward> DrawWheel();
    Routine PlaceLuckyWheel(std::vector<SLuckyWheelReward> rewards);
    std::vector<const CSpawnsCollection*> WithoutDefeated(std::vector<const CSpawnsCollection*> list) const;

    // authored
    bool showLuckyWheel = true;
    std::vector<Ref<SceneObject>> lastLights; // break out of a boss while he falls, one after the other

    std::vector<std::shared_ptr<CActiveEnemy>> enemies; // in the order of their coming
    Ref<CDarkHour> darkHour;                            // waits until half the fight is over
    float fallen = -1;                                  // when the last one got the last blow
};
