/*
 * Compares a selected item with an equipped one in two tables, each coloured by its difference
 * from the other. TrySet has to come first, because it stores the items that SetItem then reads;
 * the toggles and the next and previous buttons lead to SetItem as well. The picture of the
 * selected item is borrowed from the item detail menu. That menu's rotator is switched off while
 * this one is open, and it is switched on again when closing starts.
 */
#include "menus/gear/CItemCompareMenu.h"
#include "account/CLocalUserInfo.h"
#include "app/widgets/CButtonDebugger.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticItem.h"
#include "data/CResources.h"
#include "data/ids/EItemId.h"
#include "data/records/CConfigItemBase.h"
#include "engine/scene/NeededAttribute.h"
#include "menus/gear/CInventoryMenu.h"
#include "menus/gear/CItemDetailMenu.h"
#include "menus/gear/CItemView.h"
#include "menus/gear/CRarityLook.h"
#include "menus/gear/CVandBackpackSubmenu.h"
#include "menus/gear/ItemValues.h"
#include "menus/main/CMainMenu.h"
#include "menus/main/CMainMenuManager.h"
#include "platform/core/Log.h"
#include "platform/render/RenderTexture.h"
#include "platform/text/Text.h"
#include "platform/ui/Button.h"
#include "platform/ui/Image.h"
#include "platform/ui/PointerTracker.h"
#include "platform/ui/Text.h"
#include "platform/ui/TextureImage.h"
#include "platform/ui/Toggle.h"
#include "ui/widgets/CModelRotator.h"

DESCRIBE(CItemCompareCell, CExtendedBehaviour)
    FIELDS(positiveColor, negativeColor, background, valueText)
    ATTRIBUTES(NEEDED(background, valueText))
END
DESCRIBE(CItemCompareTable, CExtendedBehaviour)
    FIELDS(cells, mainColTitle)
    ATTRIBUTES(NEEDED(mainColTitle))
END
DESCRIBE(CItemCompareMenu::SComparedItem)
    FIELDS(Table, Title, rarity)
END
DESCRIBE(CItemCompareMenu, CMenuBase)
    FIELDS(closeButton, btnNext, btnPrevious, toggle1, toggle2, toggles, selected, equipped, selectedImage,
           equippedView)
    ATTRIBUTES(NEEDED(closeButton, btnNext, btnPrevious, toggle1, toggle2, toggles, selectedImage, equippedView))
END

// --- Tables ----------------------------------------------------------------------------------------------------------

void CItemCompareCell::Set(std::string_view value, int advantage) {
    valueText->SetText(value);
    background->SetColor(advantage > 0 ? positiveColor : advantage < 0 ? negativeColor : Color::clear);
}

// The cells are stored column by column: with three values in each, entry 1 of column 2 is cell 7.
// A value that is not a number is shown as a dash. The difference is truncated, so 12.9 against
// 12.2 gives 0 and no colour.
void CItemCompareTable::SetCol(EColumn column, const Values& own, const Values& others) {
    for (size_t i = 0; i < own.size(); i++)
        cells[static_cast<size_t>(column) * own.size() + i]->Set(std::isnan(own[i]) ? "-" : GroupDigits(ToText(own[i])),
                                                                 Truncate(own[i] - others[i]));
}

void CItemCompareTable::SetMainColTitle(std::string_view title) { mainColTitle->SetText(title); }

// --- Menu ------------------------------------------------------------------------------------------------------------

CItemDetailMenu* CItemCompareMenu::ItemDetail() const {
    // Null if there is no such menu, so the callers test it.
    return dynamic_cast<CItemDetailMenu*>(Manager()->GetMenu(EMenuMain::ItemDetail));
}

CMenuBase& CItemCompareMenu::Init(CMenuManagerBase& manager, bool isResourceMenu) {
    CMenuBase::Init(manager, isResourceMenu);
    equippedView->Init();
    CButtonDebugger::OnClickAddListener(closeButton.Get(), Bind(this, [this] {
                                            PointerTracker::AcceptNextTap(); // it may close the item's details too
                                            QueuCloseThisMenu();
                                        }));
    CButtonDebugger::OnClickAddListener(btnNext.Get(), Bind(this, [this] { CycleItems(true); }));
    CButtonDebugger::OnClickAddListener(btnPrevious.Get(), Bind(this, [this] { CycleItems(false); }));
    // Touching the active toggle leaves it on.
    toggle1->changed.Add(Bind(this, [this](bool isOn) { isOn ? OnToggle(0) : toggle1->SetOn(activeToggle == 0); }));
    toggle2->changed.Add(Bind(this, [this](bool isOn) { isOn ? OnToggle(1) : toggle2->SetOn(activeToggle == 1); }));
    return *this;
}

bool CItemCompareMenu::TrySet(std::span<const EItemId> newEquipped, EItemId newSelected) {
    selectedItem = newSelected;
    itemsToCompareTo.assign(newEquipped.begin(), newEquipped.end());
    // Empty slots come in as None. A pair of None and one item leaves a single item and therefore
    // no toggles.
    std::erase(itemsToCompareTo, EItemId::None);
    if (itemsToCompareTo.empty()) {
        Log::Error("No items to compare to", this);
        return false;
    }
    // With several items the player's choice of toggle survives a change of the selected item.
    // With one it must go back to 0, or SetItem would read past the end of the list.
    const bool hasChoice = itemsToCompareTo.size() > 1;
    toggles->SetActive(hasChoice);
    if (!hasChoice)
        activeToggle = 0;
    toggle1->SetOn(activeToggle == 0);
    toggle2->SetOn(activeToggle == 1);
    SetItem();
    return true;
}

