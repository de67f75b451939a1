/*
 * Fills a row with a band of placements and the currencies its reward gives. Set copies the band
 * and then calls Refresh, which works from that copy and so can be called again alone when the
 * placement or the amounts change. ShowAmounts also records the transform of each shown icon by
 * currency, and the rewards menu passes these on with a claim.
 */
#include "menus/arena/CArenaRewardItem.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticRewards.h"
#include "engine/scene/NeededAttribute.h"
#include "menus/arena/CArenaMenu.h"
#include "menus/main/CMainMenu.h"
#include "menus/rewards/RewardLook.h"
#include "platform/text/Format.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/Image.h"
#include "platform/ui/RectTransform.h"
#include "platform/ui/Text.h"

DESCRIBE(CArenaRewardItem::CArenaRewardVisual)
    FIELDS(currencyIcon, currencyAmount)
END

DESCRIBE(CArenaRewardItem, CExtendedBehaviour)
    FIELDS(placeNumber, visuals, otherColor, currentRewardColor, otherTextColor, currentTextColor)
    ATTRIBUTES(NEEDED(placeNumber))
END

DESCRIBE(CArenaRewardsPooledScrollRect, CScrollRectPool<CArenaRewardItem, ArenaRules::SBand>)
END

void CArenaRewardItem::Set(int, const ArenaRules::SBand& band) {
    data = band;
    placeNumber->SetText(band.Text());
    Refresh();
}

void CArenaRewardItem::Refresh() {
    ShowAmounts();
    const bool isMine = data.Holds(CMainMenu::Instance()->GetMenu<CArenaMenu>()->CurrentPlacement);
    // Without an Image on this object, the number keeps its colour too.
    if (Image* ground = Get<Image>()) {
        ground->SetColor(isMine ? currentRewardColor : otherColor);
        placeNumber->SetColor(isMine ? currentTextColor : otherTextColor);
    }
}

// Called at each refresh, since amounts grow with the player's chapter.
void CArenaRewardItem::ShowAmounts() {
    // A reward of another type gives null here, which leaves the amounts empty and hides all
    // plates.
    const auto* pack =
        dynamic_cast<const CConfigStaticRewards::CRewardConstant*>(&CConfigGameValues::rewards()[data.reward]);
    const std::vector<RewardLook::SAmount> amounts =
        pack ? RewardLook::CurrenciesOf(*pack) : std::vector<RewardLook::SAmount>{};
    // Cleared first, since an entry left from the last refresh could point to an icon that is now
    // hidden.
    starts = {};
    for (size_t i = 0; i < visuals.size(); i++) {
        // The plate is the parent of the amount text. With three visuals and two amounts, plates 0
        // and 1 show and plate 2 is hidden.
        SceneObject& plate = visuals[i].currencyAmount->GetTransform().Parent()->GetObject();
        plate.SetActive(i < amounts.size());
        if (i >= amounts.size())
            continue;
        RewardLook::ShowCurrency(*visuals[i].currencyIcon, amounts[i].currency);
        visuals[i].currencyAmount->SetText(GroupDigits(amounts[i].amount));
        starts.currencies[amounts[i].currency] = &visuals[i].currencyIcon->GetTransform();
    }
}
