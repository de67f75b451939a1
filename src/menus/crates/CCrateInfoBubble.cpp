/*
 * Fills and places the bubble that tells what a crate may contain. Init stores the text of each
 * currency row, and Show needs those texts, so Init must come first. Show finds the crate's reward
 * config, computes the ranges for the chapter once, and writes them into labels, rows and the
 * chance bar before it places the bubble.
 */
#include "menus/crates/CCrateInfoBubble.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticRewards.h"
#include "data/CrateRanges.h"
#include "engine/scene/NeededAttribute.h"
#include "engine/texts/CTranslation.h"
#include "platform/core/Log.h"
#include "platform/scene/Transform.h"
#include "platform/text/Format.h"
#include "platform/ui/Text.h"
#include "ui/widgets/CDropChanceBar.h"

DESCRIBE(CCrateInfoBubble, CHintBubbleBase)
    FIELDS(dropChanceBar, drawsLabel, totalDraws, itemsPerDraw, gold, silver, holyWater, offset)
    ATTRIBUTES(NEEDED(dropChanceBar, drawsLabel, totalDraws, itemsPerDraw, gold, silver, holyWater))
END

void CCrateInfoBubble::Init() {
    CHintBubbleBase::Init();
    goldValue = gold->InChildren<Text>(true);
    silverValue = silver->InChildren<Text>(true);
    holyWaterValue = holyWater->InChildren<Text>(true);
    dropChanceBar->Init();
}

void CCrateInfoBubble::Show(Vec3 position, EChapterId chapter, ERewardId reward) {
    const auto* row = CConfigGameValues::rewards().allRewards.Find(reward);
    const auto* crate = row ? dynamic_cast<const CConfigStaticRewardsBase::CRewardChapterBased*>(row->get()) : nullptr;
    // An unknown reward and a reward of another kind both end here, before any text changes and
    // before the bubble is placed.
    if (!crate)
        return Log::Error(Format("The reward {0} is no crate", reward), this);
    const SCrateRanges ranges(*crate, chapter);
    drawsLabel->SetText(CTranslation::Instance()->GetText(
        crate->itemType == EItemType::Weapon ? "Menu.Inventory.Weapons" : "Menu.Chest.Info.Draws"));
    totalDraws->SetText(Format("{0}x", ranges.draws));
    const auto [least, most] = ranges.parts;
    // A fixed count of 3 reads "3x", a range from 2 to 4 reads "2-4x".
    itemsPerDraw->SetText(least == most ? Format("{0}x", least) : Format("{0}-{1}x", least, most));
    SetVariableField(ranges.gold.min, ranges.gold.max, *gold, *goldValue);
    SetVariableField(ranges.silver.min, ranges.silver.max, *silver, *silverValue);
    SetVariableField(ranges.holyWater.min, ranges.holyWater.max, *holyWater, *holyWaterValue);
    dropChanceBar->Set(static_cast<int>(chapter), crate->itemType);
    ShowAt(position, offset); // last, because the height depends on the contents
}

void CCrateInfoBubble::SetVariableField(int min, int max, Transform& row, Text& text) {
    if (min > max)
        std::swap(min, max);
    // Tested after the swap, so 0 and 50 show "0-50" in either order, while 0 and 0 hide the row
    // and leave its old text.
    row.GetObject().SetActive(max > 0);
    if (max > 0)
        text.SetText(min == max ? GroupDigits(min) : GroupDigits(min) + "-" + GroupDigits(max));
}
