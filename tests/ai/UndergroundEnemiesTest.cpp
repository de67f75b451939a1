/*
 * Checks that enemies can be hit and can burn above the ground but not below it, and that they
 * come up at the right time and place. Raise() spawns an enemy from a pool with a minimal
 * template, then the tests let the time run in pieces and ask IsUnderground() in between. The
 * diver test drives a state object by hand, while the others let the enemies act by themselves.
 */
#include "agents/effects/Effects.h"
#include "ai/CAgentEnemyCrawler.h"
#include "ai/CAgentEnemyDiver.h"
#include "ai/CEnemyCollider.h"
#include "ai/motors/CEnemyMotorStatic.h"
#include "ai/states/CEnemyStateZombieDiver.h"
#include "data/ids/EAiId.h"
#include "pools/CPoolIdEnemies.h"
#include "pools/CPoolIdParticles.h"
#include "tests/ai/EnemyFixture.h"
#include "tests/platform/TestContentReader.h"

// Enemies that come out of the ground can't be hit while they are underground.
class UndergroundEnemies : public EnemyFixture {
protected:
    template <class Agent> CAgentEnemy* Raise(EAiId kind, Vec3 position) {
        // The first call in a test builds the template and registers it with the pool. Later calls
        // just spawn from it, so one test can't raise two different kinds.
        if (!body) {
            body = SceneObject::CreateTemplate(EnumName(kind));
            world.Set(*body->Add<CPoolIdEnemies>(), {{"poolId", kind}});
            body->Add<CEnemyCollider>();
            body->Add<CEnemyMotorStatic>();
            body->Add<Agent>();
            CPoolHolder::Current()->enemies.Init({body->Get<CPoolIdEnemies>()});
        }
        return Spawn(kind, position);
    }
    static bool IsUnderground(CAgentEnemy* enemy) {
        // Immortality and the collider must switch together, so each query also fails the test if
        // they disagree.
        EXPECT_EQ(enemy->IsImmortal(), !enemy->GetEnemyCollider()->Enabled());
        return enemy->IsImmortal();
    }

    static bool HasCrack(Vec3 position) {
        return std::ranges::any_of(Find::All<CPoolIdParticles>(), [position](CPoolIdParticles* one) {
            return one->GetId() == static_cast<int>(EParticleId::GroundCrackDiver) &&
                   Distance(one->GetTransform().Position(), position) < 0.1f;
        });
    }

    std::unique_ptr<SceneObject> body;
};

TEST_F(UndergroundEnemies, DiverEmergesBesideTheHero) {
    Put({0, 0, 10});
    CAgentEnemy* diver = Raise<CAgentEnemyDiver>(EAiId::ZombieDiver, {0, 0, 30});
    world.Run(0.5f);
    diver->SetState(EEnemyStateId::None); // the test updates the state itself
    TestContentReader author;
    auto* dive = author.Read<CEnemyStateZombieDiver>("dive", "{}");
    dive->Init(diver);
    auto run = [&](float seconds) {
        for (float end = Time::SinceLevelLoad() + seconds; Time::SinceLevelLoad() < end;) {
            // The world moves first, so that the state sees the new time.
            world.Step();
            dive->OnStateUpdate(Time::GameFrame());
        }
    };
    dive->OnStateStart();
    // Added up from the start of the state: above ground at 0.9 seconds, below at 1.2 and 3.4, up
    // again at 3.9, no harm until 4.7, and one hit by 5.2.
    run(0.9f);
    EXPECT_FALSE(IsUnderground(diver));
    run(0.3f);
    EXPECT_TRUE(IsUnderground(diver));
    run(2.2f);
    EXPECT_TRUE(IsUnderground(diver));
    // The diver came from z = 30 towards the hero at z = 10, and emerges 2 units before him on
    // that side.
    EXPECT_LT(Distance(diver->Position(), {0, 0, 12}), 0.01f);
    EXPECT_TRUE(HasCrack(diver->Position())) << "no warning where it emerges";
    run(0.5f);
    EXPECT_FALSE(IsUnderground(diver));
    run(0.8f);
    EXPECT_EQ(standIn->hurts, 0); // time to run away
    run(0.5f);
    EXPECT_EQ(standIn->hurts, 1);

    // The same state object starts a second time, and this time it ends halfway. OnStateEnd() must
    // then undo what going underground has changed.
    dive->OnStateStart();
    run(1.5f);
    EXPECT_TRUE(IsUnderground(diver));
    dive->OnStateEnd(); // interrupted
    EXPECT_FALSE(IsUnderground(diver));
}

TEST_F(UndergroundEnemies, TakeTheirFlamesWithThem) {
    for (EAiId kind : {EAiId::ZombieDiver, EAiId::BossDuna}) {
        SCOPED_TRACE(EnumName(kind));
        Put({0, 0, 10});
        CAgentEnemy* enemy = Spawn(kind, {0, 0, 30});
        // The query itself sets the enemy on fire and then looks for particles below it. So false
        // means that old flames are gone and that no new one appears.
        auto isBurning = [enemy] {
            enemy->AddDebuff(EDebuffType::Blaze);
            return !enemy->AllInChildren<CPoolIdParticles>().empty();
        };
        EXPECT_TRUE(isBurning());
        world.WaitFor([&] { return enemy->IsImmortal(); });
        EXPECT_FALSE(isBurning());
        // Lightning also hits underground. If its flash was hidden as well, it would follow when the enemy emerges.
        const SceneObject* flash = Effects::Attach(EParticleId::BoltHitEffect, enemy->CenterPosition());
        world.Run(1);
        EXPECT_FALSE(flash->Get<CPoolIdParticles>()->IsActive());
        // Forces the enemy out of its underground state, after which it must be able to burn
        // again.
        enemy->SetState(EEnemyStateId::Idle);
        EXPECT_TRUE(isBurning());
        Clear();
    }
}

TEST_F(UndergroundEnemies, CrawlerEmergesUnlessTheRoomIsCleared) {
    CAgentEnemy* crawler = Raise<CAgentEnemyCrawler>(EAiId::ZombieCrawler, {0, 0, 30});
    world.Run(0.7f);
    EXPECT_TRUE(IsUnderground(crawler));
    world.Run(0.1f);
    EXPECT_FALSE(IsUnderground(crawler));

    CAgentEnemy* late = Raise<CAgentEnemyCrawler>(EAiId::ZombieCrawler, {4, 0, 30});
    world.Run(0.3f);
    // Comes 0.3 seconds after the spawn, while the first crawler needed more than 0.7 to emerge.
    // The dead one must not get its collider back when that time has passed.
    Manager().InstaKill();
    world.Run(1);
    EXPECT_TRUE(late->IsDead());
    EXPECT_FALSE(late->GetEnemyCollider()->Enabled());
}
