/*
 * Draws a vertical line with grooves that fills up to a level. Two units are in use: levels, and
 * lengths on the line, which differ where the interpolation map compresses a stretch; MapToValue
 * and MapFromValue convert between them. The position is kept as a length. Init must come before
 * the other calls, since it sets the map and creates the grooves that Show colours. SetValue jumps
 * to a level, AnimateValue moves there over several frames, and both draw through Show.
 */
#include "menus/progress/CProgressLine.h"
#include "engine/scene/NeededAttribute.h"
#include "menus/main/PlayerAvatar.h"
#include "platform/scene/SceneObject.h"
#include "platform/scene/Time.h"
#include "platform/text/Text.h"
#include "platform/ui/Image.h"
#include "platform/ui/RectTransform.h"
#include "platform/ui/Text.h"

DESCRIBE(CProgressLine, CExtendedBehaviour)
    FIELDS(playerAvatarImage, grooveTemplate, grooveHolder, fill, handle, segmentSize, increaseDuration, increaseCurve,
           levelNumber, reachedGroove, notReachedGroove)
    ATTRIBUTES(NEEDED(grooveTemplate, fill, handle, levelNumber))
END

void CProgressLine::OnCreate() { StartRoutine(ShowPlayerAvatar(playerAvatarImage)); }

// Can be called again for another scale: grooves are reused, missing ones are created and surplus
// ones hidden. It doesn't call onValueChanged.
void CProgressLine::Init(int levels, int newLevelsInSegment, InterpolationMap map,
                         std::function<void()> newOnValueChanged) {
    StopRoutine(animateRoutine);
    interpolationMap = std::move(map);
    levelsInSegment = newLevelsInSegment;
    onValueChanged = std::move(newOnValueChanged);
    segments = levels / levelsInSegment;
    maximum = MapToValue(static_cast<float>(levels));
    // With 100 levels, 5 per segment and no compression, the height is that of 20 segments; a
    // maximum of 50 halves it.
    CachedRectTransform()->SetLength(Axis::Y,
                                     segmentSize * static_cast<float>(segments) * maximum / static_cast<float>(levels));
    for (int i = 0; i <= segments; i++) {
        if (i == static_cast<int>(grooves.size()))
            grooves.push_back(Instantiate(grooveTemplate, grooveHolder.Get())->Get<Image>());
        Image& groove = *grooves[static_cast<size_t>(i)];
        groove.GetObject().SetActive(true);
        groove.GetRectTransform().SetAnchoredPosition({0, segmentSize * MapToValue(static_cast<float>(i))});
    }
    for (size_t i = static_cast<size_t>(segments) + 1; i < grooves.size(); i++)
        grooves[i]->GetObject().SetActive(false);
    Show(0);
}

float CProgressLine::Height() const { return CachedRectTransform()->GetRect().height; }

// --- Conversion between levels and lengths ---------------------------------------------------------------------------

float CProgressLine::MapToValue(float level) const {
    // Adds up whole stretches and then the part of the one that contains the level. With entries
    // (0, 1), (5, 0.25) and (25, 1), level 15 gives 5 + 10 * 0.25 = 7.5. The last entry has no
    // end.
    float value = 0;
    for (size_t i = 0; i < interpolationMap.size(); i++) {
        const auto& [start, multiplier] = interpolationMap[i];
        const bool isLast = i + 1 == interpolationMap.size();
        if (isLast || level <= interpolationMap[i + 1].start)
            return value + (level - start) * multiplier;
        value += (interpolationMap[i + 1].start - start) * multiplier;
    }
    return level;
}

// The inverse, which searches from the end for the stretch that contains the value. With the same
// entries, 7.5 is below 10 but not below 5, so the level is 5 + 2.5 / 0.25 = 15. Multipliers must
// not be 0. A value before the first stretch gives -1.
float CProgressLine::MapFromValue(float value) const {
    if (interpolationMap.empty())
        return value;
    for (size_t i = interpolationMap.size(); i-- > 0;) {
        const auto& [start, multiplier] = interpolationMap[i];
        if (const float from = MapToValue(start); value >= from)
            return start + (value - from) / multiplier;
    }
    return -1;
}

// The world position of a level's mark, measured from the lower edge of the rectangle and kept
// between the first and the last groove.
Vec3 CProgressLine::GetStep(int level) const {
    const float step = MapToValue(static_cast<float>(level)) / static_cast<float>(levelsInSegment);
    const float last = MapToValue(static_cast<float>(segments));
    return GetTransform().ToWorld(
        Vec3{0, CachedRectTransform()->GetRect().y + segmentSize * std::clamp(step, 0.0f, last), 0});
}

// --- Value -----------------------------------------------------------------------------------------------------------

int CProgressLine::Value() const { return RoundHalfEven(ExactValue()); }

void CProgressLine::Show(float newPosition) {
    position = std::clamp(newPosition, 0.0f, maximum);
    const float height = Height() * NormalizedValue();
    fill->SetLength(Axis::Y, height);
    handle->SetAnchoredPosition({0, height});
    // The tolerance covers rounding in the conversion, which could leave a level just reached
    // slightly below its whole number.
    const float level = ExactValue() + 0.001f;
    for (int i = 0; i <= segments; i++)
        grooves[static_cast<size_t>(i)]->SetColor(static_cast<float>(i * levelsInSegment) <= level ? reachedGroove
                                                                                                   : notReachedGroove);
    levelNumber->SetText(ToText(Value()));
}

void CProgressLine::SetValue(int level) {
    Show(MapToValue(static_cast<float>(level)));
    if (onValueChanged)
        onValueChanged();
}

void CProgressLine::AnimateValue(int target, std::function<void()> onFinish, std::function<void()> onStep) {
    StopRoutine(animateRoutine);
    animateRoutine = StartRoutine(Animate(target, std::move(onFinish), std::move(onStep)));
}

// increaseDuration is the time for one segment: 10 levels with 5 per segment take twice as long.
// If the target isn't above the current level, the loop is skipped and the line jumps there.
Routine CProgressLine::Animate(int target, std::function<void()> onFinish, std::function<void()> onStep) {
    const float start = ExactValue(), distance = static_cast<float>(target) - start;
    const float duration = increaseDuration * distance / static_cast<float>(levelsInSegment);
    for (float time = 0; time < duration; time += Time::Delta()) {
        // onStep is called in each frame of the loop, onValueChanged just when the whole level has
        // changed.
        const int before = Truncate(ExactValue());
        Show(MapToValue(start + increaseCurve.Evaluate(time / duration) * distance));
        if (onStep)
            onStep();
        if (onValueChanged && before != Truncate(ExactValue()))
            onValueChanged();
        co_await NextFrame();
    }
    // The loop ends without drawing the final position, so the exact target is set here.
    SetValue(target);
    if (onFinish)
        onFinish();
}
