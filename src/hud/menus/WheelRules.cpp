/*
 * Picks where the lucky wheel stops and builds the rewards for its fields. Both functions are
 * stateless, but the order of the rewards matters because Roll can favour the last field.
 */
#include "hud/menus/WheelRules.h"
#include "data/CConfigStaticBasicValues.h"
#include "data/ids/EAbilityId.h"
#include "platform/maths/Random.h"

namespace {
constexpr Color COLOR_HIGHLIGHT{0.13f, 0.37f, 0.43f, 1}, COLOR_NORMAL{0, 0, 0, 0};
constexpr int silverForNoAbility = 100;
} // namespace

WheelRules::SStop WheelRules::Roll(bool isReroll, int playerLevel) {
    constexpr int newcomersLevel = 10;
    bool isFavoured = isReroll && playerLevel <= newcomersLevel && Random::Range(0, 100) < 50;
    // The favoured roll takes 6 * 3 - 1 = 17 steps, and 17 % 6 = 5 is the last field.
    int steps = isFavoured ? fields * 3 - 1 : Random::Range(fields * 2, fields * 3);
    // At most 27 of the 30 degrees to either side, so that the wheel doesn't stop on the border of
    // two fields.
    float offset = Random::Range(-fieldDegrees, fieldDegrees) * 0.9f * 0.5f;
    return {steps % fields, static_cast<float>(steps) * fieldDegrees + offset};
}

std::vector<SLuckyWheelReward> WheelRules::AdRewards(std::optional<EAbilityId> ability) {
    std::vector<SLuckyWheelReward> rewards;
    for (const auto& money : CConfigStaticBasicValues::BossRoomAdLuckyWheel)
        rewards.push_back({{}, money.softCurrency, money.hardCurrency, {}});
    // Appended last to suit the favoured roll; a reward added after it would push the ability off
    // the last field.
    rewards.push_back({ability, ability ? std::nullopt : std::optional(silverForNoAbility), {}, {}});
    for (size_t i = 0; i < rewards.size(); i++)
        rewards[i].bgColor = i % 2 ? COLOR_HIGHLIGHT : COLOR_NORMAL;
    return rewards;
}
