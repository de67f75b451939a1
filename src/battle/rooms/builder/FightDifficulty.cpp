/*
 * Reduces a fight to two numbers, its strength and its cost, and judges each against a limit.
 * Shielded and EnemyDamageRates first gather their tables from the build's content, then Strength
 * and Cost take these as arguments. Cost also needs the result of Strength for the same fight.
 * Nothing is kept between calls.
 */
#include "battle/rooms/builder/FightDifficulty.h"
#include "agents/CHitzoneWithoutOwner.h"
#include "battle/rooms/builder/CEnemyDamageRate.h"
#include "battle/rooms/builder/CRoomFight.h"
#include "data/CResources.h"
#include "data/ids/EAiId.h"
#include "data/ids/EChapterId.h"
#include "data/ids/Flags.h"
#include "data/records/CConfigAi.h"
#include "platform/content/BuildContext.h"
#include "platform/maths/Maths.h"
#include "pools/CPoolIdEnemies.h"
#include <algorithm>

float FightDifficulty::TargetStrength(EChapterId chapter, float round) {
    // Enemies get stronger from room to room, but so does the hero through his abilities. Only the last rooms need many
    // enemies.
    struct SStrengthRange {
        float first, last;
    };
    // First and last strength for rounds 2 to 9, 11 to 19, 21 to 29 and so on. Later rounds use
    // the last pair.
    constexpr SStrengthRange perTenRounds[] = {{4, 9}, {8.1f, 10}, {7, 8.4f}, {8.5f, 10.5f}, {10.2f, 13}};
    constexpr float betweenBosses = 9;
    if (chapter == EChapterId::Chapter5)
        return betweenBosses;
    if (chapter == EChapterId::Chapter10)
        return betweenBosses * 1.3f;
    // Round 25 gives ten = 2, begin = 21 and end = 29, so it lies halfway between 7 and 8.4: 7.7
    // before the chapter's factor.
    const size_t ten = std::min(static_cast<size_t>(round / 10), std::size(perTenRounds) - 1);
    const float begin = ten > 0 ? static_cast<float>(ten) * 10 + 1 : 2, end = static_cast<float>(ten) * 10 + 9;
    // Players reach chapter 11 with better gear, compared with what it requires, than chapters 9, 10 and 12.
    const float lasting = chapter == EChapterId::Chapter11 ? 1.6f : chapter >= EChapterId::Chapter5 ? 1.3f : 1;
    return lasting * Lerp(perTenRounds[ten].first, perTenRounds[ten].last, (round - begin) / (end - begin));
}

float FightDifficulty::Strength(const CRoomFight& fight, const std::set<EAiId>& shielded) {
    constexpr float behindShield = 2; // factor of the time to kill an enemy with a shield
    auto healthOf = [&](EAiId id) {
        const CConfigAi* kind = CResources::GetEnemyConfig(id);
        // An enemy without a config counts as 0, so it adds nothing to the sum.
        return kind ? kind->health * (shielded.contains(id) ? behindShield : 1) : 0;
    };
    float sum = 0;
    for (const CRoomFight::EnemyCounts* crowd : {&fight.walkers, &fight.shooters, &fight.immobile})
        for (const auto& [id, count] : *crowd) {
            float health = healthOf(id);
            // Adds one level of parts only: what the parts themselves split into isn't counted. A
            // shield doubles just the health of the enemy or part that has it.
            if (const CConfigAi* kind = CResources::GetEnemyConfig(id))
                for (const CEnemiesToPreload& part : kind->additionEnemiesToPreload)
                    health += healthOf(part.id) * static_cast<float>(part.count);
            sum += health * static_cast<float>(count);
        }
    return sum / healthOf(EAiId::ZombieNormal);
}

std::set<EAiId> FightDifficulty::Shielded(BuildContext& context) {
    std::set<EAiId> found;
    for (const CPoolIdEnemies* body : context.All<CPoolIdEnemies>())
        if (body->InChildren<CHitzoneWithoutOwner>(true))
            found.insert(static_cast<EAiId>(body->GetId()));
    return found;
}

// With a target of 8, strengths from 6 to 10 are accepted.
bool FightDifficulty::IsOffTarget(float strength, float target) { return std::abs(strength / target - 1) > 0.25f; }

FightDifficulty::DamageRates FightDifficulty::EnemyDamageRates(BuildContext& context) {
    DamageRates damageRates;
    // The rate is the mean of a hero who stands still and one who dodges. If an enemy is listed
    // twice, the later entry wins.
    for (const CEnemyDamageRate* kind : context.All<CEnemyDamageRate>())
        damageRates[kind->id] = (kind->standing + kind->dodging) / 2;
    return damageRates;
}

std::optional<float> FightDifficulty::Cost(const CRoomFight& fight, float strength, const DamageRates& damageRates) {
    constexpr float measured = 8; // strength of the fights in which the damage was measured
    float sum = 0;
    for (const CRoomFight::EnemyCounts* crowd : {&fight.walkers, &fight.shooters, &fight.immobile})
        for (const auto& [id, count] : *crowd) {
            auto rate = damageRates.find(id);
            if (rate == damageRates.end())
                return {};
            sum += rate->second * static_cast<float>(count);
        }
    // A stronger fight lasts longer, so the damage grows with strength: rates that add up to 10
    // cost 15 at strength 12.
    return sum * strength / measured;
}

bool FightDifficulty::CostsMuchMore(float cost, float than) {
    constexpr float times = 3, scratch = 0.1f; // ignores differences that are too small to matter
    // Compared with 0, a cost must exceed 0.2; compared with 1, it must exceed 3.2.
    return cost + scratch > times * (than + scratch);
}

int FightDifficulty::LastNewEnemyRound(const std::vector<const CRoomFight*>& fights, EChapterId chapter) {
    std::map<EAiId, int> met;
    for (const CRoomFight* fight : fights) {
        if (!Has(fight->Events(), EArenaEvent::Standard))
            continue;
        for (const CRoomFight::EnemyCounts* crowd : {&fight->walkers, &fight->shooters, &fight->immobile})
            for (const auto& [id, count] : *crowd)
                if (const CConfigAi* kind = CResources::GetEnemyConfig(id); kind && kind->unlockChapter == chapter) {
                    // Keeps the earliest start for each enemy, so the order of the fights doesn't
                    // matter. Starts at 3 and 12 for one enemy and at 8 for another give 8.
                    int& first = met.try_emplace(id, fight->rounds[0]).first->second;
                    first = std::min(first, fight->rounds[0]);
                }
    }
    // Stays 0 if the chapter has no new enemies.
    int last = 0;
    for (const auto& [id, first] : met)
        last = std::max(last, first);
    return last;
}
