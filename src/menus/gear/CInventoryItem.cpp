/*
 * Runs a backpack cell that can be given one item after another. The wiring is done once, while
 * each Init binds the cell to a config, a type and an owned item and ends with a Refresh. Pulsing
 * and badge depend on two conditions together: the tab is open and the cell is on the screen. When
 * the item is equipped, its icon leaves the cell and flies to the slot, and the next Refresh puts
 * it back in its place.
 */
#include "menus/gear/CInventoryItem.h"
#include "account/CLocalUserInfo.h"
#include "app/widgets/CButtonDebugger.h"
#include "data/CConfigGameValues.h"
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
#include "menus/gear/GearRules.h"
#include "menus/main/CMainMenu.h"
#include "menus/main/CMainMenuManager.h"
#include "platform/core/Log.h"
#include "platform/render/Sprite.h"
#include "platform/scene/Time.h"
#include "platform/text/Text.h"
#include "platform/ui/Button.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/Image.h"
#include "platform/ui/Text.h"
#include "services/UiSounds.h"
#include "ui/screens/CCanvasVisibilityDisabler.h"
#include "ui/screens/CMenuSourceMarker.h"
#include "ui/widgets/CVandParticlesModule.h"
#include <algorithm>

DESCRIBE(CInventoryItem, CExtendedBehaviour)
    FIELDS(icon, rarityDisplay, levelDisplay, powerDisplay, progress, button, equipMarker, isLong)
    ATTRIBUTES(NEEDED(icon, rarityDisplay, levelDisplay, powerDisplay, progress, button, equipMarker))
END

namespace {
constexpr uint32_t landSound = 1607971162;

// Attachments, minions and super items share one tab. Types without a tab, such as None, throw,
// and Init then stops before it has replaced the old config.
EMarkerStaticId GroupOf(EItemType type) {
    switch (type) {
    case EItemType::Weapon:
        return EMarkerStaticId::InventoryEquipWeaponsTab;
    case EItemType::Armor:
        return EMarkerStaticId::InventoryEquipArmorTab;
    case EItemType::Attachment:
    case EItemType::Minion:
    case EItemType::SuperItem:
        return EMarkerStaticId::InventoryEquipOthersTab;
    default:
        throw AssertionError("Invalid item type");
    }
}
} // namespace

EItemId CInventoryItem::ItemId() const { return config ? config->itemId : EItemId::None; }

void CInventoryItem::InitOnce() {
    // Later calls of Init must not get past this line: a second click listener would open the menu
    // twice for one tap, and the icon's resting position has to be read before a flight has moved
    // it.
    if (std::exchange(isInited, true))
        return;
    defaultIconPosition = icon->GetTransform().LocalPosition();
    CButtonDebugger::OnClickAddListener(button.Get(), Bind<&CInventoryItem::OnClick>(this));
    disabler = Get<CCanvasVisibilityDisabler>();
    disabler->OnVisibilityChanged += Bind<&CInventoryItem::OnVisibilityChanged>(this);
}

void CInventoryItem::Init(const CConfigItemBase& newConfig, EItemType newType,
                          const CLocalInfoItems::CLocalInfoItem& item) {
    // Comes first, because the Refresh at the end needs the disabler and the icon's resting
    // position. The config must also be set by then, since the badge looks up the slots by
    // ItemId().
    InitOnce();
    equipMarker->Init(GroupOf(newType));
    config = &newConfig;
    type = newType;
    ShowIcon(*icon, *config);
    if (const CConfigRarity* rarity = CResources::GetRarity(CConfigGameValues::items().GetRarityItem(item.Id)))
        rarityDisplay->SetSprite(rarity->ItemFrame(isLong));
    Refresh(item);
}

void CInventoryItem::Refresh(const CLocalInfoItems::CLocalInfoItem& item) {
    // Undoes a flight, which leaves the icon at the slot's position and the disabler switched off.
    icon->GetTransform().SetLocalPosition(defaultIconPosition);
    disabler->SetEnabled(true);
    levelDisplay->SetText(CTranslation::Instance()->GetText("Menu.Inventory.Item.Level") + (isLong ? " " : "") +
                          ToText(item.Level + 1));
    powerDisplay->SetText(GroupDigits(item.Power()));
    progress->Show(item);
    RefreshMarker();
}

