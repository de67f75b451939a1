/*
 * Computes how strong a fight is, how strong it should be and what it costs the hero, so that
 * CRoomKit can compare fights. Held turns crowds into a strength, which IsOff sets against Wanted
 * and which Cost scales by the damage of each kind. Shielded and HarmOfKinds gather their input
 * from the content once, and the caller passes it on to each fight.
 */
#include "battle/rooms/kit/FightMeasure.h"
#include "agents/CHitzoneWithoutOwner.h"
#include "battle/rooms/kit/CKindHarm.h"
#include "battle/rooms/kit/CRoomFight.h"
#include "data/CResources.h"
#include "data/ids/EAiId.h"
#include "data/ids/Flags.h"
#include "data/records/CConfigAi.h"
#include "platform/content/BuildReport.h"
#include "platform/maths/Maths.h"
#include "pools/CPoolIdEnemies.h"
#include <algorithm>

float FightMeasure::Wanted(EChapterId chapter, float round) {
    // Enemies get stronger from room to room, but so does the hero through his abilities. Only the last rooms need many
    // enemies.
    struct STen {
        // Strength at the beginning and at the end of a stretch of ten rounds.
        float first, last;
    };
    constexpr STen tens[] = {{4, 9}, {8.1f, 10}, {7, 8.4f}, {8.5f, 10.5f}, {10.2f, 13}};
    constexpr float betweenBosses = 9;
    if (chapter == EChapterId::Chapter5)
        return betweenBosses;
    if (chapter == EChapterId::Chapter10)
        return betweenBosses * 1.3f;
    // From round 50 on, the last pair stays in use.
    const size_t ten = std::min(static_cast<size_t>(round / 10), std::size(tens) - 1);
    const float begin = ten > 0 ? static_cast<float>(ten) * 10 + 1 : 2, end = static_cast<float>(ten) * 10 + 9;
    const float lasting = chapter >= EChapterId::Chapter9 ? 1.6f : chapter >= EChapterId::Chapter5 ? 1.3f : 1;
    // Round 25 falls into the third pair, from 21 to 29, and lies halfway: 7.7. Chapters 6 to 8
    // raise that to about 10, and chapter 9 to about 12.3.
    return lasting * Lerp(tens[ten].first, tens[ten].last, (round - begin) / (end - begin));
}

float FightMeasure::Held(const CRoomFight& fight, const std::set<EAiId>& shielded) {
    constexpr float behindShield = 2; // factor of the time to kill an enemy with a shield
    // An enemy without a config counts as 0.
    auto healthOf = [&](EAiId id) {
        const CConfigAi* kind = CResources::GetEnemyConfig(id);
        return kind ? kind->health * (shielded.contains(id) ? behindShield : 1) : 0;
    };
    float sum = 0;
    for (const CRoomFight::Crowd* crowd : {&fight.feet, &fight.guns, &fight.roots})
        for (const auto& [id, count] : *crowd) {
            float health = healthOf(id);
            if (const CConfigAi* kind = CResources::GetEnemyConfig(id))
                for (const CEnemiesToPreload& part : kind->additionEnemiesToPreload)
                    health += healthOf(part.id) * static_cast<float>(part.count);
            sum += health * static_cast<float>(count);
        }
    // Makes one ZombieNormal the unit: a sum of 600 against a walker's 100 holds 6.
    return sum / healthOf(EAiId::ZombieNormal);
}

std::set<EAiId> FightMeasure::Shielded(BuildReport& report) {
    std::set<EAiId> found;
    for (const CPoolIdEnemies* body : report.All<CPoolIdEnemies>())
        if (body->InChildren<CHitzoneWithoutOwner>(true))
            found.insert(static_cast<EAiId>(body->GetId()));
    return found;
}

// For a wanted 8, anything from 6 to 10 passes.
bool FightMeasure::IsOff(float held, float wanted) { return std::abs(held / wanted - 1) > 0.25f; }

FightMeasure::Harms FightMeasure::HarmOfKinds(BuildReport& report) {
    Harms harms;
    for (const CKindHarm* kind : report.All<CKindHarm>())
        harms[kind->id] = (kind->stands + kind->aside) / 2;
    return harms;
}

std::optional<float> FightMeasure::Cost(const CRoomFight& fight, float held, const Harms& harms) {
    constexpr float measured = 8; // strength of the fights in which the damage was measured
    float sum = 0;
    for (const CRoomFight::Crowd* crowd : {&fight.feet, &fight.guns, &fight.roots})
        for (const auto& [id, count] : *crowd) {
            auto harm = harms.find(id);
            if (harm == harms.end())
                return {};
            sum += harm->second * static_cast<float>(count);
        }
    // A stronger fight costs more per enemy. Four enemies of 0.05 make 0.2; at a strength of 12
    // that becomes 0.3.
    return sum * held / measured;
}

bool FightMeasure::IsDearer(float cost, float than) {
    constexpr float times = 3, scratch = 0.1f; // ignores differences that are too small to matter
    // Added to both sides, so 0.25 is not dearer than 0.02 (0.35 against 0.36), but 0.5 is dearer
    // than 0.05 (0.6 against 0.45).
    return cost + scratch > times * (than + scratch);
}

int FightMeasure::LastNewcomer(const std::vector<const CRoomFight*>& fights, EChapterId chapter) {
    std::map<EAiId, int> met;
    for (const CRoomFight* fight : fights) {
        if (!Has(fight->arenaEvent, EArenaEvent::Standard))
            continue;
        for (const CRoomFight::Crowd* crowd : {&fight->feet, &fight->guns, &fight->roots})
            for (const auto& [id, count] : *crowd)
                if (const CConfigAi* kind = CResources::GetEnemyConfig(id); kind && kind->unlockChapter == chapter) {
                    // Keeps the earliest round of each kind, whatever the order of the fights.
                    int& first = met.try_emplace(id, fight->rounds[0]).first->second;
                    first = std::min(first, fight->rounds[0]);
                }
    }
    // Stays 0 if the chapter brings nobody new. Kinds first met in rounds 4 and 9 give 9.
    int last = 0;
    for (const auto& [id, first] : met)
        last = std::max(last, first);
    return last;
}
