/*
 * Shows an item's sprite in the inventory frame of its rarity, using one pair of images for
 * weapons and another for the rest. Only the sprites are set here; colour and scale stay as they
 * are.
 */
#include "menus/gear/CItemPicture.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticItem.h"
#include "data/CResources.h"
#include "data/ids/EItemId.h"
#include "data/records/CConfigItemWeapon.h"
#include "data/records/CConfigRarity.h"
#include "engine/CExtension.h"
#include "platform/interface/Image.h"
#include "platform/render/Sprite.h"

DESCRIBE(CItemPicture, CExtendedBehaviour)
    FIELDS(shortFrame, shortIcon, longFrame, longIcon)
END

void CItemPicture::Set(EItemId item) {
    const auto* config = CResources::GetItemConfig<CConfigItemBase>(item);
    const CConfigRarity* rarity = CResources::GetRarity(CConfigGameValues::items().GetRarityItem(item));
    if (!config || !rarity)
        return;
    // Icon() and IsLong() depend on this, so it changes only once both records are found.
    isLong = dynamic_cast<const CConfigItemWeapon*>(config);
    CExtension::SetActiveObject(shortFrame->GetObject(), !isLong);
    CExtension::SetActiveObject(longFrame->GetObject(), isLong);
    (isLong ? longFrame : shortFrame)->SetSprite((isLong ? rarity->inventoryItemLong : rarity->inventoryItem).Get());
    Icon().SetSprite(config->icon.Get());
}
