#pragma once
#include "menus/main/CMenuMainBase.h"

class CConfigItemBase;
class CInventoryMenu;
class CItemCompareMenu;
class CItemDetailRow;
class CItemDetailUpgradeButton;
class CItemDetailUpgradeRequirements;
class CItemProgress;
class CItemView;
class CMultiImage;
class CRarityLook;
class CTutorialMenuStep;
class CUiMenuEscapeAbility;
class ClipPlayer;
class Slider;
class Text;
struct SItemValue;
enum class EItemId : int32_t;

// Shows the values of an item, and lets the player upgrade, equip and compare it.
//
//     detail->SetItem(item);
//     menus.ReplaceMenu(EMenuMain::ItemDetail);
class CItemDetailMenu final : public CMenuMainBase<EMenuMain::ItemDetail> {
    DESCRIBED(CItemDetailMenu)

public:
    CMenuBase& Init(CMenuManagerBase& manager, bool isResourceMenu) override;
    EMenuResult CanCloseByEscape() override;

    void SetItem(EItemId id);
    void Cycle(bool up); // to the next item of its type in the backpack
    EItemId ItemId() const { return itemId; }
    CItemView& View() const { return *view; }
    void ShowName(bool state); // hidden behind the comparison, where a long name would stick out
    RectTransform& UpgradeButtonTransform() const;

    void button_Upgrade(); // one level; counts immediately
    void button_Equip();
    void button_Compare();
    void FinalizeUpgrade(); // sends all upgrades to the server

protected:
    void MenuOpenStart() override;
    void MenuOpenEnd() override;
    void MenuCloseStart() override;
    void MenuCloseEnd() override;

private:
    void UpdateItem() { Show(true); }
    void Redraw();
    void Show(bool onlyUpdate);
    void ShowHead(const CConfigItemBase& config, int level, bool onlyUpdate);
    void ShowRows(const std::vector<SItemValue>& values, bool onlyUpdate);
    void ShowAbility(const CConfigItemBase& config);
    bool CanUpgrade() const; // false: a tooltip tells why
    void HideBurst();
    void Close();
    CItemCompareMenu* CompareMenu();

    // authored
    Ref<Transform> rowContainer;
    Ref<CItemDetailRow> rowTemplate;
    Ref<SceneObject> dividerTemplate;
    Ref<CUiMenuEscapeAbility> minionAbility;
    Ref<Text> abilityName;
    Ref<CItemDetailUpgradeRequirements> upgradeRequirements;
    Ref<CItemDetailUpgradeButton> upgradeButton;
    Ref<Button> equipBtn, closeBtn, compareButton, nextButton, previousButton;
    Ref<CMultiImage> compareButtonImage; // enabled, disabled
    Ref<Text> nameText, powerText, levelText, equipBtnText, Description;
    Ref<Slider> levelSlider;
    Ref<CItemProgress> partsProgress;
    Ref<CRarityLook> rarity;
    Ref<CItemView> view;
    Ref<ClipPlayer> burst;        // after an upgrade
    Ref<SceneObject> extraLabels; // column titles of the next and the maximum level

    EItemId itemId = {};
    std::vector<EItemId> itemsToCompare; // equipped in the slots that this item fits
    std::vector<Ref<CItemDetailRow>> currentRows;
    std::vector<Ref<SceneObject>> currentDividers;
    bool lockInput = false;
    Ref<CInventoryMenu> inventoryMenu;
    Ref<CItemCompareMenu> compareMenu;
    Ref<CTutorialMenuStep> equipTutorialStep;
};
