/*
 * Fills the table of ad limits, then lists its types in the table's order.
 */
#include "data/CAdsController.h"

CAdsController::CAdsController() {
    db.Add(EAdType::RewardedCrate, {-1, 3600});
    db.Add(EAdType::FreeEnergy, {4, -1});
    db.Add(EAdType::LuckyWheel, {3, -1});
    db.Add(EAdType::ItemUpgrade, {10, 30});
    for (const auto& [type, config] : db)
        allAdTypes.push_back(type);
}
