#pragma once
#include "engine/bundles/SBundleLink.h"
#include "platform/content/Record.h"
#include "platform/maths/Maths.h"

class BuildContext;
class Sprite;
enum class EItemId : int32_t;

// An item's look and stats. Its rarity, chapter and bonuses are in CConfigStaticItem.
class CConfigItemBase : public Record {
    DESCRIBED(CConfigItemBase)

public:
    const std::string& DisplayName() const;

    // A single number, by which menus compare items. Levels start at 0.
    virtual int GetPower(int level) const;
    int PowerDifference(int level1, int level2) const;
    int GetPowerRarityBonus() const;

    // Missing icons and models are found by the item's name.
    void OnBuild(BuildContext& context);

    Ref<Sprite> icon;
    EItemId itemId = {};
    int orderGroup = 0; // order in the inventory, among items of the same rarity
    SBundleLink menuGraphics;
    float menuModelScale = 1;
    float crateModelScale = 1;
    Vec3 detailCameraOffset;

protected:
    // Limited to the highest level of the item.
    float ClampedLevel(int level) const;
    // The value for the item's rarity; the first one is for common items.
    int PowerOfRarity(std::initializer_list<int> powers) const;
};
