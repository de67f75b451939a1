#include "hud/menus/CUiMenuLuckyWheelElementCurrency.h"
#include "app/CBaseGame.h"
#include "app/text/CSpriteBlackboard.h"
#include "platform/interface/Image.h"
#include "platform/interface/Text.h"
#include "platform/render/Sprite.h"
#include "platform/text/Text.h"

DESCRIBE(CUiMenuLuckyWheelElementCurrency, CUiMenuLuckyWheelElementBase)
    FIELDS(icon, hardColor, softColor)
END

void CUiMenuLuckyWheelElementCurrency::Init(const SLuckyWheelReward& pReward, Transform& pTrans) {
    CUiMenuLuckyWheelElementBase::Init(pReward, pTrans);
    bool isGold = pReward.hardCurrency.value_or(0) > 0;
    text->SetText(ToText(isGold ? *pReward.hardCurrency : pReward.softCurrency.value_or(0)));
    const CSpriteBlackboard& signs = CBaseGame::Instance()->SpriteBlackboard();
    icon->SetSprite((isGold ? signs.HardCurrencyIcon : signs.SoftCurrencyIcon).Get());
    icon->SetColor(isGold ? hardColor : softColor);
}
