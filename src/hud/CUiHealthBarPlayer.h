#pragma once
#include "hud/CUiHealthBar.h"

// The hero's health bar, which also shows the number.
class CUiHealthBarPlayer final : public CUiHealthBar {
    DESCRIBED(CUiHealthBarPlayer)

public:
    void SetValue(float fraction) override;
    void SetValueRaw(float fraction) override;

private:
    void ShowHealth();

    Ref<Text> currentHp; // authored
    int currentHpVal = -1;
};