void CInventoryItem::RefreshMarker() {
    // One available slot is enough. An item that fits two free slots still counts once.
    equipMarker->SetValue(std::ranges::any_of(
        GearRules::SlotsFor(ItemId()), [](EEquipmentSlotId slot) { return Account().loadout.IsSlotAvailable(slot); }));
}

void CInventoryItem::OnRecycle() {
    // A cell without a use must not keep a badge on its tab. The next Init sets the marker up
    // again with the group of the new type.
    equipMarker->SetValue(0);
    equipMarker->Unregister();
}

void CInventoryItem::SetVisible(bool newVisible) {
    // Must be stored before the check, because OnVisibilityChanged reads it. The direct call below
    // covers the case where only the tab has changed and the cell's place on the screen has not.
    visible = newVisible;
    disabler->ForceCheck();
    OnVisibilityChanged(visible && disabler->IsVisible());
}

void CInventoryItem::OnVisibilityChanged(bool state) {
    const bool isSeen = state && visible;
    const auto* own = Account().items[ItemId()];
    progress->SetPulsing(isSeen && own && own->ReadyToUpgrade());
    equipMarker->SetInvisible(!isSeen);
}

void CInventoryItem::OnClick() {
    CMainMenuManager& menus = *CMainMenu::Instance()->MainMenuManager();
    if (auto* detail = dynamic_cast<CItemDetailMenu*>(menus.GetMenu(EMenuMain::ItemDetail))) {
        detail->SetItem(ItemId());
        menus.ReplaceMenu(EMenuMain::ItemDetail);
        CMainMenu::Instance()->PlaySound(UiSounds::press);
    }
}

void CInventoryItem::AnimateFlyingItem(RectTransform& target, std::function<void()> onComplete) {
    disabler->SetEnabled(false); // else it would show the empty cell while the page scrolls
    CExtension::SetEnableCanvas(*CachedCanvasGroup(), false);
    icon->StartRoutine(EquipAnimation(&icon->GetRectTransform(), &target, 0.5f, [done = std::move(onComplete)] {
        CMainMenu::Instance()->PlaySound(landSound);
        done();
    }));
}

// Runs on the icon, because the cell may be deactivated meanwhile.
Routine CInventoryItem::EquipAnimation(Ref<RectTransform> icon, Ref<RectTransform> target, float duration,
                                       std::function<void()> onComplete) {
    const Ref<Transform> oldParent = icon->Parent();
    const Vec3 start = icon->Position();
    const Vec3 size = icon->LocalScale();
    const Curve curve = Curve::EaseInOut();
    if (CVandParticlesModule* items = CMainMenu::Instance()->Particles(EParticlesModuleID::Items))
        icon->SetParent(&items->GetTransform());
    // Read again after the change of parent, since a local scale is relative to the parent. The
    // earlier value is for the way back.
    const Vec3 flyingSize = icon->LocalScale();
    // With a slot 180 high and an icon 120 high this is 1.5, so the icon is 1.25 times its size
    // when the curve is at one half.
    const float growth = target->GetRect().height / icon->GetRect().height;
    // The target's position is read in each frame because the page may be scrolling. With a
    // duration of 0.5 and frames of 0.125 seconds, t takes the values 0, 0.25, 0.5 and 0.75. The
    // loop also ends if the slot is destroyed.
    for (float t = 0; t < 1 && target; t += Time::Delta() / duration) {
        const float part = Clamp01(curve.Evaluate(t));
        icon->SetPosition(Lerp(start, target->Position(), part));
        icon->SetLocalScale(flyingSize * Lerp(1.0f, growth, part));
        co_await NextFrame();
    }
    if (!target)
        Log::Error("The target slot of a flying item no longer exists");
    // The steps from here on run even when the target is gone. The inventory menu counts its
    // flights down in onComplete, and without that call it would stop refreshing its cells.
    if (oldParent)
        icon->SetParent(oldParent.Get());
    icon->SetLocalScale(size);
    onComplete();
}
