#pragma once
#include "hud/menus/CUiMenuLuckyWheelElementBase.h"

class Image;
class Sprite;

// Silver or gold on the lucky wheel.
class CUiMenuLuckyWheelElementCurrency final : public CUiMenuLuckyWheelElementBase {
    DESCRIBED(CUiMenuLuckyWheelElementCurrency)

public:
    void Init(const SLuckyWheelReward& pReward, Transform& pTrans) override;

private:
    // authored
    Ref<Image> icon;
    Ref<Sprite> hardCurrency, softCurrency;
    Color hardColor, softColor;
};
