#pragma once
#include "hud/menus/CUiMenuLuckyWheelElementBase.h"

class CUiIngameAbilityIcon;
class RectTransform;

// An ability on the lucky wheel. Its info icon explains it unless the wheel spins.
class CUiMenuLuckyWheelElementAbility final : public CUiMenuLuckyWheelElementBase {
    DESCRIBED(CUiMenuLuckyWheelElementAbility)

public:
    void Init(const SLuckyWheelReward& reward, Transform& trans) override;
    void OnInfoButtonClick();

private:
    // authored
    Ref<CUiIngameAbilityIcon> icon;
    Ref<RectTransform> info; // info icon
};
