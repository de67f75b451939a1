/*
 * Builds three battle passes and the list of extra rewards from two tables. The constructor calls
 * GetPassBase once for each kind of special item, and each call walks both tables and appends to
 * the free and premium lists of a new pass, so the passes differ only in that item. A reward's
 * position in its table becomes its tier, and the order of the AddBattlePass calls gives each pass
 * its index.
 */
#include "data/CConfigStaticBattlePass.h"

namespace {
using R = ERewardId;

struct SFreeTier {
    R reward;
    bool canBeDoubled = false;
};
// Has 24 entries, as many as premiumTiers, so that each tier has both a free and a premium reward.
constexpr SFreeTier freeTiers[] = {
    {R::BattlePassSilverCoinsSmall, true},
    {R::BattlePassGoldCoinsSmall, true},
    {R::BattlePassLuckyWheelSpinSmall},
    {R::Energy5},
    {R::LootCrateSmall},
    {R::BattlePassHolyWaterSmall},
    {R::BattlePassSilverCoinsSmall, true},
    {R::BattlePassGoldCoinsSmall, true},
    {R::BattlePassLuckyWheelSpinSmall},
    {R::Energy5},
    {R::LootCrateSmall},
    {R::BattlePassHolyWaterSmall},
    {R::BattlePassSilverCoinsSmall, true},
    {R::BattlePassGoldCoinsSmall, true},
    {R::BattlePassLuckyWheelSpinSmall},
    {R::Energy5},
    {R::LootCrateSmall},
    {R::BattlePassHolyWaterSmall},
    {R::BattlePassSilverCoinsSmall, true},
    {R::BattlePassGoldCoinsSmall, true},
    {R::BattlePassLuckyWheelSpinSmall},
    {R::Energy5},
    {R::LootCrateMedium},
    {R::BattlePassGoldCoinsMedium},
};

struct SPremiumTier {
    R reward;
    // Above zero, it takes precedence over `reward`, which is R::None in those rows.
    int special = 0; // number of parts of this pass's special item
};
// Tiers 12, 18 and 24 give the special item, 20 + 30 + 80 = 130 parts in all.
constexpr SPremiumTier premiumTiers[] = {
    {R::ChurchSupportCrate},
    {R::BattlePassGoldCoinsMedium},
    {R::BattlePassSilverCoinsMedium},
    {R::BattlePassLuckyWheelSpinMedium},
    {R::BattlePassHolyWaterMedium},
    {R::Energy5},
    {R::LootCrateMedium},
    {R::BattlePassGoldCoinsMedium},
    {R::BattlePassSilverCoinsMedium},
    {R::BattlePassLuckyWheelSpinMedium},
    {R::BattlePassHolyWaterMedium},
    {R::None, 20},
    {R::LootCrateMedium},
    {R::BattlePassGoldCoinsMedium},
    {R::BattlePassSilverCoinsMedium},
    {R::BattlePassLuckyWheelSpinMedium},
    {R::BattlePassHolyWaterMedium},
    {R::None, 30},
    {R::BattlePassSilverCoinsBig},
    {R::BattlePassGoldCoinsMedium},
    {R::BattlePassLuckyWheelSpinMedium},
    {R::LootCrateBig},
    {R::BattlePassGoldCoinsBig},
    {R::None, 80},
};
} // namespace

CConfigStaticBattlePass::CConfigStaticBattlePass() {
    // Weapon gets index 0, Armor 1 and Others 2. A pass added before them would shift these
    // indexes.
    AddBattlePass(GetPassBase(ESpecialBattlePassReward::Weapon));
    AddBattlePass(GetPassBase(ESpecialBattlePassReward::Armor));
    AddBattlePass(GetPassBase(ESpecialBattlePassReward::Others));
    for (R reward :
         {R::LootCrateSmall, R::WeaponCrateSmall, R::LootCrateSmall, R::WeaponCrateSmall, R::LootCrateMedium})
        AddExtraReward(reward);
    // Comes last because it sees only the passes added so far.
    ValidateBattlePasses();
}

CConfigStaticBattlePass::CBattlePassConfig
CConfigStaticBattlePass::GetPassBase(ESpecialBattlePassReward specialReward) {
    CBattlePassConfig pass;
    for (const SFreeTier& tier : freeTiers)
        pass.AddItem({{tier.reward}, {}, tier.canBeDoubled}, true);
    for (const SPremiumTier& tier : premiumTiers)
        if (tier.special > 0)
            pass.AddItemSpecial(specialReward, tier.special, false);
        else
            pass.AddItem({{tier.reward}, {}, false}, false);
    return pass;
}
