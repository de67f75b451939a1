/*
 * Draws an item's sprite inside a frame that depends on its rarity. Set looks up both records,
 * switches to the long or the short pair of images and passes the chosen icon to ShowIcon.
 * ShowIcon and ShowSprite each write sprite, colour and scale, so either can follow the other on a
 * reused image.
 */
#include "menus/gear/CItemIcon.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticItem.h"
#include "data/CResources.h"
#include "data/ids/EItemId.h"
#include "data/records/CConfigItemAttachment.h"
#include "data/records/CConfigItemSuper.h"
#include "data/records/CConfigItemWeapon.h"
#include "data/records/CConfigRarity.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/render/Sprite.h"
#include "platform/ui/Image.h"
#include "platform/ui/RectTransform.h"

DESCRIBE(CItemIcon, CExtendedBehaviour)
    FIELDS(shortFrame, shortIcon, longFrame, longIcon)
    ATTRIBUTES(NEEDED(shortFrame, shortIcon, longFrame, longIcon))
END

void ShowIcon(Image& image, const CConfigItemBase& item) {
    constexpr Color silver{0.796f, 0.827f, 0.859f, 1};
    const bool isSymbol =
        dynamic_cast<const CConfigItemAttachment*>(&item) || dynamic_cast<const CConfigItemSuper*>(&item);
    const float size = isSymbol ? 0.72f : 1;
    image.SetSprite(item.icon.Get());
    image.SetColor(isSymbol ? silver : Color::white);
    image.GetTransform().SetLocalScale({size, size, 1});
}

void ShowSprite(Image& image, Sprite* sprite) {
    image.SetSprite(sprite);
    image.SetColor(Color::white);
    image.GetTransform().SetLocalScale({1, 1, 1});
}

void CItemIcon::Set(EItemId item) {
    const auto* config = CResources::GetItemConfig<CConfigItemBase>(item);
    const CConfigRarity* rarity = CResources::GetRarity(CConfigGameValues::items().GetRarityItem(item));
    // If either record is missing, the cell stays as it was, including isLong.
    if (!config || !rarity)
        return;
    // Has to be set before Icon() is called below, because Icon() picks the image by it.
    isLong = dynamic_cast<const CConfigItemWeapon*>(config);
    shortFrame->GetObject().SetActive(!isLong);
    longFrame->GetObject().SetActive(isLong);
    (isLong ? longFrame : shortFrame)->SetSprite(rarity->ItemFrame(isLong));
    ShowIcon(Icon(), *config);
}
