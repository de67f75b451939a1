#pragma once
#include "engine/CExtendedBehaviour.h"
#include "platform/maths/Maths.h"
#include <functional>

class Image;
class RectTransform;
class Text;

// A vertical progress bar, drawn as a candle, with a mark for each segment and the player's avatar at its top.
//
// An interpolation map changes the length of ranges: from each start on, the length of a level is multiplied.
class CProgressLine final : public CExtendedBehaviour {
    DESCRIBED(CProgressLine)

public:
    struct SRange {
        float start;
        float multiplier;
    };
    using InterpolationMap = std::vector<SRange>; // the first start is 0

    // Stops a running animation. newOnValueChanged is called for each new level.
    void Init(int levels, int newLevelsInSegment, InterpolationMap map, std::function<void()> newOnValueChanged);
    void SetValue(int level);
    void AnimateValue(int target, std::function<void()> onFinish, std::function<void()> onStep);
    bool IsAnimating() const { return animateRoutine.IsRunning(); }
    int Value() const;
    float ExactValue() const { return MapFromValue(position); }
    float NormalizedValue() const { return maximum > 0 ? position / maximum : 0; }
    float Height() const;
    Vec3 GetStep(int level) const; // world position; limited to the ends of the line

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
    float increaseDuration = 0.5f; // seconds per segment
    Curve increaseCurve = Curve::EaseInOut();
    Ref<Text> levelNumber;
    Color reachedGroove, notReachedGroove;

    std::vector<Ref<Image>> grooves; // reused for longer lines
    int levelsInSegment = 1;
    int segments = 0;
    InterpolationMap interpolationMap;
    float position = 0; // in lengths of the interpolation map
    float maximum = 0;
    std::function<void()> onValueChanged;
    RoutineHandle animateRoutine;
};
