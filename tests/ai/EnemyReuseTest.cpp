/*
 * Puts enemies through death, freezing and early return to the pool, and checks that the next
 * spawn shows no trace of it. The main test writes a text portrait of a kind's first spawn and
 * compares later spawns of that kind with it line by line, so a difference names the part that
 * kept its old look. Because the pool holds one body, a body must be back before the next spawn
 * asks for it. The other tests cover what happens at the moment of death: released enemies, lowest
 * health and a delayed explosion.
 */
#include "agents/actions/CAgentActionDie.h"
#include "agents/actions/CAgentActionRevive.h"
#include "agents/effects/CDebuffsController.h"
#include "ai/CAgentEnemyExplosion.h"
#include "ai/CEnemyCollider.h"
#include "ai/motors/CEnemyMotorBase.h"
#include "data/ids/EAiId.h"
#include "data/records/CConfigAi.h"
#include "platform/animation/Animator.h"
#include "platform/render/Renderer.h"
#include "platform/storage/Files.h"
#include "platform/text/Format.h"
#include "pools/CPoolIdEnemies.h"
#include "services/CCloudServices.h"
#include "services/CRemoteConfig.h"
#include "tests/ai/EnemyFixture.h"

class EnemyReuse : public EnemyFixture {
protected:
    EnemyReuse() : EnemyFixture(1) {} // a pool of one, so that each spawn reuses the same object

    // Everything visible of an enemy: active objects, sizes, materials, animation states.
    static void Describe(const Transform& part, const std::string& path, std::vector<std::string>& portrait) {
        // A hidden part ends the branch, so its children aren't listed. If it wrongly becomes
        // visible, the portrait grows by all their lines.
        if (!part.GetObject().IsActive())
            return portrait.push_back(path + " is hidden");
        const Vec3 size = part.LocalScale();
        portrait.push_back(Format("{0}: {1:0.00} {2:0.00} {3:0.00}", path, size.x, size.y, size.z));
        const Vec3 ahead = part.Forward();
        portrait.push_back(Format("{0} looks {1:0.0} {2:0.0}", path, ahead.x, ahead.z));
        for (const Renderer* renderer : part.GetObject().GetAll<Renderer>()) {
            std::string look =
                Format("{0} drawn {1}, shadow {2}", path, renderer->IsEnabled(), renderer->CastsShadows());
            // An empty material slot is written as "none", which keeps the slots in step and
            // avoids a null access.
            for (const Material* material : renderer->Materials())
                look += Format(", {0} {1}", material ? material->ShaderName() : "none",
                               material ? material->KeywordBits() : 0);
            portrait.push_back(look);
        }
        for (const Animator* animator : part.GetObject().GetAll<Animator>()) {
            std::string stand = path + " moves";
            // The check for a graph is part of the loop's condition, so an animator without one
            // adds no states but still lists its parameters.
            for (size_t i = 0; animator->Graph() && i < animator->Graph()->Layers().size(); i++) {
                const AnimatorState now = animator->Now(static_cast<int>(i));
                stand += Format(" {0} at {1:0.00}", now.state, now.time);
            }
            for (const Parameter& parameter : animator->Parameters())
                stand += Format(", {0} {1} {2:0.00}", parameter.name, parameter.number, parameter.value);
            portrait.push_back(stand);
        }
        // Children come in their order in the hierarchy, so a changed order shows up as a
        // difference as well.
        for (int i = 0; i < part.ChildCount(); i++)
            Describe(*part.Child(i), path + "/" + std::string(part.Child(i)->Name()), portrait);
    }

    static void DisturbMovements(const CAgentEnemy& enemy) {
        // Jumps to the last state of the first layer, so that an animator that isn't reset on
        // reuse gives itself away in the next portrait.
        for (Animator* animator : enemy.AllInChildren<Animator>(true))
            if (animator->Graph())
                animator->Play(animator->Graph()->Layers().front().states.back().id);
    }
};

