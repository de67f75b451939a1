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
class Slider;
class Text;
struct SItemValue;
enum class EItemId : int32_t;

// All about one thing: what it can do, what it can become, and how to forge and wear it.
//
//     detail->SetItem(item);
//     menus.OpenMenu(EMenuMain::ItemDetail, nullptr, nullptr, true);
class CItemDetailMenu final : public CMenuMainBase<EMenuMain::ItemDetail> {
    DESCRIBED(CItemDetailMenu)

public:
    CMenuBase& Init(CMenuManagerBase& manager, bool isResourceMenu) override;
    EMenuResult CanCloseByEscape() override;

    void SetItem(EItemId id);
    void Cycle(bool up); // to the next thing of its kind in the backpack
    EItemId ItemId() const { return itemId; }
    CItemView& View() const { return *view; }
    void ShowName(bool state); // a long one would look out from behind a sheet with a shorter one
    RectTransform& UpgradeButtonTransform() const;

    void button_Upgrade(); // one level, at once
    void button_Equip();
    void button_Compare();
    void FinalizeUpgrade(); // the server hears of all of them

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
    bool CanUpgrade() const;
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
    Ref<CMultiImage> compareButtonImage; // it can be compared, or not
    Ref<Text> nameText, powerText, levelText, equipBtnText, Description;
    Ref<Slider> levelSlider;
    Ref<CItemProgress> partsProgress;
    Ref<CRarityLook> rarity;
    Ref<CItemView> view;
    Ref<SceneObject> extraLabels; // above numbers that only a thing has that still grows

    EItemId itemId = {};
    std::vector<EItemId> itemsToCompare; // worn in the places that it fits
    std::vector<Ref<CItemDetailRow>> currentRows;
    std::vector<Ref<SceneObject>> currentDividers;
    bool lockInput = false;
    Ref<CInventoryMenu> inventoryMenu;
    Ref<CItemCompareMenu> compareMenu;
    Ref<CTutorialMenuStep> equipTutorialStep;
};
