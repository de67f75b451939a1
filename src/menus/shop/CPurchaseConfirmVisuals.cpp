#include "menus/shop/CPurchaseConfirmVisuals.h"
#include "app/widgets/CMultiImage.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticItem.h"
#include "data/CResources.h"
#include "data/ids/EItemId.h"
#include "data/records/CConfigBooster.h"
#include "data/records/CConfigItemWeapon.h"
#include "data/records/CConfigRarity.h"
#include "menus/gear/CItemPicture.h"
#include "platform/interface/Image.h"
#include "platform/interface/Text.h"
#include "platform/render/Sprite.h"

DESCRIBE(CPurchaseConfirmVisualItem, CPurchaseConfirmVisualBase)
    FIELDS(rarity, icon)
END
DESCRIBE(CPurchaseConfirmVisualShopItem, CPurchaseConfirmVisualBase)
    FIELDS(background, icon)
END
DESCRIBE(CPurchaseConfirmVisualChamp, CPurchaseConfirmVisualBase)
    FIELDS(icon)
END
DESCRIBE(CPurchaseConfirmVisualPerk, CPurchaseConfirmVisualBase)
    FIELDS(icon)
END
DESCRIBE(CPurchaseConfirmVisualBooster, CPurchaseConfirmVisualBase)
    FIELDS(icon)
END

void CPurchaseConfirmVisualItem::Set(int pAmount, EItemId pId) {
    if (const CConfigItemBase* item = CResources::GetItemConfig<CConfigItemBase>(pId)) {
        const CConfigRarity* frame = CResources::GetRarity(CConfigGameValues::items().GetRarityItem(pId));
        bool isLong = dynamic_cast<const CConfigItemWeapon*>(item);
        if (frame)
            rarity->SetSprite((isLong ? frame->inventoryItemLong : frame->inventoryItem).Get());
        ShowIcon(*icon, *item);
    }
    CPurchaseConfirmVisualBase::Set(pAmount);
}

void CPurchaseConfirmVisualShopItem::Set(int pAmount, int pBackgroundType, Sprite* pIcon) {
    background->SetImage(pBackgroundType);
    icon->SetSprite(pIcon);
    CPurchaseConfirmVisualBase::Set(pAmount);
}

void CPurchaseConfirmVisualChamp::Set(int pAmount, Sprite* pIcon) {
    icon->SetSprite(pIcon);
    CPurchaseConfirmVisualBase::Set(pAmount);
}

void CPurchaseConfirmVisualPerk::Set(std::string_view pName, Sprite* pIcon) {
    icon->SetSprite(pIcon);
    text->SetText(pName);
}

void CPurchaseConfirmVisualBooster::Set(EBoosterId pId) {
    if (const CConfigBooster* booster = CResources::GetBooster(pId))
        icon->SetSprite(booster->BigIcon.Get());
}
