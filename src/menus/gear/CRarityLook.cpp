/*
 * Colours the graphics around an item and its rarity label from the record of the item's rarity.
 * If there is no such record, the former look stays.
 */
#include "menus/gear/CRarityLook.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticItem.h"
#include "data/CResources.h"
#include "data/ids/EItemId.h"
#include "data/records/CConfigRarity.h"
#include "engine/scene/NeededAttribute.h"
#include "engine/texts/CTranslation.h"
#include "platform/text/Format.h"
#include "platform/ui/Text.h"

DESCRIBE(CRarityLook, CExtendedBehaviour)
    FIELDS(tinted, rarityText)
    ATTRIBUTES(NEEDED(rarityText))
END

void CRarityLook::Set(EItemId item) {
    const ERarity rarity = CConfigGameValues::items().GetRarityItem(item);
    const CConfigRarity* look = CResources::GetRarity(rarity);
    if (!look)
        return;
    for (const auto& part : tinted) {
        const Color& own = part->GetColor();
        // Only red, green and blue come from the rarity. Each graphic keeps its own alpha, so a
        // faint light stays faint.
        part->SetColor({look->PrimaryColor.r, look->PrimaryColor.g, look->PrimaryColor.b, own.a});
    }
    rarityText->SetText(CConfigRarity::NameOf(rarity));
    rarityText->SetUnderlay(look->SecondaryColor);
}
