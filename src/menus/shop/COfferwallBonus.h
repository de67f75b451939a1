#pragma once
#include "engine/CExtendedBehaviour.h"
#include "ui/screens/CCountdown.h"

class Text;

// On some days the offers of other apps pay more: by how much, and for how long still.
class COfferwallBonus final : public CExtendedBehaviour {
    DESCRIBED(COfferwallBonus)

public:
    void SetBonusVisual();
    void StopCountdown() { countdown.Stop(); }

private:
    // authored
    Ref<Text> bonusMultiplier;
    Ref<Text> bonusCountdown;

    CCountdown countdown;
};
