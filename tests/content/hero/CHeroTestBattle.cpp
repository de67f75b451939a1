/*
 * Runs a battle in a test room with the gear, companions and enemies authored on this object.
 * OnStart clears the pool and starts Open, which loads the bundles, builds PlayerInfo and then
 * brings in the room, the hero, his companions and the enemies, in this order. Each step leans on
 * the ones before it, and isOpen is set last. Afterwards the class only listens to the hero's
 * actions, to revive him if that is wished.
 */
#include "tests/content/hero/CHeroTestBattle.h"
#include "agents/player/CPlayer.h"
#include "agents/player/CPlayerReference.h"
#include "agents/projectiles/CProjectilesManager.h"
#include "agents/targets/CEnemyMarkersController.h"
#include "ai/CAgentEnemy.h"
#include "ai/CEnemyManager.h"
#include "app/CBaseGame.h"
#include "app/bundles/CBundleManager.h"
#include "app/bundles/CLoadingProgressData.h"
#include "battle/CLevelController.h"
#include "battle/rooms/CLevelEntrance.h"
#include "battle/view/CLaserTrajectoryController.h"
#include "data/CResources.h"
#include "data/ids/EAbilityId.h"
#include "data/ids/EAiId.h"
#include "data/ids/EBundleId.h"
#include "data/records/CConfigAi.h"
#include "data/records/CConfigChampion.h"
#include "data/records/CConfigItemMinion.h"
#include "data/records/CConfigItemWeapon.h"
#include "hud/effects/CPostProcessController.h"
#include "platform/scene/Scenes.h"
#include "pools/CPoolHolder.h"
#include "pools/CPoolIdEnemies.h"
#include "run/CPlayerInfo.h"
#include "tests/content/hero/CTestRoom.h"
#include "tests/content/start/CLocalBattleHost.h"

DESCRIBE(CHeroTestBattle::SEnemyPosition)
    FIELDS(kind, position)
END

DESCRIBE(CHeroTestBattle, CGameController)
    FIELDS(weapon, health, damage, clothes, abilities, superItem, givenPerk, bonuses, companions, room, enemies,
           content, areEnemiesAwake, revivesHero)
END

CPlayer& CHeroTestBattle::Hero() const { return *PlayerReference().Player; }

void CHeroTestBattle::OnStart() {
    CLocalBattleHost::demonstration = Scenes::Active().Name();
    CBaseGame::Instance()->Pool().Reset(); // removes shots of the last battle
    StartRoutine(Open());
}

Routine CHeroTestBattle::Open() {
    CGameController::Instance();
    CResources::ForceInit();
    co_await LoadBundles();
    CBaseGame::Instance()->LoadShaderVariants();
    FindManagers();
    // Must come before the hero, whose spawning reads his health from PlayerInfo.
    MakeRun();
    InitInterface();
    // Post-processing, enemy markers and lasers may be absent from a scene and are set up only
    // where they exist; the projectiles manager is required.
    if (PostProcessController())
        PostProcessController()->SetActive(true);
    ProjectilesManager->Init();
    if (enemyMarkersController)
        enemyMarkersController->Init();
    if (LasersTrajectoryController())
        LasersTrajectoryController()->Init();
    room->Enter(*LevelController);
    CPlayer* hero = Instantiate(PlayerTemplate());
    hero->Init();
    hero->AgentActionHandler.OnAgentAction.Add(Bind<&CHeroTestBattle::OnHeroAction>(this));
    LevelController->AddMissionEndBlocker(missionEnd);
    // The entrance belongs to the room, so the room is entered first.
    hero->DoSpawn(room->Entrance()->Position(), Quat(), PlayerInfo->Health());
    // Companions are placed relative to the hero, so he has to stand already.
    for (EAiId companion : companions)
        EnemyManager->SpawnAi(companion, hero->Position() + Vec3{2, 0, 1}, Quat(), 0);
    // Both branches spawn the same kind at the same place; Spawn passes 100000 where the awake
    // ones get 0, and turns them round. The casts to void are there because the two calls return
    // different types.
    for (const SEnemyPosition& enemy : enemies)
        areEnemiesAwake ? void(EnemyManager->SpawnAi(enemy.kind, enemy.position, Quat(), 0))
                        : void(Spawn(enemy.kind, enemy.position));
    if (content)
        content->SetActive(true);
    // Listeners hear of the room only when everybody is in it.
    LevelController->OnRoomChanged.Invoke(room.Get());
    isOpen = true;
}

void CHeroTestBattle::OnHeroAction(CAgentAction& action) {
    if (revivesHero && action.IsActive() && action.ActionType() == EAgentActionType::Die)
        StartRoutine(ReviveHero());
}

