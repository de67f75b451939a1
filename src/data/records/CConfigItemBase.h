#pragma once
#include "engine/bundles/SBundleLink.h"
#include "platform/content/Record.h"
#include "platform/maths/Maths.h"

class BuildContext;
class Sprite;
enum class EItemId : int32_t;

// An item as it is seen and used. What all items of a rarity share stands in the item table.
class CConfigItemBase : public Record {
    DESCRIBED(CConfigItemBase)

public:
    const std::string& DisplayName() const;

    // The one number by which menus compare items. Levels count from 0.
    virtual int GetPower(int level) const;
    int PowerDifference(int level1, int level2) const;
    int GetPowerRarityBonus() const;

    // What a row leaves out is named after the item: its picture and its model.
    void OnBuild(BuildContext& context);

    Ref<Sprite> icon;
    EItemId itemId = {};
    int orderGroup = 0; // in the backpack, within its rarity
    SBundleLink menuGraphics;
    float menuModelScale = 1;
    float crateModelScale = 1;
    Vec3 detailCameraOffset;

protected:
    // Within what the item can reach.
    float HeldLevel(int level) const;
    // Of the item's rarity, from common on.
    int PowerOfRarity(std::initializer_list<int> powers) const;
};
