#include "data/records/CConfigRarity.h"
#include "data/CResources.h"
#include "platform/render/Material.h"
#include "platform/render/Sprite.h"
#include "platform/ui/Text.h"

DESCRIBE(CConfigRarity, Record)
    FIELDS(Id, PrimaryColor, SecondaryColor, ChampionSelectBg, ChampionSelectFg, inventoryItem, inventoryItemLong,
           material2D, ChanceBarFill)
END

void CConfigRarity::ModifyFontMaterial(Text& text, ERarity id) {
    if (const CConfigRarity* rarity = CResources::GetRarity(id))
        rarity->ModifyFontMaterial(text);
}

void CConfigRarity::ModifyFontMaterial(Text& text) const { text.SetUnderlay(SecondaryColor); }
