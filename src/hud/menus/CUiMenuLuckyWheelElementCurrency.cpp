/*
 * Shows an amount of silver or gold with its icon and colour. Gold takes precedence: 5 gold with
 * 100 silver displays only the 5.
 */
#include "hud/menus/CUiMenuLuckyWheelElementCurrency.h"
#include "app/CBaseGame.h"
#include "app/text/CSpriteBlackboard.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/render/Sprite.h"
#include "platform/text/Text.h"
#include "platform/ui/Image.h"
#include "platform/ui/Text.h"

// text belongs to the base, which doesn't require it; this element can't do without it.
DESCRIBE(CUiMenuLuckyWheelElementCurrency, CUiMenuLuckyWheelElementBase)
    FIELDS(icon, hardColor, softColor)
    ATTRIBUTES(NEEDED(icon, text))
END

void CUiMenuLuckyWheelElementCurrency::Init(const SLuckyWheelReward& reward, Transform& trans) {
    CUiMenuLuckyWheelElementBase::Init(reward, trans);
    // A missing amount counts as zero, so a reward with neither currency appears as 0 silver.
    // Dereferencing hardCurrency below is allowed only because this test has passed.
    bool isGold = reward.hardCurrency.value_or(0) > 0;
    text->SetText(GroupDigits(isGold ? *reward.hardCurrency : reward.softCurrency.value_or(0)));
    const CSpriteBlackboard& signs = CBaseGame::Instance()->SpriteBlackboard();
    icon->SetSprite((isGold ? signs.HardCurrencyIcon : signs.SoftCurrencyIcon).Get());
    icon->SetColor(isGold ? hardColor : softColor);
}
