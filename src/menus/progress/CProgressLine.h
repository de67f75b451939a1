#pragma once
#include "engine/CExtendedBehaviour.h"
#include "platform/maths/Maths.h"
#include <functional>

class Image;
class RectTransform;
class Text;

// A candle that grows with what was reached: a groove for each segment, and the player's face in its flame.
//
// A map gives stretches another length: from each start on a level takes `multiplier` of what it takes without one.
class CProgressLine final : public CExtendedBehaviour {
    DESCRIBED(CProgressLine)

public:
    struct SStretch {
        float start;
        float multiplier;
    };
    using InterpolationMap = std::vector<SStretch>; // the first one starts at 0

    // Ends a fill that is under way. The listener hears of each new value.
    void Init(int levels, int newLevelsInSegment, InterpolationMap map, std::function<void()> newOnValueChanged);
    void SetValue(int level);
    void AnimateValue(int target, std::function<void()> onFinish, std::function<void()> onStep);
    bool IsClimbing() const { return animateRoutine.IsRunning(); }
    int Value() const;
    float ExactValue() const { return MapFromValue(position); }
    float NormalizedValue() const { return maximum > 0 ? position / maximum : 0; }
    float Height() const;
    Vec3 GetStep(int level) const; // in the world; what lies beyond the last groove stands at it

    float MapToValue(float level) const;
    float MapFromValue(float value) const; // -1: below the line

protected:
    void OnCreate() override;

private:
    void Show(float newPosition);
    Routine Animate(int target, std::function<void()> onFinish, std::function<void()> onStep);

    // authored
    Ref<Image> playerAvatarImage;
    Ref<SceneObject> grooveTemplate;
    Ref<RectTransform> grooveHolder, fill, handle;
    float segmentSize = 120;
    float increaseDuration = 0.5f; // of a segment
    Curve increaseCurve = Curve::EaseInOut();
    Ref<Text> levelNumber;
    Color reachedGroove, notReachedGroove;

    std::vector<Ref<Image>> grooves; // kept for longer lines
    int levelsInSegment = 1;
    int segments = 0;
    InterpolationMap interpolationMap;
    float position = 0; // with the map's lengths
    float maximum = 0;
    std::function<void()> onValueChanged;
    RoutineHandle animateRoutine;
};
