#pragma once
#include "engine/CExtendedBehaviour.h"
#include "platform/maths/Maths.h"

class CItemIcon;
class Text;
enum class EItemId : int32_t;

// Price of an item's next level, and the gold that comes with it.
class CItemDetailUpgradeRequirements final : public CExtendedBehaviour {
    DESCRIBED(CItemDetailUpgradeRequirements)

public:
    void Set(int level, EItemId item);
    void AddBonus(); // gold for the shown level

private:
    // authored
    Ref<Text> partsNumber, upgradePriceText, upgradeBonusText;
    Ref<SceneObject> upgradeBonus;
    Ref<Transform> upgradeBonusCoin;
    Ref<CItemIcon> itemIcon;
    Ref<Text> upgradeFrom, upgradeTo; // on the upgrade button
    Ref<SceneObject> maxedOut;        // shown instead at the maximum level
    Color enabledTextColor, disabledTextColor;

    int currentLevel = 0;
};
