#pragma once
#include "data/ids/EItemSpecialBonus.h"
#include "engine/CExtendedBehaviour.h"
#include "platform/maths/Maths.h"
#include <string_view>

class CMultiImage;
class CSwitchableNumber;
class Image;
class Sprite;
class Text;

// One value of a thing or a hunter: what it is now, what the next level adds, and what it can become.
class CItemDetailRow final : public CExtendedBehaviour {
    DESCRIBED(CItemDetailRow)

public:
    INNER_ENUM(RowType, int32_t, None = 0, Damage = 1, AttackSpeed = 2, Power = 3, MaxHealth = 4, Dodge = 5,
               MagazineSize = 6, ReloadTime = 7, MoveSpeed = 8, Duration = 9, RechargeSpeed = 10, Charge = 11)

    // "Not a number" leaves a place empty. onlyUpdate: the numbers count to the new ones.
    void Set(RowType type, float newCurrent, float newUpgrade, float newMax, bool onlyUpdate, bool hasPerk = false);
    void SetSpecial(EItemSpecialBonus bonus, float value, bool onlyUpdate);
    void ShowName(std::string_view key);
    void SetText(std::string_view value, Sprite* sprite); // in place of numbers. Each may be missing
    void SetActive(bool state);

private:
    struct SKind;
    static const SKind& KindOf(RowType type);

    // authored
    Ref<CSwitchableNumber> current, upgrade, max;
    Ref<Text> label, text;
    Ref<Image> icon, textIcon, background; // beside words no icon is shown yet
    Ref<CanvasGroup> textCG;
    Ref<CSwitchableNumber> perk; // what a perk adds
    Ref<CMultiImage> perkIcon;   // for attack speed, for magazines
    Ref<Sprite> damageIcon, attackSpeedIcon, powerIcon, maxHealthIcon, magazineSizeIcon, reloadTimeIcon, moveSpeedIcon,
        durationIcon, cooldownIcon, specialIcon;
    Color powerBgColor, defaultBgColor;
};
