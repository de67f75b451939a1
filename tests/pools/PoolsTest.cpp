/*
 * Checks how long enemy pools outlive their last request and when two preload entries count as
 * equal. Each Init stands for the start of a mission and names the kinds it needs.
 */
#include "data/ids/EAiId.h"
#include "data/records/CEnemiesToPreload.h"
#include "pools/CPoolIdEnemies.h"
#include "tests/agents/BattleFixture.h"

class PoolsTest : public BattleFixture {
protected:
    // The template is kept in the fixture's list, since the pool works with a pointer to its
    // component.
    CPoolIdEnemies* Kind(EAiId id) {
        auto* kind = templates.emplace_back(SceneObject::CreateTemplate(EnumName(id)))->Add<CPoolIdEnemies>();
        world.Set(*kind, {{"poolId", id}});
        kind->SetCustomPoolSize(2);
        return kind;
    }
    Ref<SceneObject> Take(EAiId id) { return pools.enemies.Get(static_cast<int>(id)); }
};

TEST_F(PoolsTest, UnusedEnemiesStayForTwoMissions) {
    CPoolIdEnemies *rat = Kind(EAiId::ZombieRat), *bat = Kind(EAiId::ZombieBat);
    std::vector<CPoolIdBase*> both{rat, bat}, rats{rat}, bats{bat};
    pools.enemies.Init(both);
    Ref<SceneObject> aRat = Take(EAiId::ZombieRat), aBat = Take(EAiId::ZombieBat);
    pools.enemies.Init(rats);
    pools.enemies.Init(rats);
    // Two missions without the bat leave it alive; the third destroys it, and the reference
    // becomes empty.
    EXPECT_TRUE(aBat);
    pools.enemies.Init(rats);
    EXPECT_FALSE(aBat);
    pools.enemies.Init(bats);
    pools.enemies.Init(bats);
    // Restarts the count for the rat. Otherwise the next Init would be its third mission without a
    // request.
    pools.enemies.Init(both); // requested again in time
    pools.enemies.Init(bats);
    EXPECT_TRUE(aRat);
}

// If two entries were considered equal, an enemy type would have no pool.
TEST(EnemiesToPreload, DifferByEnemyAndEvent) {
    auto first = static_cast<EAiId>(1), second = static_cast<EAiId>(2);
    auto standard = EArenaEvent::Standard, journey = EArenaEvent::ShortJourney;
    EXPECT_NE((CEnemiesToPreload{first, journey, 1}), (CEnemiesToPreload{second, standard, 1}));
    // The last number doesn't take part in the comparison.
    EXPECT_EQ((CEnemiesToPreload{first, journey, 1}), (CEnemiesToPreload{first, journey, 5}));
}
