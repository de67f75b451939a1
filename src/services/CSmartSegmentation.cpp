/*
 * Picks the chance of an offer from one of two remote config keys, depending on whether the player
 * has paid. The flag is read on each call, so a purchase affects the next result.
 */
#include "services/CSmartSegmentation.h"
#include "platform/core/Log.h"
#include "platform/text/Format.h"
#include "services/CCloudServices.h"
#include "services/CRemoteConfigValue.h"
#include "services/ERemoteConfigKeys.h"
#include "services/ESmartSegmentationItem.h"

float CSmartSegmentation::GetValue(ESmartSegmentationItem item) {
    using enum ERemoteConfigKeys;
    using Item = ESmartSegmentationItem;
    struct {
        Item item;
        ERemoteConfigKeys forPurchaser, forNonPurchaser;
    } constexpr db[] = {
        {Item::EndingScreenDoubleReward, SmartPurChanceToRewardDoublecoins, SmartNonpurChanceToRewardDoublecoins},
        {Item::ReviveForVideo, SmartPurChanceToRewardRevive, SmartNonpurChanceToRewardRevive},
        {Item::CoachSpawnChance, SmartPurChanceToRewardCoach, SmartNonpurChanceToRewardCoach},
        {Item::LevelUpReshuffle, SmartPurChanceToRewardReshuffle, SmartNonpurChanceToRewardReshuffle}};
    // The config holds whole percentages: a text of 25 gives 0.25.
    for (const auto& row : db)
        if (row.item == item)
            return CCloudServices::Value(ClientIsPuchaser ? row.forPurchaser : row.forNonPurchaser).FloatValue;
    // An item without a row gets a chance of 0.
    Log::Error(Format("No data defined for {0}", item));
    return 0;
}