// A reused enemy must look and behave like a new one. Any error in the log fails the test.
TEST_F(EnemyReuse, PooledEnemiesAreLikeNewOnes) {
    std::vector<EAiId> kinds = CEnemiesDemo::Kinds();
    for (EAiId boss : CEnemiesDemo::Bosses())
        kinds.push_back(boss);
    for (EAiId kind : kinds) {
        SCOPED_TRACE(EnumName(kind));
        Put({0, 0, 10});
        // Empty until the first spawn of this kind fills it. Later spawns are compared with that
        // one, so each kind has its own reference.
        std::vector<std::string> first;
        auto begin = [&] {
            CAgentEnemy* enemy = Spawn(kind, {0, 0, 34});
            bool isBelow = kind == EAiId::ZombieCrawler; // still underground
            // A fresh enemy isn't active yet: it has to wait before it acts.
            EXPECT_FALSE(enemy->IsDead() || enemy->IsActive() || enemy->FreezeValue > 0);
            EXPECT_TRUE(enemy->IsImmortal() == isBelow && enemy->GetEnemyCollider()->Enabled() != isBelow);
            EXPECT_TRUE(enemy->Motor->CanMove());
            EXPECT_FALSE(enemy->DebuffsController()->HaveDot(EDebuffType::Blaze));
            EXPECT_FLOAT_EQ(enemy->CurrentHealthPercentage(), 1);
            world.Step(); // first visible frame
            std::vector<std::string> portrait;
            Describe(enemy->GetTransform(), "", portrait);
            if (first.empty())
                first = portrait;
            // Runs to the longer of the two lists and puts an empty text for what is absent, so
            // both lost and additional parts are reported.
            for (size_t i = 0; i < std::max(first.size(), portrait.size()); i++)
                EXPECT_EQ(i < portrait.size() ? portrait[i] : "", i < first.size() ? first[i] : "");
            return enemy;
        };
        auto rest = [&] { // until the corpse and the enemies that came out of it are gone
            // The wait lets a corpse release its enemies first. The kill then catches those too,
            // and five more seconds let them return to the pool.
            world.Run(1.5f);
            Manager().InstaKill();
            world.Run(5);
            EXPECT_TRUE(Manager().agents.empty());
        };

        CAgentEnemy* enemy = begin();
        world.Run(2);
        EXPECT_TRUE(enemy->IsActive());
        enemy->SetFreeze(1, enemy->Config->isBoss); // bosses freeze only if forced
        enemy->AddDebuff(EDebuffType::Blaze);
        world.Run(0.5f);
        // A frozen enemy gets less than a third of the frame's time.
        EXPECT_LT(enemy->DeltaTime(), Time::Delta() * 0.3f);

        // When the hero dies and revives, enemies stop and start again.
        auto* fall = CAgentActionDie::Get(standIn, 1);
        // Both actions must take effect at once, since no frame runs between them and the checks.
        // The fall is finished before the revival is added.
        standIn->AgentActionHandler.Add(fall);
        EXPECT_FALSE(enemy->IsActive());
        fall->SetSuccess();
        standIn->AgentActionHandler.AddAndFinish(CAgentActionRevive::Get(standIn, false));
        EXPECT_TRUE(enemy->IsActive());

        // Returned to the pool alive, as at the end of an abandoned run.
        DisturbMovements(*enemy);
        // Leaving the manager comes first, so that it no longer updates a body lying in the pool.
        // The enemy is still frozen and burning here, which begin must not find on the next spawn.
        Manager().RemoveAi(enemy);
        enemy->Get<CPoolIdEnemies>()->ReturnToPool();
        world.Run(0.1f);

        // Each pass needs a living enemy of its own. Spawning it through begin also checks what
        // the previous death left behind.
        for (auto& [slot, state] : enemy->Config->states) { // killed in each state
            enemy = begin();
            world.Run(0.8f);
            enemy->SetState(slot);
            world.Run(0.3f);
            enemy->SetHealth(0, true, false);
            // An exploder may outlive zero health for a while, as it counts down first.
            EXPECT_TRUE(enemy->IsDead() || dynamic_cast<CAgentEnemyExplosion*>(enemy));
            enemy->ActivateAi(0);
            EXPECT_FALSE(enemy->IsActive()); // dead enemies don't start a state
            rest();
        }
    }
}

TEST_F(EnemyReuse, CorpsesReleaseEnemiesBeforeTheRoomIsCleared) {
    Spawn(EAiId::ZombieFungusBig, {0, 0, 30})->SetHealth(0, true, false);
    // One enemy died and two are counted with no frame in between, so the manager's list isn't
    // empty at any moment when the room could be taken for cleared.
    EXPECT_EQ(Manager().enemies.size(), 2u);
    Manager().InstaKill(); // these release no further enemies
    EXPECT_TRUE(Manager().enemies.empty());
    world.Run(0.1f);
}

// An enemy that spawns dead would keep the door of the first fight closed.
TEST_F(EnemyReuse, SpawnAliveWithAnyRemoteValues) {
    auto fetch = [this](std::string_view values) {
        CCloudServices::Value(ERemoteConfigKeys::EnemyHealth);
        Files::Write(world.DataFolder() + "/remote-values.json", AsBytes(values));
        const Task<> done = CCloudServices::remoteConfig().TryFetch();
        // The fetch ends in a later frame, and a spawn before that would still use the old values.
        world.WaitFor([&] { return done.IsDone(); });
    };
    for (const char* values : {R"({ "game_enemy_health": 0 })", R"({ "game_enemy_health": -100 })"}) {
        fetch(values);
        CAgentEnemy* enemy = Spawn(EAiId::ZombieNormal, {0, 0, 30});
        // Both 0 and -100 have to end up as 1, the least health with which an enemy is alive.
        EXPECT_EQ(enemy->Health(), 1) << values;
        // Taking away that single point must kill it, so the lower limit applies to spawning and
        // not to damage.
        enemy->AddHealth(-1);
        EXPECT_TRUE(Manager().enemies.empty()) << values;
        Clear();
    }
}

TEST_F(EnemyReuse, ExploderCountsDownAndExplodes) {
    Put({0, 0, 10});
    CAgentEnemy* enemy = Spawn(EAiId::ZombieExplosion, {0, 0, 12});
    enemy->SetHealth(0, true, false);
    EXPECT_FALSE(enemy->IsDead());
    world.Run(1.1f);
    // The hero stands 2 units away. He must be unhurt after 1.1 seconds and hurt after 1.4, so the
    // countdown has to end between the two.
    EXPECT_EQ(standIn->hurts, 0);
    world.Run(0.3f);
    EXPECT_GT(standIn->hurts, 0);
    EXPECT_TRUE(Manager().enemies.empty());
}
