/*
 * Fires single shots at zombies in a bare world and checks whom the abilities of the run let them
 * hit. Give comes first, as it creates the game controller and the player info that holds the
 * abilities. Then the hero's place and the enemies are set, one step is made, healths are noted
 * and a shot flies along z. Expectations compare healths after a time chosen to fit the flight.
 */
#include "agents/effects/CDebuffsController.h"
#include "agents/projectiles/CProjectileBase.h"
#include "battle/Battle.h"
#include "battle/CGameController.h"
#include "battle/CObjectLayer.h"
#include "data/CResources.h"
#include "data/ids/EAbilityId.h"
#include "data/ids/EAiId.h"
#include "run/CPlayerInfo.h"
#include "tests/ai/EnemyFixture.h"

// A battle that only has a run.
class CBareRun final : public CGameController {
    DESCRIBED(CBareRun)
public:
    EChapterId ChapterId() const override { return EChapterId::Chapter1; }

protected:
    void Init() override {}
};
DESCRIBE(CBareRun, CGameController)
END

class AbilityShotTest : public EnemyFixture {
protected:
    // The controller must be spawned before Instance() is dereferenced, and the player info must
    // exist before abilities are added to it.
    void Give(std::vector<EAbilityId> abilities) {
        CResources::ForceInit();
        world.Spawn<CBareRun>();
        CGameController& game = *CGameController::Instance();
        CInitialPlayerInfo loadout;
        loadout.damage.baseValue = 100;
        game.PlayerInfo = std::make_unique<CPlayerInfo>(loadout, &game);
        for (EAbilityId ability : abilities)
            game.PlayerInfo->AddAbility(ability, true);
    }
    CAgentEnemy* Enemy(Vec3 position) {
        CAgentEnemy* enemy = Spawn(EAiId::ZombieNormal, position);
        // Keeps the zombie where it was put, since the tests depend on exact distances.
        enemy->SetState(EEnemyStateId::None);
        return enemy;
    }
    SShot Shot(Vec3 from) {
        return {.projectileId = EProjectileId::PlayerProjectileNormal,
                .damage = 10,
                .projectileSpeed = 20,
                .startPosition = from,
                .dir = {0, 0, 1},
                .owner = standIn,
                .staticGeometryCollisionMask = CProjectileBase::GetStaticGeometrysssLayerMask(),
                .damageGeometryCollisionLayerMask = CObjectLayerMask::Enemies()};
    }
    void Shoot(Vec3 from) { CurrentBattle::Projectiles()->FireProjectileKineticInDir(Shot(from)); }
};

TEST_F(AbilityShotTest, RicochetsToOneMoreEnemy) {
    Give({EAbilityId::Ricoched});
    Put({0, 0, 5});
    CAgentEnemy *first = Enemy({0, 0, 12}), *second = Enemy({5, 0, 12}), *third = Enemy({5, 0, 17});
    world.Step();
    float whole = first->Health();
    Shoot({0, 1, 6});
    world.Run(1);
    EXPECT_LT(first->Health(), whole);
    EXPECT_LT(second->Health(), whole);
    // It stands 5 from the second enemy, just as far as the second from the first. So its distance
    // can't be why it is spared, only the number of ricochets.
    EXPECT_EQ(third->Health(), whole);
}

TEST_F(AbilityShotTest, PoisonsTheTargetAndLightningHitsItsNeighbours) {
    Give({EAbilityId::Poison, EAbilityId::Bolt});
    Put({0, 0, 5});
    CAgentEnemy *target = Enemy({0, 0, 12}), *near = Enemy({6, 0, 12}), *far = Enemy({9, 0, 14}),
                *hidden = Enemy({5, 0, 27});
    world.Step();
    float whole = near->Health();
    Shoot({0, 1, 6});
    // The bullet covers the 6 units in about 0.3 s at speed 20, which leaves 0.4 s for the
    // lightning.
    world.Run(0.7f);
    EXPECT_TRUE(target->DebuffsController()->HaveDot(EDebuffType::Poison));
    EXPECT_EQ(near->Health(), whole - 13);
    // It is 9.2 from the target but only 3.6 from the neighbour, so it would probably suffer if
    // the lightning jumped on from there.
    EXPECT_EQ(far->Health(), whole);
    EXPECT_EQ(hidden->Health(), whole);
}

TEST_F(AbilityShotTest, PiercingRocketsExplodeOncePerEnemy) {
    Give({EAbilityId::Ricoched, EAbilityId::PiercingAmmo});
    Put({0, 0, 5});
    CAgentEnemy *first = Enemy({0, 0, 12}), *second = Enemy({5, 0, 12});
    world.Step();
    const float whole = first->Health();
    SShot rocket = Shot({0, 1, 6});
    rocket.projectileId = EProjectileId::AutoRocket;
    rocket.targetAgent = first;
    rocket.avaliblePiercings = 1;
    rocket.explosionData = {.explosionRadius = 2, .explosionId = EExplosionId::Rocket};
    CurrentBattle::Projectiles()->FireProjectileAutoRocket(rocket);
    // Enough for the first explosion. The health noted here shows later whether the same rocket
    // hurt this enemy again.
    world.Run(0.45f);
    const float left = first->Health();
    EXPECT_LT(left, whole);
    world.Run(1);
    EXPECT_EQ(first->Health(), left);
    // Equal healths mean one explosion for each enemy. They stand 5 apart and the radius is 2, so
    // neither explosion reaches the other one.
    EXPECT_EQ(second->Health(), left);
    EXPECT_TRUE(CurrentBattle::Projectiles()->Projectiles().empty());
}