void CItemCompareMenu::OnToggle(int toggleIndex) {
    // The second toggle is ignored when there is only one item, since index 1 is not below the
    // size 1.
    if (toggleIndex == activeToggle || toggleIndex >= static_cast<int>(itemsToCompareTo.size()))
        return;
    // Set before the toggles are switched. If switching raises their event again, the index
    // already matches and the call returns at once.
    activeToggle = toggleIndex;
    toggle1->SetOn(activeToggle == 0);
    toggle2->SetOn(activeToggle == 1);
    SetItem();
}

namespace {
// One of the two items: at its current level, the level that its parts allow, and its maximum.
struct SSide {
    // If the config or the owned item is missing, the levels stay 0. SetItem has to test both
    // pointers before it uses a side.
    explicit SSide(EItemId id) : config(CResources::GetItemConfig<CConfigItemBase>(id)), own(Account().items[id]) {
        if (config && own)
            levels = {own->Level, own->GetMaxUpgradeLevel(), CConfigGameValues::items().GetMaxLevelItem(id)};
    }
    template <class F> CItemCompareTable::Values Map(F of) const {
        return {of(levels[0]), of(levels[1]), of(levels[2])};
    }
    CItemCompareTable::Values Levels() const {
        // Stored levels start at 0: 4, 6 and 19 are shown as 5, 7 and 20.
        return Map([](int level) { return static_cast<float>(level + 1); });
    }
    CItemCompareTable::Values Power() const {
        return Map([this](int level) { return static_cast<float>(config->GetPower(level)); });
    }

    const CConfigItemBase* config;
    const CLocalInfoItems::CLocalInfoItem* own;
    std::array<int, 3> levels{};
};

// Called once for each item with the sides swapped, so a lead in one table is a deficit in the
// other. A power of 120 against 100 gives 20 here and -20 there.
void Show(const CItemCompareMenu::SComparedItem& shown, const SSide& side, const SSide& other) {
    using enum CItemCompareTable::EColumn;
    const SMainValue main = MainValueOf(*side.config, side.levels);
    shown.Title->SetText(side.config->DisplayName());
    shown.rarity->Set(side.config->itemId);
    shown.Table->SetMainColTitle(main.heading);
    shown.Table->SetCol(Level, side.Levels(), other.Levels());
    shown.Table->SetCol(Main, main.values, MainValueOf(*other.config, other.levels).values);
    shown.Table->SetCol(Power, side.Power(), other.Power());
}
} // namespace

void CItemCompareMenu::SetItem() {
    // The index is valid because TrySet refuses an empty list and both it and OnToggle keep the
    // active toggle within the list.
    const SSide ours(selectedItem), theirs(itemsToCompareTo[static_cast<size_t>(activeToggle)]);
    // If one of the items isn't owned or has no config, the tables keep what they showed before.
    if (!ours.own || !theirs.own || !ours.config || !theirs.config)
        return;
    Show(selected, ours, theirs);
    Show(equipped, theirs, ours);
    equippedView->Show(*theirs.config);
}

void CItemCompareMenu::CycleItems(bool up) {
    auto* gear = CMainMenu::Instance()->GetMenu<CInventoryMenu>();
    const EItemId next = gear->Backpack().GetNextOfSameType(selectedItem, itemsToCompareTo, up, true);
    // Passes a copy, because TrySet assigns to this same list and a vector must not be assigned
    // from a range of its own elements.
    TrySet(std::vector(itemsToCompareTo), next);
    if (CItemDetailMenu* detail = ItemDetail())
        detail->SetItem(next); // the menu below shows the same item
}

// --- Models ----------------------------------------------------------------------------------------------------------

void CItemCompareMenu::ShowSelectedTexture() {
    // Fetched again for each new texture of the detail menu's view, so a change of item there also
    // reaches the picture here.
    if (CItemDetailMenu* detail = ItemDetail())
        selectedImage->SetTexture(detail->View().Texture());
}

void CItemCompareMenu::MenuOpenStart() {
    equippedView->SetActive(true);
    if (CItemDetailMenu* detail = ItemDetail()) {
        // Dragging on the picture turns the model in the detail menu's view. That view's own
        // rotator is disabled below, so that two don't turn the same model.
        selectedImage->Get<CModelRotator>()->SetObjectToRotate(&detail->View().Holder());
        // Removed before it is added, so that opening twice without closing leaves one
        // subscription.
        detail->View().OnNewTexture.Remove(Bind<&CItemCompareMenu::ShowSelectedTexture>(this));
        detail->View().OnNewTexture.Add(Bind<&CItemCompareMenu::ShowSelectedTexture>(this));
        detail->View().Get<CModelRotator>()->SetEnabled(false);
        // The view may already have its texture, and then no event would announce it.
        ShowSelectedTexture();
    }
    CMenuBase::MenuOpenStart();
}

void CItemCompareMenu::MenuOpenEnd() {
    CMenuBase::MenuOpenEnd();
    if (CItemDetailMenu* detail = ItemDetail())
        detail->ShowName(false);
}

void CItemCompareMenu::MenuCloseStart() {
    CMenuBase::MenuCloseStart();
    // Takes back what both opening steps did to the detail menu. A step added there needs its
    // counterpart here, or the detail menu would stay changed after this one has closed.
    if (CItemDetailMenu* detail = ItemDetail()) {
        detail->ShowName(true);
        detail->View().OnNewTexture.Remove(Bind<&CItemCompareMenu::ShowSelectedTexture>(this));
        auto* rotator = detail->View().Get<CModelRotator>();
        rotator->SetEnabled(true);
        rotator->Reset(CModelRotator::EControlAxis::None);
    }
}

void CItemCompareMenu::MenuCloseEnd() {
    CMenuBase::MenuCloseEnd();
    equippedView->SetActive(false); // only now: the model fades out with the menu
}
