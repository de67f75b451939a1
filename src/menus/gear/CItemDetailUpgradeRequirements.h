#pragma once
#include "engine/CExtendedBehaviour.h"
#include "platform/maths/Maths.h"

class CItemIcon;
class Text;
enum class EItemId : int32_t;

// What a thing's next level takes, and the gold that comes with it.
class CItemDetailUpgradeRequirements final : public CExtendedBehaviour {
    DESCRIBED(CItemDetailUpgradeRequirements)

public:
    void Set(int level, EItemId item);
    void AddBonus(); // of the level that it shows

private:
    // authored
    Ref<RectTransform> values; // moves aside for a weapon's longer picture
    Ref<Text> partsNumber, upgradePriceText, upgradeBonusText;
    Ref<SceneObject> upgradeBonus;
    Ref<Transform> upgradeBonusCoin;
    Ref<CItemIcon> picture;
    Ref<Text> upgradeFrom, upgradeTo; // on the upgrade button
    Ref<SceneObject> greatest;        // in place of both once nothing more can come
    Color enabledTextColor, disabledTextColor;

    int currentLevel = 0;
};
