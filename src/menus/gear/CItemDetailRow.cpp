/*
 * Shows one value of an item as a row, with label, icon, up to three numbers and an optional perk
 * bonus. Set looks up the look of a value type in the table of KindOf, while SetSpecial takes it
 * from the config of the bonus. Rows are reused for updates, so both also hide or clear whatever
 * an earlier value may have left visible.
 */
#include "menus/gear/CItemDetailRow.h"
#include "app/widgets/CMultiImage.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticPerks.h"
#include "data/CResources.h"
#include "data/records/CConfigItemBonus.h"
#include "data/records/CConfigItemSuper.h"
#include "engine/CExtension.h"
#include "engine/scene/NeededAttribute.h"
#include "engine/texts/CTranslation.h"
#include "menus/gear/CSwitchableNumber.h"
#include "platform/core/Errors.h"
#include "platform/render/Sprite.h"
#include "platform/text/Text.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/Image.h"
#include "platform/ui/Text.h"
#include "ui/widgets/FitText.h"
#include <cmath>

DESCRIBE(CItemDetailRow, CExtendedBehaviour)
    FIELDS(current, upgrade, max, label, text, icon, textIcon, background, textCG, perk, perkIcon, damageIcon,
           attackSpeedIcon, powerIcon, maxHealthIcon, magazineSizeIcon, reloadTimeIcon, moveSpeedIcon, durationIcon,
           cooldownIcon, specialIcon, powerBgColor, defaultBgColor)
    ATTRIBUTES(NEEDED(current, upgrade, max, label, text, icon, textIcon, background, textCG, perk, perkIcon))
END

// Label, icon and number format of a value.
struct CItemDetailRow::SKind {
    RowType type;
    std::string_view label;
    // A pointer to member, so that one static table serves all rows while each row supplies its
    // own authored sprite.
    Ref<Sprite> CItemDetailRow::*icon;
    std::string_view pattern, upgradePattern;
    std::string_view postfix;
};

const CItemDetailRow::SKind& CItemDetailRow::KindOf(RowType type) {
    using R = CItemDetailRow;
    // The sections of a pattern stand for positive, negative and zero values, separated by
    // semicolons. A gain of 5 thus reads "+5" with the gain pattern, while whole shows it without
    // a sign.
    static constexpr std::string_view whole = "0", gain = "+0;-#";
    static constexpr std::string_view seconds = "0.##;-0.##;0", secondsGain = "+0.##;-0.##;";
    static constexpr SKind kinds[] = {
        {RowType::Damage, "Damage", &R::damageIcon, whole, gain, ""},
        {RowType::AttackSpeed, "AttackSpeed", &R::attackSpeedIcon, seconds, secondsGain, "s"},
        {RowType::Power, "Power", &R::powerIcon, whole, gain, ""},
        {RowType::MaxHealth, "Health", &R::maxHealthIcon, whole, gain, ""},
        {RowType::Dodge, "Dodge", &R::specialIcon, whole, gain, ""},
        {RowType::MagazineSize, "MagazineSize", &R::magazineSizeIcon, whole, gain, ""},
        {RowType::ReloadTime, "ReloadTime", &R::reloadTimeIcon, seconds, secondsGain, "s"},
        {RowType::Charge, "Charge", &R::reloadTimeIcon, seconds, secondsGain, "s"},
        {RowType::MoveSpeed, "MoveSpeed", &R::moveSpeedIcon, "0.##", "+0.##;-#.##", ""},
        {RowType::Duration, "Duration", &R::durationIcon, seconds, secondsGain, "s"},
        {RowType::RechargeSpeed, "Cooldown", &R::cooldownIcon, whole, gain, ""},
    };
    // Types without an entry, None among them, end in the exception. A new RowType therefore needs
    // a line in the table before any row can show it.
    const auto* kind = FindIn(kinds, type, &SKind::type);
    if (!kind)
        throw AssertionError("Missing case for " + EnumName(type));
    return *kind;
}

void CItemDetailRow::Set(RowType type, float newCurrent, float newUpgrade, float newMax, bool onlyUpdate,
                         bool hasPerk) {
    // An inactive row ignores the call, so it has to be activated before it is filled.
    if (!GetObject().IsActive())
        return;
    const SKind& kind = KindOf(type);
    background->SetColor(type == RowType::Power ? powerBgColor : defaultBgColor);
    // The table holds just the end of the key, which can differ from the type's name: MaxHealth
    // uses "Menu.ItemDetail.Label.Health".
    ShowName("Menu.ItemDetail.Label." + std::string(kind.label));
    icon->SetSprite((this->*kind.icon).Get());

    // The recharge speed is shown as a text instead of a number. NAN then hides all three numbers,
    // which would otherwise overlap with it.
    if (type == RowType::RechargeSpeed) {
        SetText(CConfigItemSuper::GetRechargeSpeedString(newCurrent), nullptr);
        newCurrent = newUpgrade = newMax = NAN;
    } else {
        SetText("", nullptr);
    }
    current->SetNumber(newCurrent, kind.pattern, "", kind.postfix, onlyUpdate);
    upgrade->SetNumber(newUpgrade, kind.upgradePattern, "", kind.postfix, onlyUpdate);
    max->SetNumber(newMax, kind.pattern, "", kind.postfix, onlyUpdate);

    const bool isSpeed = type == RowType::AttackSpeed;
    // Hidden first, because the row may have shown a perk before and only two types can have one.
    perk->SetVisible(false);
    if (hasPerk && (isSpeed || type == RowType::MagazineSize)) {
        perkIcon->SetImage(isSpeed ? 0 : 1);
        // The perk shortens the time between attacks, so its share is negated: 0.5 s with a share
        // of 0.2 gives -0.1 s. For the magazine it is a fixed +1.
        perk->SetNumber(isSpeed ? newCurrent * -CConfigGameValues::perks().Share(EPerkId::GoodBunch) : 1, "+0.##;-0.##",
                        "", kind.postfix, false);
    }
}

void CItemDetailRow::SetSpecial(EItemSpecialBonus bonus, float value, bool onlyUpdate) {
    const CConfigItemBonus* config = CResources::GetItemBonus(bonus);
    if (!config)
        return;
    background->SetColor(defaultBgColor);
    ShowName("Menu.ItemDetail.SpecialBonus." + ToText(CExtension::ToInt(bonus)) + ".Label");
    icon->SetSprite(config->IconS.Get());
    // A special bonus has just a current value, so the other numbers are hidden.
    for (const auto& number : {perk, upgrade, max})
        number->SetVisible(false);
    // Relative bonuses get a percent sign, absolute ones don't; both show at most one decimal.
    current->SetNumber(value, config->isAbsolute ? "0.#" : "0.#%", "", "", onlyUpdate);
    SetText("", nullptr);
}

// Shrinks long labels, because the value stands right behind them.
void CItemDetailRow::ShowName(std::string_view key) {
    label->SetText(CTranslation::Instance()->GetText(key));
    FitText(*label, 40);
}

void CItemDetailRow::SetText(std::string_view value, Sprite* sprite) {
    // An empty value hides the text group, which is how Set and SetSpecial clear it. Without a
    // sprite the icon's object is switched off too.
    CExtension::SetEnableCanvas(*textCG, !value.empty());
    text->SetText(value);
    textIcon->GetObject().SetActive(sprite);
    textIcon->SetSprite(sprite);
}

void CItemDetailRow::SetActive(bool state) { GetObject().SetActive(state); }
