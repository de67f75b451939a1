/*
 * Counts a displayed total to its new value while a tween pulses. Init has to come first, because
 * it finds the text and tweener and stores the colour that is restored after each count. SetValue
 * jumps to a number; UpdateValue starts a routine that moves there over several frames.
 */
#include "menus/gear/CPulsatingNumber.h"
#include "platform/scene/Time.h"
#include "platform/text/Text.h"
#include "platform/ui/Text.h"
#include "ui/widgets/CTweener.h"
#include <cmath>

DESCRIBE(CPulsatingNumber, CExtendedBehaviour)
    FIELDS(positiveColor, negativeColor, updateDuration, prefix, postfix)
END

void CPulsatingNumber::Init(bool newIsPercentage) {
    text = Get<Text>();
    tweener = Get<CTweener>();
    isPercentage = newIsPercentage;
    originalColor = text->GetColor();
}

void CPulsatingNumber::Show(float shown) {
    text->SetText(prefix + (isPercentage ? ToText(shown * 100, "0.#") + "%" : GroupDigits(std::lround(shown))) +
                  postfix);
}

void CPulsatingNumber::EndCount() {
    StopRoutine(count);
    tweener->Stop();
    text->SetColor(originalColor);
}

void CPulsatingNumber::SetValue(float newValue) {
    EndCount();
    Show(newValue);
    value = newValue;
}

float CPulsatingNumber::UpdateValue(float newValue, bool changeColor) {
    const float old = value;
    // The stored value is left alone here, so tiny changes add up until they are large enough to
    // count.
    if (IsNear(old, newValue))
        return 0;
    // Holds the target at once, not the number on screen. If a count from 100 to 200 is
    // interrupted by 300, the next one starts at 200.
    value = newValue;
    EndCount(); // or the end of the old count would reset the colour and stop the pulse
    count = StartRoutine(UpdateValueAnimation(old, newValue, changeColor));
    return newValue - old;
}

Routine CPulsatingNumber::UpdateValueAnimation(float oldValue, float newValue, bool changeColor) {
    tweener->Tween();
    if (changeColor)
        text->SetColor(newValue > oldValue ? positiveColor : negativeColor);
    for (float t = 0; t < 1; t += Time::Delta() / updateDuration) {
        Show(oldValue + t * (newValue - oldValue));
        co_await NextFrame();
    }
    // The last step rarely lands on exactly 1, so the final value is written separately.
    Show(newValue);
    tweener->Stop();
    text->SetColor(originalColor);
}
