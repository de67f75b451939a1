// Loads the demonstration scene with all enemies in its pool, and a stand-in for the hero.
#pragma once
#include "agents/projectiles/CProjectilesManager.h"
#include "ai/CAgentEnemy.h"
#include "ai/CEnemyManager.h"
#include "battle/Battle.h"
#include "platform/scene/Find.h"
#include "platform/scene/Scenes.h"
#include "platform/scene/Transform.h"
#include "pools/CPoolHolder.h"
#include "tests/TestWorld.h"
#include "tests/content/enemies/CEnemiesDemo.h"
#include "tests/content/enemies/CHeroStandIn.h"

enum class EAiId : int32_t;

class EnemyFixture : public testing::Test {
protected:
    explicit EnemyFixture(int bodies = 4) {
        Scenes::Load("enemies");
        world.Step();
        world.Set(*Find::First<CEnemiesDemo>(), {{"first", 0}, {"bodies", bodies}}); // spawns nothing by itself
        // Opening takes several frames, and standIn is looked up only once the scene is ready.
        world.WaitFor([] { return Find::First<CEnemiesDemo>()->IsOpen(); });
        standIn = Find::First<CHeroStandIn>();
        world.Set(*standIn, {{"isSteered", false}});
    }
    CEnemyManager& Manager() const { return *CurrentBattle::Enemies(); }
    // Clears the speed and the count of hits as well, so that a test that places him again starts
    // counting from zero.
    void Put(Vec3 position) {
        standIn->velocity = {};
        standIn->hurts = 0;
        standIn->Teleport(position, Quat());
        standIn->GetTransform().SetPosition(position);
    }
    // Gives null if the kind's agent isn't a CAgentEnemy. Enemies face towards negative z.
    CAgentEnemy* Spawn(EAiId kind, Vec3 position) {
        return dynamic_cast<CAgentEnemy*>(Manager().SpawnAi(kind, position, LookRotation({0, 0, -1}), 0));
    }
    void Clear() {
        // A copy, because RemoveAi changes the manager's own list during the loop.
        auto all = Manager().agents;
        for (auto& ai : all) {
            Manager().RemoveAi(ai.Get());
            ai->Get<CPoolIdBase>()->ReturnToPool();
        }
        CurrentBattle::Projectiles()->DisableAll();
        world.Run(0.5f);
    }

    // As a member it exists before the constructor's body loads the scene.
    TestWorld world;
    CHeroStandIn* standIn = nullptr;
};
