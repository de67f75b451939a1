/*
 * Ties one field of the wheel to its configured prize and shows that prize for a given multiplier.
 * Init must come first: it stores the part that Prize and SetMultiplier read.
 */
#include "menus/wheel/CUILuckyWheelPart.h"
#include "account/CLocalUserInfo.h"
#include "app/widgets/CMultiImage.h"
#include "data/CAccountRules.h"
#include "engine/CExtension.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/text/Text.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/Text.h"

DESCRIBE(CUILuckyWheelPart, CExtendedBehaviour)
    FIELDS(title, icon)
    ATTRIBUTES(NEEDED(title, icon))
END

using PartType = CConfigStaticLuckyWheelBase::ELuckyWheelPartType;

void CUILuckyWheelPart::Init(const CConfigStaticLuckyWheelBase::CLuckyWheelPart& newPart) {
    part = &newPart;
    const PartType type = part->rewardType;
    Require(type == PartType::SoftCurrency || type == PartType::HolyWater || type == PartType::LuckyWheelStars,
            "Unknown lucky wheel part type");
    // The indices follow the order of the authored images; holy water gets 0 as the one type left
    // after the check.
    icon->SetImage(type == PartType::SoftCurrency ? 2 : type == PartType::LuckyWheelStars ? 1 : 0);
    SetMultiplier(1);
}

int CUILuckyWheelPart::Prize(int multiplier) const {
    return CAccountRules::GetWheelPrize(*part, multiplier, Account().MaxReachedChapter());
}

void CUILuckyWheelPart::SetMultiplier(int multiplier) {
    const int prize = Prize(multiplier);
    // For example, 25 holy water reads 25x, while soft currency has its digits grouped and no
    // suffix.
    title->SetText(part->rewardType == PartType::SoftCurrency ? GroupDigits(prize) : ToText(prize) + "x");
}

void CUILuckyWheelPart::SetVisible(bool state) { CExtension::SetEnableCanvas(*Get<CanvasGroup>(), state); }