Routine CHeroTestBattle::ReviveHero() {
    // He lies dead for a moment before he rises, and this happens at each death, as the listener
    // stays.
    co_await Seconds(1.5f);
    Hero().Revive(true);
    Hero().PlayExtraLiveParticle();
}

Routine CHeroTestBattle::LoadBundles() {
    CBaseGame& game = *CBaseGame::Instance();
    auto progress = std::make_shared<CLoadingProgressData>();
    std::vector<int> bundles{int(EBundleId::OrwynEngine), int(EBundleId::TutorialCore), int(EBundleId::Equpment),
                             int(EBundleId::Chapter1Core)};
    // An enemy's body lies in the bundle named by its config, which need not be one of the four
    // above.
    for (const SEnemyPosition& enemy : enemies)
        bundles.push_back(CResources::GetEnemyConfig(enemy.kind)->agentTemplate.BundleId);
    co_await game.BundleManager()->HandleLoadBundles(progress, bundles);
    game.Pool().Init();
    std::vector<CPoolIdBase*> bodies;
    // These two kinds are pooled whatever enemies are authored.
    std::vector kinds{EAiId::ZombieNormal, EAiId::CutterPistol};
    auto add = [&](EAiId kind) {
        if (!Contains(kinds, kind))
            kinds.push_back(kind);
    };
    // Each enemy also brings the kinds its config wants preloaded, one level deep: their own lists
    // are not followed. A kind already listed is not added again, so two normal zombies add
    // nothing to the list.
    for (const SEnemyPosition& enemy : enemies) {
        add(enemy.kind);
        for (const CEnemiesToPreload& part : CResources::GetEnemyConfig(enemy.kind)->additionEnemiesToPreload)
            add(part.id);
    }
    kinds.insert(kinds.end(), companions.begin(), companions.end());
    for (EAiId kind : kinds)
        if (auto* body =
                game.BundleManager()->LoadItem<CPoolIdEnemies>(CResources::GetEnemyConfig(kind)->agentTemplate)) {
            // One body is enough for an ally, while enemies get four of each kind.
            body->SetCustomPoolSize(CResources::GetEnemyConfig(kind)->isAlies ? 1 : 4);
            bodies.push_back(body);
        }
    game.Pool().enemies.Init(bodies);
}

void CHeroTestBattle::MakeRun() {
    const CConfigItemWeapon& gun = *CResources::GetWeaponConfig(weapon);
    const CConfigChampion::SDefaultVisuals own =
        CResources::GetChampionConfig(EChampionId::Champ1YoungPriest)->DefaultVisuals;
    CInitialPlayerInfo loadout;
    loadout.chapter = EChapterId::Chapter1;
    loadout.moveSpeed = {8, 1};
    loadout.health = {health, 1};
    loadout.damage = {damage, 1};
    loadout.attackSpeed = {gun.attackSpeed, 1};
    loadout.weapons = {{gun.maxAmmo, weapon, gun.reloadDuration}};
    loadout.abilities = abilities;
    loadout.itemBonuses = bonuses;
    loadout.superItem = {superItem, 0};
    // A companion may bring an ability of its own. It is appended here, after the authored
    // abilities were assigned, or that assignment would wipe it out.
    for (EAiId companion : companions) {
        const CConfigItemMinion& item = *CResources::GetMinionConfig(companion);
        loadout.minions.push_back(
            {companion, {item.moveSpeed, 1}, {item.attackSpeedInSecs, 1}, {item.GetDamageByLevel(1), 1}, 0});
        if (item.ability != EAbilityId::None)
            loadout.abilities.push_back(item.ability);
    }
    loadout.equipVisuals = {own.Headgear, own.Head};
    // Clothes replace torso, legs and both boots as a whole: a single authored piece is enough to
    // drop all four defaults. Head and headgear stay the champion's own.
    if (clothes.empty())
        loadout.equipVisuals.insert(loadout.equipVisuals.end(), {own.Torso, own.Legs, own.BootL, own.BootR});
    else
        loadout.equipVisuals.insert(loadout.equipVisuals.end(), clothes.begin(), clothes.end());
    PlayerInfo = std::make_unique<CPlayerInfo>(loadout, this);
}

CAgentEnemy& CHeroTestBattle::Spawn(EAiId kind, Vec3 position) {
    // The enemy looks along negative z. The cast to a reference throws std::bad_cast if the kind
    // is not a CAgentEnemy, so this is not for other agents.
    return dynamic_cast<CAgentEnemy&>(*EnemyManager->SpawnAi(kind, position, LookRotation({0, 0, -1}), 100000));
}
