/*
 * Styles texts by rarity and finds a rarity's name and item frame. The static methods start from
 * an id: one looks up the record in CResources, the other only makes a text key.
 */
#include "data/records/CConfigRarity.h"
#include "data/CResources.h"
#include "engine/texts/CTranslation.h"
#include "platform/render/Material.h"
#include "platform/render/Sprite.h"
#include "platform/text/Format.h"
#include "platform/ui/Text.h"

DESCRIBE(CConfigRarity, Record)
    FIELDS(Id, PrimaryColor, SecondaryColor, ChampionSelectBg, ChampionSelectFg, inventoryItem, inventoryItemLong,
           material2D, ChanceBarFill)
END

void CConfigRarity::ModifyFontMaterial(Text& text, ERarity id) {
    // An id without a record leaves the text as it is.
    if (const CConfigRarity* rarity = CResources::GetRarity(id))
        rarity->ModifyFontMaterial(text);
}

void CConfigRarity::ModifyFontMaterial(Text& text) const { text.SetUnderlay(SecondaryColor); }

const std::string& CConfigRarity::NameOf(ERarity id) {
    return CTranslation::Instance()->GetText(Format("Rarity.{0}", static_cast<int>(id)));
}

// Neither frame is marked as needed, so callers must expect an empty one.
Sprite* CConfigRarity::ItemFrame(bool isLong) const { return (isLong ? inventoryItemLong : inventoryItem).Get(); }
