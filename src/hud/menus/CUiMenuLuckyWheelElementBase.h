#pragma once
#include "engine/CExtendedBehaviourBase.h"
#include "hud/menus/SLuckyWheelReward.h"

class CTweener;
class Text;

// The content of one field of the lucky wheel.
class CUiMenuLuckyWheelElementBase : public CExtendedBehaviourBase {
    DESCRIBED(CUiMenuLuckyWheelElementBase)

public:
    virtual void Init(const SLuckyWheelReward& newReward, Transform& trans);
    virtual void OnSpinning(bool state) { isSpinning = state; }
    void DoPulse();
    void DoScale(); // shrinks, before the next rewards appear
    void Grow();    // appears as a new reward
    const SLuckyWheelReward& Reward() const { return reward; }

protected:
    Ref<Text> text;          // authored
    bool isSpinning = false; // no tooltips then

private:
    // authored
    Ref<CTweener> pulseTweener;
    Ref<CTweener> scaleTweener;

    SLuckyWheelReward reward;
};
