/*
 * Applies the material for the authored rarity once at the start, if there is a text.
 */
#include "ui/widgets/CRarityBasedFont.h"
#include "data/records/CConfigRarity.h"
#include "platform/ui/Text.h"

DESCRIBE(CRarityBasedFont, CExtendedBehaviour)
    FIELDS(rarity)
END

void CRarityBasedFont::OnStart() {
    if (auto* text = Get<Text>())
        CConfigRarity::ModifyFontMaterial(*text, rarity);
}
