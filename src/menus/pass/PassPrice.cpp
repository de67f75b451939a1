/*
 * Builds the price text in two lookups: the configured product id leads to the shop's product, and
 * its productId to the metadata of the store.
 */
#include "menus/pass/PassPrice.h"
#include "app/CBaseGame.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticStoreSortiment.h"
#include "platform/services/StoreProduct.h"
#include "platform/text/Format.h"
#include "services/CCloudServices.h"
#include "services/CPurchasing.h"
#include "services/CRemoteConfig.h"

std::string PassPrice() {
    // The cast gives null for a missing product as well as for one of another type; both end in
    // the placeholder text.
    const auto* product = dynamic_cast<const CProductStore*>(
        CConfigGameValues::store().GetProduct(CCloudServices::remoteConfig().GetBattlePassProductId()));
    const StoreProduct* sold =
        product ? CBaseGame::Instance()->Purchasing().GetProductMetadata(product->productId) : nullptr;
    return sold ? Format("{0} {1}", CBaseGame::Instance()->Purchasing().GetProductPrice(product->productId),
                         sold->currency)
                : "???";
}
