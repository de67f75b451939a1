/*
 * Checks how long a pooled kind outlives the missions that do not ask for it, where each Init
 * stands for one mission and the weak references taken before show whether the objects still
 * exist.
 */
#include "agents/pools/CPoolIdEnemies.h"
#include "tests/agents/Yard.h"

class PoolsTest : public Yard {
protected:
    CPoolIdEnemies* Kind(EAiId id) {
        auto* kind = templates.emplace_back(SceneObject::CreateTemplate(EnumName(id)))->Add<CPoolIdEnemies>();
        world.Set(*kind, {{"poolId", id}});
        kind->SetCustomPoolSize(2);
        return kind;
    }
    Ref<SceneObject> Take(EAiId id) { return pools.enemies.Get(static_cast<int>(id)); }
};

TEST_F(PoolsTest, AKindStaysForTwoMissionsWithoutIt) {
    CPoolIdEnemies *rat = Kind(EAiId::ZombieRat), *bat = Kind(EAiId::ZombieBat);
    std::vector<CPoolIdBase*> both{rat, bat}, rats{rat}, bats{bat};
    pools.enemies.Init(both);
    Ref<SceneObject> aRat = Take(EAiId::ZombieRat), aBat = Take(EAiId::ZombieBat);
    pools.enemies.Init(rats);
    pools.enemies.Init(rats);
    EXPECT_TRUE(aBat);
    // The third mission in a row without the bat is the one that destroys its objects.
    pools.enemies.Init(rats);
    EXPECT_FALSE(aBat);
    pools.enemies.Init(bats);
    pools.enemies.Init(bats);
    pools.enemies.Init(both); // asked for again in time
    // The rat was left out twice before, but being asked for in between started its count again,
    // so this is a first miss and not a third.
    pools.enemies.Init(bats);
    EXPECT_TRUE(aRat);
}
