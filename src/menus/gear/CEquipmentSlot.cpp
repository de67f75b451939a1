/*
 * Shows one equipment slot from the account's loadout and decides what a tap on it does. Refresh
 * settles the lock first, then the item, then the selection mode, because the empty frame depends
 * on the lock flag that was just written. A slot that opens is only marked as pending, and its
 * padlock goes when ResolveUnlock plays the animation. Init has to run before a tap can choose the
 * slot, since it stores the parent that receives the choice.
 */
#include "menus/gear/CEquipmentSlot.h"
#include "account/CLocalUserInfo.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "app/widgets/CButtonDebugger.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticEquipment.h"
#include "data/CConfigStaticItem.h"
#include "data/CResources.h"
#include "data/ids/EItemId.h"
#include "data/records/CConfigItemBase.h"
#include "data/records/CConfigRarity.h"
#include "engine/CExtension.h"
#include "engine/scene/NeededAttribute.h"
#include "engine/texts/CTranslation.h"
#include "menus/gear/CItemDetailMenu.h"
#include "menus/gear/CItemIcon.h"
#include "menus/gear/CItemProgress.h"
#include "menus/gear/CVandEquipmentSubmenu.h"
#include "menus/main/CMainMenu.h"
#include "menus/main/CMainMenuManager.h"
#include "platform/animation/Sequence.h"
#include "platform/render/Sprite.h"
#include "platform/text/Format.h"
#include "platform/ui/Button.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/Image.h"
#include "platform/ui/Text.h"
#include "platform/ui/Tweens.h"
#include "services/UiSounds.h"
#include "ui/widgets/CTweener.h"

DESCRIBE(CEquipmentSlot, CExtendedBehaviour)
    FIELDS(slotId, icon, rarityDisplay, levelDisplay, powerDisplay, progress, infoCanvasGroup, backgroundEmpty,
           lockCanvasGroup, lockIcon, lockText, selectionFrame, unselectable, lockedTooltipLangKey)
    ATTRIBUTES(NEEDED(icon, rarityDisplay, levelDisplay, powerDisplay, progress, infoCanvasGroup, backgroundEmpty,
                      lockCanvasGroup, lockIcon, lockText, selectionFrame, unselectable))
END

void CEquipmentSlot::Init(CVandEquipmentSubmenu& parent) {
    parentMenu = &parent;
    for (Button* button : AllInChildren<Button>(true)) // the slot's own, and that of the item in front of it
        CButtonDebugger::OnClickAddListener(button, Bind<&CEquipmentSlot::OnSlotClick>(this));
    OnLanguageChanged();
}

// Slots other than Minion1, Minion2 and SuperItem end up with None and keep the lock text that was
// authored for them.
void CEquipmentSlot::OnLanguageChanged() {
    const CConfigStaticEquipment& table = CConfigGameValues::equipment();
    const EChapterId opener = slotId == EEquipmentSlotId::Minion1     ? table.FirstCompanionUnlockChapter
                              : slotId == EEquipmentSlotId::Minion2   ? table.SecondCompanionUnlockChapter
                              : slotId == EEquipmentSlotId::SuperItem ? table.SuperItemUnlockChapter
                                                                      : EChapterId::None;
    if (opener != EChapterId::None)
        lockText->SetText(Format("{0} {1}", CTranslation::Instance()->GetText("Menu.Inventory.Locked.Chapter"),
                                 CExtension::ToInt(opener)));
}

RectTransform& CEquipmentSlot::IconRect() const { return icon->GetRectTransform(); }

void CEquipmentSlot::Refresh() {
    SetLocked();
    SetItem(Account().loadout[slotId]);
    SetSelectionMode(selectionMode);
}

