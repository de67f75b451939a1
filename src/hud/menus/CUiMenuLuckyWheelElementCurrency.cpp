#include "hud/menus/CUiMenuLuckyWheelElementCurrency.h"
#include "platform/interface/Image.h"
#include "platform/interface/Text.h"
#include "platform/render/Sprite.h"
#include "platform/text/Text.h"

DESCRIBE(CUiMenuLuckyWheelElementCurrency, CUiMenuLuckyWheelElementBase)
    FIELDS(icon, hardCurrency, softCurrency, hardColor, softColor)
END

void CUiMenuLuckyWheelElementCurrency::Init(const SLuckyWheelReward& pReward, Transform& pTrans) {
    CUiMenuLuckyWheelElementBase::Init(pReward, pTrans);
    bool isGold = pReward.hardCurrency.value_or(0) > 0;
    text->SetText(ToText(isGold ? *pReward.hardCurrency : pReward.softCurrency.value_or(0)));
    icon->SetSprite((isGold ? hardCurrency : softCurrency).Get());
    icon->SetColor(isGold ? hardColor : softColor);
}
