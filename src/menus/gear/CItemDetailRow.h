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

// One value of an item or a champion: current, gain at the next level, and maximum.
class CItemDetailRow final : public CExtendedBehaviour {
    DESCRIBED(CItemDetailRow)

public:
    INNER_ENUM(RowType, int32_t, None = 0, Damage = 1, AttackSpeed = 2, Power = 3, MaxHealth = 4, Dodge = 5,
               MagazineSize = 6, ReloadTime = 7, MoveSpeed = 8, Duration = 9, RechargeSpeed = 10, Charge = 11)

    // NAN hides a number. onlyUpdate: the numbers count up or down to their new values.
    void Set(RowType type, float newCurrent, float newUpgrade, float newMax, bool onlyUpdate, bool hasPerk = false);
    void SetSpecial(EItemSpecialBonus bonus, float value, bool onlyUpdate);
    void ShowName(std::string_view key);
    void SetText(std::string_view value, Sprite* sprite); // shown instead of numbers; both may be empty
    void SetActive(bool state);

private:
    struct SKind;
    static const SKind& KindOf(RowType type);

    // authored
    Ref<CSwitchableNumber> current, upgrade, max;
    Ref<Text> label, text;
    Ref<Image> icon, textIcon, background; // textIcon: beside the text, not used yet
    Ref<CanvasGroup> textCG;
    Ref<CSwitchableNumber> perk; // bonus of a perk
    Ref<CMultiImage> perkIcon;   // attack speed, magazine size
    Ref<Sprite> damageIcon, attackSpeedIcon, powerIcon, maxHealthIcon, magazineSizeIcon, reloadTimeIcon, moveSpeedIcon,
        durationIcon, cooldownIcon, specialIcon;
    Color powerBgColor, defaultBgColor;
};