// An unlocked slot keeps its padlock until its unlock animation was shown.
void CEquipmentSlot::SetLocked() {
    // The exchange stores the new state and returns the old one. A slot going from locked to open
    // becomes pending; on the next refresh wasLocked is false, but the pending flag carries itself
    // on until ResolveUnlock clears it. Locking again drops it. As locked starts as false, a slot
    // that is open at the first refresh gets no animation.
    const bool wasLocked = std::exchange(locked, !Account().loadout.IsSlotOpen(slotId));
    unlockPending = !locked && (wasLocked || unlockPending);
    // A refresh in the middle of the animation must not touch the canvas, or it would cut the fade
    // short. The end of the animation sets the final state.
    if (!unlockPending && !unlocking.IsRunning())
        CExtension::SetEnableCanvas(*lockCanvasGroup, locked);
}

void CEquipmentSlot::SetItem(EItemId id) {
    // An item that the account doesn't hold gives no config either, so the slot is drawn as empty.
    const auto* own = Account().items[id];
    const auto* config = own ? CResources::GetItemConfig<CConfigItemBase>(id) : nullptr;
    CExtension::SetEnableCanvas(*infoCanvasGroup, config);
    backgroundEmpty->SetActive(!config && !locked);
    // The old icon and texts stay in place, hidden with their canvas group. The pulse has to be
    // stopped separately.
    if (!config)
        return progress->SetPulsing(false);
    ShowIcon(*icon, *config);
    if (const CConfigRarity* rarity = CResources::GetRarity(CConfigGameValues::items().GetRarityItem(id))) {
        const bool isLong = slotId == EEquipmentSlotId::Gun;
        rarityDisplay->SetSprite(rarity->ItemFrame(isLong));
    }
    // Stored levels start at 0, so an item stored with level 4 is shown with 5.
    levelDisplay->SetText(
        Format("{0} {1}", CTranslation::Instance()->GetText("Menu.Inventory.Item.Level"), own->Level + 1));
    powerDisplay->SetText(GroupDigits(own->Power()));
    progress->Show(*own);
}

void CEquipmentSlot::SetSelectionMode(ESelectionMode mode) {
    // Kept so that Refresh can apply the same mode again.
    selectionMode = mode;
    const bool isSelectable = mode == ESelectionMode::Selectable;
    selectionFrame->GetObject().SetActive(isSelectable);
    CVandEquipmentSubmenu::FadeShade(*unselectable, mode == ESelectionMode::NonSelectable);
    selectionFrame->SetTweening(isSelectable);
}

void CEquipmentSlot::ResolveUnlock() {
    // Clearing the flag first makes a second call do nothing. From here on the running animation,
    // and no longer the flag, keeps SetLocked away from the padlock.
    if (!std::exchange(unlockPending, false))
        return;
    // The shake and the fade run one after the other. The last step reads the lock flag at that
    // moment, so a slot locked again meanwhile gets its padlock back.
    unlocking = Sequence()
                    .Append(Tweens::PunchRotate(lockIcon.Get(), {0, 0, 15}, 1, 6, 1))
                    .Append(Tweens::Fade(lockCanvasGroup.Get(), 0, 1))
                    .OnDone(Bind(this, [this] { CExtension::SetEnableCanvas(*lockCanvasGroup, locked); }));
}

void CEquipmentSlot::OnSlotClick() {
    CMainMenu& menu = *CMainMenu::Instance();
    menu.PlaySound(UiSounds::press);
    // The lock is tested before the selection mode, so a locked slot can't be chosen even while it
    // is marked as selectable.
    if (locked) {
        if (!lockedTooltipLangKey.empty())
            Explain(lockedTooltipLangKey);
        return;
    }
    if (selectionMode == ESelectionMode::Selectable)
        return parentMenu->Select(slotId);
    const EItemId equipped = Account().loadout[slotId];
    if (selectionMode == ESelectionMode::NonSelectable || equipped == EItemId::None)
        return;
    if (auto* detail = dynamic_cast<CItemDetailMenu*>(menu.MainMenuManager()->GetMenu(EMenuMain::ItemDetail))) {
        detail->SetItem(equipped);
        menu.MainMenuManager()->ReplaceMenu(EMenuMain::ItemDetail);
    }
}
