#pragma once
#include "menus/main/CMenuMainBase.h"
#include "platform/maths/Maths.h"
#include <array>
#include <span>

class CItemDetailMenu;
class CItemView;
class CRarityLook;
class Image;
class Text;
class TextureImage;
class Toggle;
enum class EItemId : int32_t;

// A number beside the same one of the other thing: the ground tells which is ahead.
class CItemCompareCell final : public CExtendedBehaviour {
    DESCRIBED(CItemCompareCell)

public:
    void Set(std::string_view value, int advantage);

private:
    // authored
    Color positiveColor, negativeColor;
    Ref<Image> background;
    Ref<Text> valueText;
};

// Level, the value that counts, and power of a thing: now, with the parts in the bag, and at its greatest.
class CItemCompareTable final : public CExtendedBehaviour {
    DESCRIBED(CItemCompareTable)

public:
    using Values = std::array<float, 3>;
    INNER_ENUM(EColumn, uint8_t, Level, Main, Power)

    void SetCol(EColumn column, const Values& own, const Values& others);
    void SetMainColTitle(std::string_view title);

private:
    // authored; column after column
    std::vector<Ref<CItemCompareCell>> cells;
    Ref<Text> mainColTitle;
};

// Holds a thing from the backpack against what the hunter wears in its place.
class CItemCompareMenu final : public CMenuMainBase<EMenuMain::ItemComparison> {
    DESCRIBED(CItemCompareMenu)

public:
    CMenuBase& Init(CMenuManagerBase& manager, bool isResourceMenu) override;

    bool TrySet(std::span<const EItemId> newEquipped,
                EItemId newSelected); // false: there is nothing to compare it with
    void CycleItems(bool up);
    void OnToggle(int toggleIndex); // which of two that are worn

    struct SComparedItem {
        DESCRIBED(SComparedItem)
        Ref<CItemCompareTable> Table;
        Ref<Text> Title;
        Ref<CRarityLook> rarity;
    };

protected:
    void MenuOpenStart() override;
    void MenuOpenEnd() override;
    void MenuCloseStart() override;
    void MenuCloseEnd() override;

private:
    void SetItem();
    void ShowSelectedPicture();
    CItemDetailMenu* ItemDetail() const;

    // authored
    Ref<Button> closeButton, btnNext, btnPrevious;
    Ref<Toggle> toggle1, toggle2;
    Ref<SceneObject> toggles;
    SComparedItem selected, equipped;
    Ref<TextureImage> selectedPicture; // the one of the sheet below
    Ref<CItemView> equippedView;

    std::vector<EItemId> itemsToCompareTo;
    EItemId selectedItem = {};
    int activeToggle = 0;
};
