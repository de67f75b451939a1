#include "battle/rooms/kit/FightMeasure.h"
#include "battle/rooms/kit/CRoomFight.h"
#include "data/CResources.h"
#include "data/ids/EAiId.h"
#include "data/records/CConfigAi.h"
#include "platform/maths/Maths.h"

float FightMeasure::Wanted(EChapterId chapter, float round) {
    constexpr float first = 4, beforeFirstBoss = 9, behindBoss = 0.9f;
    if (chapter == EChapterId::Chapter5)
        return beforeFirstBoss;
    if (chapter == EChapterId::Chapter10)
        return beforeFirstBoss * 1.3f;
    float bosses = std::floor(round / 10), top = beforeFirstBoss + bosses;
    float low = bosses > 0 ? (top - 1) * behindBoss : first, begin = bosses > 0 ? bosses * 10 + 1 : 2;
    float lasting = chapter >= EChapterId::Chapter9 ? 1.6f : chapter >= EChapterId::Chapter5 ? 1.3f : 1;
    return lasting * Lerp(low, top, (round - begin) / (bosses * 10 + 9 - begin));
}

float FightMeasure::Held(const CRoomFight& fight) {
    auto healthOf = [](EAiId id) {
        const CConfigAi* kind = CResources::GetEnemyConfig(id);
        return kind ? kind->health : 0;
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
    return sum / healthOf(EAiId::ZombieNormal);
}

bool FightMeasure::IsOff(float held, float wanted) { return std::abs(held / wanted - 1) > 0.25f; }
