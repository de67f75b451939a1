/*
 * Simulates enemy attacks on a target and checks that running in one of sixteen directions gets
 * him away unhurt. Attacks() turns the enemy configs into combinations of kind, state and
 * distance, Hurts() plays one of them from a new setup, and HasWayOut() repeats that per direction
 * until a run ends without harm. The tests also count the hits on a target that stands still,
 * because attacks that miss him anyway would prove nothing about ways out.
 */
#include "ai/motors/CEnemyMotorManual.h"
#include "battle/grid/IIHaveCollider.h"
#include "data/CResources.h"
#include "data/records/CConfigAi.h"
#include "tests/ai/FoesYard.h"

// Every attack that a row authors, on somebody who starts to run a quarter of a second after its first sign.
class SixteenWaysOut : public FoesYard {
protected:
    struct Attack {
        EAiId kind;
        EEnemyStateId slot;
        float distance;
    };
    static std::vector<Attack> Attacks() {
        std::vector<Attack> all;
        for (EAiId kind : CFoesYard::Kinds()) {
            const auto& mind = CResources::GetEnemyConfig(kind)->states;
            auto add = [&](EEnemyStateId slot, std::initializer_list<float> distances) {
                for (float distance : distances)
                    all.push_back({kind, slot, distance});
            };
            // The first matching branch wins, so a kind adds one state at most. A kind without
            // these states adds nothing.
            if (mind.Has(EEnemyStateId::RangedAttack))
                add(EEnemyStateId::RangedAttack, {4, 8, 13});
            else if (mind.Has(EEnemyStateId::RootMotionAttack) && mind.Has(EEnemyStateId::SpecialAttack))
                add(EEnemyStateId::RootMotionAttack, {4, 7, 10}); // storms
            else if (mind.Has(EEnemyStateId::RootMotionAttack))
                add(EEnemyStateId::RootMotionAttack, {1.6f, 2, 2.4f});
            else if (mind.Has(EEnemyStateId::SpecialAttack))
                add(EEnemyStateId::SpecialAttack, {1.6f, 2.5f, 3.4f});
        }
        return all;
    }
    // Whether it hurts him. Without a direction he stands.
    bool Hurts(const Attack& attack, Vec3 direction, int frames = 85) {
        Put({0, 0, 12});
        CAgentEnemy* foe = Spawn(attack.kind, {0, 0, 12 + attack.distance});
        // Nobody begins inside of him.
        float nearest = foe->CollisionOwner()->Radius() + prey->CollisionOwner()->Radius() + 0.2f;
        // With radii of 1 each, nearest is 2.2, so an attack listed at 1.6 starts from 2.2
        // instead.
        if (attack.distance < nearest)
            foe->Teleport({0, 0, 12 + nearest}, foe->GetTransform().Rotation());
        if (auto* motor = foe->Get<CEnemyMotorManual>()) { // storms on as he ran
            motor->SetMoveSpeed(3);
            motor->SetTargetPos(prey->Position());
            world.Step(1 / 30.0f);
            motor->SetTargetPos(foe->GetTransform().Position());
        }
        foe->SetState(attack.slot);
        // Stops at the first harm. 85 steps of 1/30 second are about 2.8 seconds, and the run
        // begins after 8 of them, about 0.27 seconds.
        for (int frame = 0; frame < frames && prey->hurts == 0; frame++) {
            if (frame == 8)
                prey->velocity = direction * 8;
            world.Step(1 / 30.0f);
        }
        bool isHurt = prey->hurts > 0;
        Clear();
        return isHurt;
    }

    bool HasWayOut(const Attack& attack, int frames = 85) {
        // Way 0 runs straight at the enemy, 8 directly away, 4 and 12 sideways at 90 and 270
        // degrees. The order just saves simulations, since the first success ends the search.
        for (int way : {4, 12, 3, 13, 8, 6, 10, 2, 14, 5, 11, 7, 9, 1, 15, 0}) // to the sides and away first
            if (!Hurts(attack, RotateY({0, 0, 1}, 22.5f * static_cast<float>(way)), frames))
                return true;
        return false;
    }
};

TEST_F(SixteenWaysOut, LeadOutOfEveryAttack) {
    int hits = 0, attacks = 0;
    for (const Attack& attack : Attacks()) {
        attacks++;
        hits += Hurts(attack, {});
        EXPECT_TRUE(HasWayOut(attack)) << EnumName(attack.kind) << " from " << attack.distance;
    }
    // Integer division: of 10 attacks, more than 6 must hit. An empty list fails as well, since 0
    // isn't greater than 0.
    EXPECT_GT(hits, attacks * 2 / 3);
}

// Bosses choose among their attacks: each is met a few times.
TEST_F(SixteenWaysOut, LeadOutOfWhatBossesDo) {
    int hits = 0, attacks = 0;
    for (EAiId boss : CFoesYard::Bosses())
        for (float distance : {6.5f, 10.0f, 17.0f})
            for (int time = 0; time < 3; time++) {
                EEnemyStateId slot =
                    boss == EAiId::BossZombieSlobber ? EEnemyStateId::RootMotionAttack : EEnemyStateId::RangedAttack;
                attacks++;
                hits += Hurts({boss, slot, distance}, {}, 130);
                EXPECT_TRUE(HasWayOut({boss, slot, distance}, 130)) << EnumName(boss) << " from " << distance;
            }
    EXPECT_GT(hits, attacks / 2);
}
