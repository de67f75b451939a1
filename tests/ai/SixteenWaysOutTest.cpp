#include "ai/motors/CEnemyMotorManual.h"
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
    bool Hurts(const Attack& attack, Vec3 direction) {
        Put({0, 0, 12});
        CAgentEnemy* foe = Spawn(attack.kind, {0, 0, 12 + attack.distance});
        if (auto* motor = foe->Get<CEnemyMotorManual>()) { // storms on as he ran
            motor->SetMoveSpeed(3);
            motor->SetTargetPos(prey->Position());
            world.Step(1 / 30.0f);
            motor->SetTargetPos(foe->GetTransform().Position());
        }
        foe->SetState(attack.slot);
        for (int frame = 0; frame < 85 && prey->hurts == 0; frame++) {
            if (frame == 8)
                prey->velocity = direction * 8;
            world.Step(1 / 30.0f);
        }
        bool isHurt = prey->hurts > 0;
        Clear();
        return isHurt;
    }
};

TEST_F(SixteenWaysOut, LeadOutOfEveryAttack) {
    int hits = 0, attacks = 0;
    for (const Attack& attack : Attacks()) {
        attacks++;
        hits += Hurts(attack, {});
        bool hasWayOut = false;
        for (int way : {4, 12, 3, 13, 8, 6, 10, 2, 14, 5, 11, 7, 9, 1, 15, 0}) // to the sides and away first
            if ((hasWayOut = !Hurts(attack, RotateY({0, 0, 1}, 22.5f * static_cast<float>(way)))))
                break;
        EXPECT_TRUE(hasWayOut) << EnumName(attack.kind) << " from " << attack.distance;
    }
    EXPECT_GT(hits, attacks * 2 / 3);
}
