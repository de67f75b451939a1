#pragma once
#include "engine/CExtendedBehaviour.h"
#include "ui/screens/CCountdown.h"

class Text;

// Bonus event of the offers of other apps: its multiplier and remaining time.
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
