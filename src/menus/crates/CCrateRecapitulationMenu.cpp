/*
 * Builds the summary of a crate as rows of cells and reveals them one by one. Set must run before
 * the menu opens, because opening scales and animates the cells that Set made. The row and its
 * used width are shared by AddCell and ShowSafe, which start a new row when a cell doesn't fit.
 * Closing destroys the rows, but first takes back the golden safe, which is moved into them and
 * not copied.
 */
#include "menus/crates/CCrateRecapitulationMenu.h"
#include "account/CLocalUserInfo.h"
#include "engine/CExtension.h"
#include "engine/scene/NeededAttribute.h"
#include "menus/crates/CCrateRecapitulationItem.h"
#include "menus/crates/CCrateRewardForAd.h"
#include "menus/rewards/RewardLook.h"
#include "platform/maths/Random.h"
#include "platform/render/Sprite.h"
#include "platform/text/Text.h"
#include "platform/ui/Button.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/Image.h"
#include "platform/ui/RectTransform.h"
#include "platform/ui/Text.h"
#include "platform/ui/Tweens.h"
#include "services/CCloudServices.h"
#include "services/CRemoteConfigValue.h"
#include "services/ERemoteConfigKeys.h"
#include "ui/menus/CMenuManagerBase.h"
#include "ui/widgets/CTweener.h"

DESCRIBE(CCrateRecapitulationMenu, CMenuBase)
    FIELDS(recapitulationItem, longRecapitulationItem, recapItemsRow, itemContainer, crateIcon, goldenSafeCG,
           safeOnlyWithBattlePassCG, goldenSafeGold, rewardForAd)
    ATTRIBUTES(NEEDED(recapItemsRow, itemContainer, crateIcon, goldenSafeCG, safeOnlyWithBattlePassCG, goldenSafeGold,
                      rewardForAd))
END

constexpr int rowWidth = 4, weaponWidth = 2, safeWidth = 2;
constexpr float betweenCells = 0.05f; // seconds

CMenuBase& CCrateRecapitulationMenu::Init(CMenuManagerBase& manager, bool isResourceMenu) {
    CMenuBase::Init(manager, isResourceMenu);
    mainButton = Get<Button>();
    mainButton->clicked.Add(Bind<&CCrateRecapitulationMenu::Finish>(this));
    rewardForAd->Init();
    SetCanCloseByEscape(false);
    return *this;
}

void CCrateRecapitulationMenu::Finish() {
    // Further taps while the menu is no longer active are ignored.
    if (!IsFinished())
        Manager()->CloseMenu(GetMenuId());
}

bool CCrateRecapitulationMenu::BonusClaimed() const { return rewardForAd->Claimed(); }

bool CCrateRecapitulationMenu::ConfirmBonus() {
    // Read before Unset, which clears the claim.
    const bool isClaimed = BonusClaimed();
    rewardForAd->Unset();
    return isClaimed;
}

// --- Display ---------------------------------------------------------------------------------------------------------

void CCrateRecapitulationMenu::Set(const CRewardAnimationQueue::CChestRewardAnimation& crate,
                                   const std::vector<CTransportRewardItem>& items) {
    crateIcon->SetSprite(RewardLook::CrateIcon(crate.Visual));
    cells.clear();
    // AddCell needs a row to put its cells in, so the first is made even before it is known
    // whether there are any.
    NewRow();
    for (const RewardLook::SAmount& one : RewardLook::CurrenciesOf(crate.reward))
        AddCell(recapitulationItem, 1).Set(one);
    for (const CTransportRewardItem& item : items) {
        const bool isWeapon = CCrateRecapitulationItem::IsWeapon(item);
        // Compensated parts count too: 20 added and 5 compensated show as "25x".
        const STransportItemReward& reward = item.transportItemReward;
        AddCell(isWeapon ? longRecapitulationItem : recapitulationItem, isWeapon ? weaponWidth : 1)
            .Set(item, GroupDigits(reward.addedParts + reward.compensatedParts) + "x");
    }
    ShowSafe(crate.reward.goldenSafeCurrency);
    const float chance = CCloudServices::Value(ERemoteConfigKeys::ChanceToRewardOpenCrate).FloatValue;
    // With a chance of 0.3 the bonus is offered about three times in ten. Otherwise the empty
    // value hides the offer and clears the previous one.
    rewardForAd->Set(Random::Value() < chance ? crate.reward.bonusItem : std::nullopt);
}

