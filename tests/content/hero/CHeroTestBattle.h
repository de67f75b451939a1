#pragma once
#include "battle/CGameController.h"
#include "data/ids/EChapterId.h"
#include "data/ids/EItemId.h"
#include "engine/CBlockers.h"
#include "platform/scene/Routine.h"
#include "run/CInitialPlayerInfo.h"

class CAgentAction;
class CAgentEnemy;
class CTestRoom;
enum class EAbilityId : int32_t;
enum class EAiId : int32_t;

// A battle with only the hero, a room, and the enemies that are spawned in it.
class CHeroTestBattle : public CGameController {
    DESCRIBED(CHeroTestBattle)

public:
    struct SEnemyPosition {
        DESCRIBED(SEnemyPosition)
        EAiId kind = {};
        Vec3 position;
    };

    bool IsOpen() const { return isOpen; }
    CPlayer& Hero() const;
    CTestRoom& Room() const { return *room; }
    CAgentEnemy& Spawn(EAiId kind, Vec3 position); // without AI: it only stands there
    EChapterId ChapterId() const override { return EChapterId::Chapter1; }
    bool HavePerk(EPerkId perk) const override { return perk == givenPerk; }

    // authored
    EItemId weapon = EItemId::Weapon_Mp5;
    float health = 200, damage = 60;
    std::vector<EEquipVisual> clothes;
    std::vector<EAbilityId> abilities;
    EItemId superItem = EItemId::None;
    EPerkId givenPerk = EPerkId::None;
    std::vector<CInitialItemBonus> bonuses; // of the equipped items
    std::vector<EAiId> companions;          // created in the same way as by the equipped items

protected:
    void Init() override {}
    void OnStart() override;

    std::vector<SEnemyPosition> enemies;

private:
    Routine Open();
    Routine LoadBundles();
    void MakeRun();
    void OnHeroAction(CAgentAction& action);
    Routine ReviveHero();

    Ref<CTestRoom> room;
    Ref<SceneObject> content; // inactive until everything is loaded
    bool areEnemiesAwake = false;
    bool revivesHero = true; // revive automatically after death

    bool isOpen = false;
    CBlockers::Hold missionEnd; // keeps the battle from ending
};
