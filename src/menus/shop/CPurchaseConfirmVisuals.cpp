/*
 * Fills the product pictures of the purchase dialog. Each Set updates its own images, and those
 * with an amount pass it on to the Set of the base class, which writes the text. The perk writes a
 * name into that text instead, and the booster doesn't touch it.
 */
#include "menus/shop/CPurchaseConfirmVisuals.h"
#include "app/widgets/CMultiImage.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticItem.h"
#include "data/CResources.h"
#include "data/ids/EItemId.h"
#include "data/records/CConfigBooster.h"
#include "data/records/CConfigItemWeapon.h"
#include "data/records/CConfigRarity.h"
#include "engine/scene/NeededAttribute.h"
#include "menus/gear/CItemIcon.h"
#include "platform/render/Sprite.h"
#include "platform/ui/Image.h"
#include "platform/ui/Text.h"

DESCRIBE(CPurchaseConfirmVisualItem, CPurchaseConfirmVisualBase)
    FIELDS(rarity, icon)
    ATTRIBUTES(NEEDED(rarity, icon))
END
DESCRIBE(CPurchaseConfirmVisualShopItem, CPurchaseConfirmVisualBase)
    FIELDS(background, icon)
    ATTRIBUTES(NEEDED(background, icon))
END
DESCRIBE(CPurchaseConfirmVisualChamp, CPurchaseConfirmVisualBase)
    FIELDS(icon)
    ATTRIBUTES(NEEDED(icon))
END
DESCRIBE(CPurchaseConfirmVisualPerk, CPurchaseConfirmVisualBase)
    FIELDS(icon)
    ATTRIBUTES(NEEDED(icon))
END
DESCRIBE(CPurchaseConfirmVisualBooster, CPurchaseConfirmVisualBase)
    FIELDS(icon)
    ATTRIBUTES(NEEDED(icon))
END

void CPurchaseConfirmVisualItem::Set(int amount, EItemId id) {
    // For an unknown item, frame and icon stay as they were, and only the amount is updated.
    if (const CConfigItemBase* item = CResources::GetItemConfig<CConfigItemBase>(id)) {
        const CConfigRarity* frame = CResources::GetRarity(CConfigGameValues::items().GetRarityItem(id));
        // The same test by which the dialog chooses between its normal and its long visual, so the
        // frame fits the visual. Change both together.
        bool isLong = dynamic_cast<const CConfigItemWeapon*>(item);
        // A rarity without a config keeps the previous frame.
        if (frame)
            rarity->SetSprite(frame->ItemFrame(isLong));
        ShowIcon(*icon, *item);
    }
    CPurchaseConfirmVisualBase::Set(amount);
}

void CPurchaseConfirmVisualShopItem::Set(int amount, int backgroundType, Sprite* newIcon) {
    // The type is the number of a picture in the authored set.
    background->SetImage(backgroundType);
    icon->SetSprite(newIcon);
    CPurchaseConfirmVisualBase::Set(amount);
}

void CPurchaseConfirmVisualChamp::Set(int amount, Sprite* newIcon) {
    icon->SetSprite(newIcon);
    CPurchaseConfirmVisualBase::Set(amount);
}

void CPurchaseConfirmVisualPerk::Set(std::string_view name, Sprite* newIcon) {
    icon->SetSprite(newIcon);
    text->SetText(name);
}

void CPurchaseConfirmVisualBooster::Set(EBoosterId id) {
    // Without a config for this id, the icon of the last booster stays.
    if (const CConfigBooster* booster = CResources::GetBooster(id))
        icon->SetSprite(booster->BigIcon.Get());
}
