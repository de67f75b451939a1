// Rewards and difficulty of the current round.
#include "battle/Battle.h"
#include "battle/CGameController.h"
#include "battle/CLevelController.h"
#include "battle/rooms/CRoomControllerBase.h"
#include "data/CBattleIncome.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticChapter.h"
#include "data/CConfigStaticSkills.h"
#include "data/ids/EAbilityId.h"
#include "platform/core/Log.h"
#include "platform/text/Text.h"
#include "run/CPlayerInfo.h"
#include "services/CCloudServices.h"
#include "services/CRemoteConfigValue.h"
#include "services/ERemoteConfigKeys.h"

// Needs a current room, like the other methods here that read its type. A room type without a
// config entry gives no XP.
int CLevelController::GetXpForCleanedRoom() const {
    auto* type = CConfigGameValues::chapters()[CurrentRoom->RoomType()];
    return type ? type->GetXp(CurrentRound() + 1, chapter, ArenaEvent()) : 0;
}

int CLevelController::GetSoftCurrencyForCleanedRoom() const {
    const CPlayerInfo& run = Run();
    return CBattleIncome::GetSoftCurrencyForCleanedRoom(
        CurrentRound() + 1, CurrentRoom->RoomType(), chapter, Game().GetSkillLevel(ESkillId::MoreSilverCoins),
        ArenaEvent(), run.GetSpecialBonuss(EItemSpecialBonus::SilverBoost, 1), run.ChampionId());
}

// The bonus grows linearly: level 3 with a bonusValue of 0.02 gives 0.06.
static float SkillBonus(ESkillId skill) {
    return static_cast<float>(Game().GetSkillLevel(skill)) * CConfigGameValues::skills()[skill].bonusValue;
}

// The hero mode adds 0.05 per level to the enemies' modifier, and item and skill resistances are
// summed before they reduce the damage. With hero mode level 2, a chapter modifier of 1.5,
// resistances of 0.25 and a remote modifier of 1, the result is 0.75 * 1.6 = 1.2.
float CLevelController::GetPlayerIncommingDamageMod() const {
    const CPlayerInfo& run = Run();
    float enemies =
        static_cast<float>(run.HeroModeLevel()) * 0.05f +
        CConfigStaticChapter::GetEnemyDamageMod(CurrentRound() + 1, CurrentRoom->RoomType(), chapter, ArenaEvent());
    float resisted =
        run.GetSpecialBonuss(EItemSpecialBonus::DamageResistance, 0) + SkillBonus(ESkillId::DamageResistance);
    // Both factors stop at 0, so a resistance above 1 can't turn damage negative, nor can two
    // negative factors make a positive one.
    return chapterRemoteDifficultyMod * std::max(1 - resisted, 0.0f) * std::max(enemies, 0.0f);
}

// Here the hero mode multiplies the chapter modifier instead of adding to it: level 2 and 1.5 give
// 1.1 * 1.5 = 1.65.
float CLevelController::GetEnemyHealthMod() const {
    return (1 + static_cast<float>(Run().HeroModeLevel()) * 0.05f) *
           CConfigStaticChapter::GetEnemyHealthMod(CurrentRound() + 1, CurrentRoom->RoomType(), chapter, ArenaEvent()) *
           chapterRemoteDifficultyMod;
}

float CLevelController::GetMedicalKitSpawnChance() const {
    if (IsLastRound() || CurrentRound() < 2)
        return 0;
    auto* type = CConfigGameValues::chapters()[CurrentRoom->RoomType()];
    // A positive chance in the room's config replaces the abilities and skills; otherwise two
    // active abilities give 0.2 plus the skill bonus.
    if (type && type->medicalKitSpawnChaance > 0)
        return type->medicalKitSpawnChaance;
    return 0.1f * static_cast<float>(Run().GetActiveAbilitiesCount(EAbilityId::MoreFirstAidKits)) +
           SkillBonus(ESkillId::MoreFirstAidKits);
}

// Reads a comma-separated list of percentages, one per chapter in chapter order. For "100,90,80"
// and order 2 the loop drops "100," and "90,", which leaves 80 and returns 0.8.
float CLevelController::GetRemoteChapterMod(EChapterId ofChapter) const {
    std::string list = CCloudServices::Value(ERemoteConfigKeys::GameDifficulty).StringValue;
    std::string_view rest = list;
    for (int order = CConfigGameValues::chapters().GetChapterOrder(ofChapter); order > 0; order--) {
        size_t comma = rest.find(',');
        // The list may be shorter than the number of chapters; those beyond its end keep the
        // neutral modifier 1.
        if (comma == std::string_view::npos)
            return 1;
        rest.remove_prefix(comma + 1);
    }
    rest = rest.substr(0, rest.find(','));
    const std::optional<int> percent = ParseInt(rest);
    // An empty entry silently means 1; only text that isn't a number is logged, and it gives 1 as
    // well.
    if (!percent && !rest.empty())
        Log::Warning("The remote difficulty of " + EnumName(ofChapter) + " can't be read: " + std::string(rest));
    return percent ? static_cast<float>(*percent) / 100 : 1;
}
