/*
 * Shows how far an item is from its next level. Show passes the item's parts and the amount needed
 * to ShowParts, then adjusts the label, colour and arrow for the maximum level. ShowParts is
 * static and works only on the widgets it is given, so other bars can use it too.
 */
#include "menus/gear/CItemProgress.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticItem.h"
#include "engine/scene/NeededAttribute.h"
#include "engine/texts/CTranslation.h"
#include "platform/render/Material.h"
#include "platform/text/Format.h"
#include "platform/ui/Image.h"
#include "platform/ui/RectTransform.h"
#include "platform/ui/Slider.h"
#include "platform/ui/Text.h"
#include "ui/widgets/CTweener.h"

DESCRIBE(CItemProgress, CExtendedBehaviour)
    FIELDS(amountDisplay, progressBar, fill, upgradeArrow, maxedOut, tooFew, enough, scrollMaterial)
    ATTRIBUTES(NEEDED(amountDisplay, progressBar, fill, upgradeArrow, maxedOut))
END

bool CItemProgress::ShowParts(int parts, int needed, Text& label, Slider& bar, Image& fill, Material* fullMaterial) {
    // This also guards the division below: 0 of 0 counts as full and never divides, while 3 of 12
    // fills the bar to 0.25.
    const bool isFull = parts >= needed;
    label.SetText(needed > 0 ? Format("{0}/{1}", parts, needed) : "");
    bar.SetValue(isFull ? 1 : static_cast<float>(parts) / static_cast<float>(needed));
    fill.SetMaterial(isFull ? fullMaterial : nullptr);
    return isFull;
}

void CItemProgress::Show(const CLocalInfoItems::CLocalInfoItem& item) {
    const bool isMaxLevel = item.IsMaxedOut();
    const int wanted = CConfigGameValues::items().GetLevelUpThreshold(item.Level).amount;
    const bool suffices = ShowParts(item.Parts, wanted, *amountDisplay, *progressBar, *fill, scrollMaterial.Get());
    // Replaces the amount that ShowParts has just written, so it must come after that call.
    if (isMaxLevel)
        amountDisplay->SetText(CTranslation::Instance()->GetText("Menu.ItemDetail.MaxedOut"));
    fill->SetColor(suffices ? enough : tooFew);
    maxedOut->SetActive(isMaxLevel);
    const bool canUpgrade = suffices && !isMaxLevel;
    upgradeArrow->GetObject().SetActive(canUpgrade);
    RectTransform& label = *RectTransform::Of(&amountDisplay->GetTransform());
    label.SetOffsetMin({canUpgrade ? 44.0f : 0, 0}); // beside the arrow
    label.SetOffsetMax({canUpgrade ? -8.0f : 0, 0});
    // The arrow's visibility follows from parts and level, but the pulse asks ReadyToUpgrade.
    SetPulsing(!isMaxLevel && item.ReadyToUpgrade());
}

void CItemProgress::SetPulsing(bool state) { upgradeArrow->SetTweening(state); }
