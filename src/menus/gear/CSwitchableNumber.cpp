/*
 * Shows one number with a prefix and postfix, and counts to a new value if asked to. SetNumber
 * stores the format and the target, then either writes the text or starts DoAnimate, which reads
 * the stored format in each frame.
 */
#include "menus/gear/CSwitchableNumber.h"
#include "engine/CExtension.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/animation/Tweens.h"
#include "platform/scene/Time.h"
#include "platform/text/Text.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/Text.h"
#include <cmath>

DESCRIBE(CSwitchableNumber, CExtendedBehaviour)
    FIELDS(text, updateDuration)
    ATTRIBUTES(NEEDED(text))
END

// Without digits, the unit is left out too.
std::string CSwitchableNumber::SFormat::Of(float number) const {
    const std::string digits = GroupDigits(ToText(number, pattern));
    return digits.empty() ? digits : prefix + digits + postfix;
}

void CSwitchableNumber::SetVisible(bool state) { CExtension::SetEnableCanvas(*CachedCanvasGroup(), state); }

void CSwitchableNumber::SetNumber(float number, std::string_view pattern, std::string_view prefix,
                                  std::string_view postfix, bool animate) {
    SetVisible(!std::isnan(number));
    // current keeps the last real number, so a later animated value counts from there.
    if (std::isnan(number))
        return;
    format = {std::string(pattern), std::string(prefix), std::string(postfix)};
    // The new format is already stored, so the running count picks it up in its next frame.
    if (animate && number == current && count.IsRunning())
        return; // already counting to it
    StopRoutine(count);
    // current takes the target before the count ends. A count interrupted on its way from 0 to 10
    // is followed by one that starts at 10.
    const float from = std::exchange(current, number);
    if (animate && number != from)
        count = StartRoutine(DoAnimate(from, number));
    else
        text->SetText(format.Of(number));
}

Routine CSwitchableNumber::DoAnimate(float from, float to) {
    // Finishes an earlier punch first, so that the new one doesn't start from a half-scaled
    // transform.
    Tweens::Complete(&GetTransform());
    Tweens::PunchScale(&GetTransform(), {0.2f, 0.2f, 0}, 0.5f);
    for (float t = 0; t < 1; t += Time::Delta() / updateDuration) {
        text->SetText(format.Of(from + t * (to - from)));
        co_await NextFrame();
    }
    text->SetText(format.Of(to));
}
