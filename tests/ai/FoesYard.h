// The yard of the demonstration, with every enemy of the first chapters in his pool and somebody in the hero's place.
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
#include "tests/content/foes/CFoesYard.h"
#include "tests/content/foes/CPrey.h"

enum class EAiId : int32_t;

class FoesYard : public testing::Test {
protected:
    // The number of bodies sets how many enemies of a kind the pool holds. A test that wants the
    // same object back on each spawn can pass 1.
    explicit FoesYard(int bodies = 4) {
        Scenes::Load("foes");
        world.Step();
        world.Set(*Find::First<CFoesYard>(), {{"first", 0}, {"bodies", bodies}}); // each test calls its own
        world.WaitFor([] { return Find::First<CFoesYard>()->IsOpen(); });
        prey = Find::First<CPrey>();
        // Leaves the prey's movement to the tests, which set its velocity or place it themselves.
        world.Set(*prey, {{"isSteered", false}});
    }
    CEnemyManager& Manager() const { return *Battlefield::Enemies(); }
    // Resets speed and hits too, so a later check of hurts counts only what happened since this
    // call.
    void Put(Vec3 place) {
        prey->velocity = {};
        prey->hurts = 0;
        prey->Teleport(place, Quat());
        prey->GetTransform().SetPosition(place);
    }
    CAgentEnemy* Spawn(EAiId kind, Vec3 place) {
        // The cast yields null for an agent of another type, so the result suits enemies only.
        return dynamic_cast<CAgentEnemy*>(Manager().SpawnAi(kind, place, LookRotation({0, 0, -1}), 0));
    }
    void Clear() {
        // Removing agents alters the manager's list, hence the loop over a copy.
        auto all = Manager().agents;
        for (auto& ai : all) {
            Manager().RemoveAi(ai.Get());
            ai->Get<CPoolIdBase>()->ReturnToPool();
        }
        Battlefield::Shots()->DisableAll();
        // Half a second for bodies and shots to settle before the next spawn.
        world.Run(0.5f);
    }

    TestWorld world;
    // Stays null until the yard is open, and belongs to the scene, not to this class.
    CPrey* prey = nullptr;
};
