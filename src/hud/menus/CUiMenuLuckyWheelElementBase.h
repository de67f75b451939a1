#pragma once
#include "engine/CExtendedBehaviourBase.h"
#include "hud/menus/SLuckyWheelReward.h"

class CTweener;
class Text;

// What lies on one sixth of the lucky wheel.
class CUiMenuLuckyWheelElementBase : public CExtendedBehaviourBase {
    DESCRIBED(CUiMenuLuckyWheelElementBase)

public:
    virtual void Init(const SLuckyWheelReward& newReward, Transform& trans);
    virtual void OnSpinning(bool state) { isSpinning = state; }
    void DoPulse();
    void DoScale(); // away, to make place for the next prizes
    void Grow();    // as one of those
    const SLuckyWheelReward& Reward() const { return reward; }

protected:
    Ref<Text> text;          // authored
    bool isSpinning = false; // nobody reads a turning wheel

private:
    // authored
    Ref<CTweener> pulseTweener;
    Ref<CTweener> scaleTweener;

    SLuckyWheelReward reward;
};
