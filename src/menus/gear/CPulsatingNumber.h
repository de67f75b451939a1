#pragma once
#include "engine/CExtendedBehaviour.h"
#include "platform/maths/Maths.h"
#include <string>

class CTweener;
class Text;

// A total that pulses while it counts to its new value. Its colour can tell a gain from a loss.
class CPulsatingNumber final : public CExtendedBehaviour {
    DESCRIBED(CPulsatingNumber)

public:
    void Init(bool newIsPercentage); // true: shows 0.125 as "12.5%"
    void SetValue(float newValue);
    float UpdateValue(float newValue, bool changeColor); // returns the change

private:
    Routine UpdateValueAnimation(float oldValue, float newValue, bool changeColor);
    void EndCount();
    void Show(float shown);

    // authored
    Color positiveColor, negativeColor;
    float updateDuration = 0.7f;
    std::string prefix, postfix;

    Ref<Text> text;
    Ref<CTweener> tweener;
    Color originalColor;
    bool isPercentage = false;
    float value = 0;
    RoutineHandle count;
};