Transform& CCrateRecapitulationMenu::NewRow() {
    SceneObject* created = Instantiate(recapItemsRow.Get(), itemContainer.Get());
    // Switched on explicitly, so the sample may be inactive in the scene.
    created->SetActive(true);
    row = &created->GetTransform();
    usedWidth = 0;
    return *row;
}

CCrateRecapitulationItem& CCrateRecapitulationMenu::AddCell(const Ref<SceneObject>& sample, int width) {
    // After three narrow cells a weapon would need 3 + 2 = 5 of 4 columns, so it starts a new row
    // and the fourth column stays empty. Earlier rows are not filled up later, which keeps the
    // order of the items.
    if (usedWidth + width > rowWidth)
        NewRow();
    SceneObject* created = Instantiate(sample.Get(), row.Get());
    created->SetActive(true);
    usedWidth += width;
    return *cells.emplace_back(created->Get<CCrateRecapitulationItem>());
}

// The golden safe takes the free half of the last row, or a new row.
void CCrateRecapitulationMenu::ShowSafe(int gold) {
    goldenSafeCG->GetObject().SetActive(gold > 0);
    CExtension::SetEnableCanvas(*goldenSafeCG, gold > 0);
    if (gold <= 0)
        return;
    CExtension::SetEnableCanvas(*safeOnlyWithBattlePassCG, !Account().battlePass.PremiumEnabled());
    goldenSafeGold->SetText("+" + ToText(gold));
    // With 2 columns used the safe still fits, with 3 it doesn't.
    if (usedWidth + safeWidth > rowWidth)
        NewRow();
    goldenSafeCG->GetTransform().SetParent(row.Get(), Keep::Local);
}

// Shrinks the rows to the space between the crate and what lies below them.
void CCrateRecapitulationMenu::Fit() {
    itemContainer->SetLocalScale({1, 1, 1});
    // The cells were only just added, so the height is not reliable before the layout is rebuilt.
    Layout::RebuildNow(*itemContainer);
    const float needed = itemContainer->GetRect().height;
    const float room = RectTransform::Of(itemContainer->Parent())->GetRect().height;
    // A height of 800 in a room of 600 gives 0.75, while 400 stays at 1, as rows are never
    // enlarged. The lower limit of 1 prevents a division by zero when there is no content.
    const float scale = std::min(1.0f, room / std::max(needed, 1.0f));
    itemContainer->SetLocalScale({scale, scale, 1});
}

// Cells appear one after another, then the golden safe. The last cell, the rarest, pulses at the end.
Routine CCrateRecapitulationMenu::PopCells() {
    std::vector<Ref<CanvasGroup>> hidden;
    for (const Ref<CCrateRecapitulationItem>& cell : cells)
        hidden.emplace_back(cell->Get<CanvasGroup>());
    if (goldenSafeCG->GetObject().IsActive())
        hidden.push_back(goldenSafeCG);
    // Transparent cells stay active and keep their places, so nothing shifts while they appear.
    for (const Ref<CanvasGroup>& group : hidden)
        group->SetAlpha(0);
    for (const Ref<CanvasGroup>& group : hidden) {
        // The menu may close during the pauses, which destroys the cells and deactivates the safe.
        // The routine then ends.
        if (!group || !group->GetObject().IsActive())
            co_return;
        group->SetAlpha(1);
        group->Get<CTweener>()->Tween();
        co_await RealSeconds(betweenCells);
    }
    constexpr float settled = 0.25f;
    co_await RealSeconds(settled);
    // Checked again after the wait, because closing empties the list.
    if (!cells.empty() && cells.back())
        Tweens::PunchScale(&cells.back()->GetTransform(), {0.25f, 0.25f, 0}, 0.5f).RealTime();
}

void CCrateRecapitulationMenu::MenuOpenStart() {
    Fit();
    StartRoutine(PopCells());
    CMenuBase::MenuOpenStart();
}

void CCrateRecapitulationMenu::MenuCloseEnd() {
    // Must come before the loop, which would otherwise destroy the safe together with its row.
    goldenSafeCG->GetTransform().SetParent(&GetTransform(), Keep::Local);
    goldenSafeCG->GetObject().SetActive(false);
    // Counts down, so the remaining indices stay valid even if a child disappears at once.
    for (int i = itemContainer->ChildCount(); i-- > 0;)
        Destroy(&itemContainer->Child(i)->GetObject());
    cells.clear();
    CMenuBase::MenuCloseEnd();
}
