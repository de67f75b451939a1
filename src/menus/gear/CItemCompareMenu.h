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

// A value of one item. Its background shows whether it is better or worse than the other item's.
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

// Level, main value and power of an item: now, with all owned parts used, and at the maximum level.
class CItemCompareTable final : public CExtendedBehaviour {
    DESCRIBED(CItemCompareTable)

public:
    using Values = std::array<float, 3>;
    INNER_ENUM(EColumn, uint8_t, Level, Main, Power)

    void SetCol(EColumn column, const Values& own, const Values& others);
    void SetMainColTitle(std::string_view title);

private:
    // authored; column by column
    std::vector<Ref<CItemCompareCell>> cells;
    Ref<Text> mainColTitle;
};

// Compares an item from the backpack with the one equipped in its slot.
class CItemCompareMenu final : public CMenuMainBase<EMenuMain::ItemComparison> {
    DESCRIBED(CItemCompareMenu)

public:
    CMenuBase& Init(CMenuManagerBase& manager, bool isResourceMenu) override;

    bool TrySet(std::span<const EItemId> newEquipped,
                EItemId newSelected); // false: no equipped item to compare it with
    void CycleItems(bool up);
    void OnToggle(int toggleIndex); // chooses between two equipped items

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
    void ShowSelectedTexture();
    CItemDetailMenu* ItemDetail() const;

    // authored
    Ref<Button> closeButton, btnNext, btnPrevious;
    Ref<Toggle> toggle1, toggle2;
    Ref<SceneObject> toggles;
    SComparedItem selected, equipped;
    Ref<TextureImage> selectedImage; // the same texture as in the detail menu
    Ref<CItemView> equippedView;

    std::vector<EItemId> itemsToCompareTo;
    EItemId selectedItem = {};
    int activeToggle = 0;
};
