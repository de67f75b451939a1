/*
 * Trains one skill at a time and compares five starting figures of the player with those of an
 * untrained one. A skill fails if it raises a foreign figure, leaves its own alone or grows
 * unevenly.
 */
#include "account/CLocalInfoSkills.h"
#include "run/CInitialPlayerInfo.h"
#include <cmath>
#include <gtest/gtest.h>

TEST(Skills, EachImprovesOnlyItsOwnStat) {
    const ESkillId trained[] = {ESkillId::MaxHealth, ESkillId::Damage, ESkillId::AttackSpeed, ESkillId::CriticalBonus,
                                ESkillId::Dodge};
    for (ESkillId skill : trained) {
        auto figuresAt = [=](int level) {
            CLocalInfoSkills skills;
            skills.skills.Set(skill, level);
            CInitialPlayerInfo info;
            skills.ApplyStatsToPlayerInfo(info);
            // In the order of trained, as the loop below pairs them by index. The attack speed
            // modificator falls as the skill improves, so its sign is flipped.
            return std::array{info.health.baseValue, info.damage.modificator, -info.attackSpeed.modificator,
                              info.critChance, info.dodgeChance};
        };
        // Level -1 is untrained and 0 the first level, so level 9 must give ten times the first
        // gain.
        const auto none = figuresAt(-1), first = figuresAt(0), tenth = figuresAt(9);
        for (size_t i = 0; i < none.size(); i++) {
            const float gain = first[i] - none[i];
            EXPECT_EQ(gain > 0, trained[i] == skill) << EnumName(skill) << " " << EnumName(trained[i]);
            EXPECT_NEAR(tenth[i] - none[i], 10 * gain, 0.001f) << EnumName(skill);
        }
    }
}
