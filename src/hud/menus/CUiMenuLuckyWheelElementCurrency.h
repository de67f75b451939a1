#pragma once
#include "hud/menus/CUiMenuLuckyWheelElementBase.h"

class Image;

// Silver or gold on the lucky wheel.
class CUiMenuLuckyWheelElementCurrency final : public CUiMenuLuckyWheelElementBase {
    DESCRIBED(CUiMenuLuckyWheelElementCurrency)

public:
    void Init(const SLuckyWheelReward& reward, Transform& trans) override;

private:
    // authored
    Ref<Image> icon;
    Color hardColor, softColor;
};
