#pragma once
#include "platform/animation/Ease.h"
#include "platform/content/Record.h"
#include "platform/maths/Maths.h"
#include <cmath>
#include <optional>
#include <string>
#include <vector>

// At its end, Once returns to time 0 and Hold stays at the end. The animated fields keep their last value.
ENUM(WrapKind, uint8_t, Once, Loop, Hold)

// Part of the clip, 0..1, after `time` clip lengths.
inline float PartShown(WrapKind wrap, float time) {
    return wrap == WrapKind::Loop ? time - std::floor(time) : Clamp01(time);
}

// Animates one field of an object.
struct ClipTrack {
    DESCRIBED(ClipTrack)
    std::string field; // "Body/ArmL:Transform.localEuler"; without a path: on the clip's object
    // [seconds, value ...]: one number, or as many as the field has. Integers, enumerations and switches aren't
    // interpolated.
    std::vector<std::vector<float>> keys;
    EaseKind ease = EaseKind::InOutSine; // between the keys
};

// A key pose of the figure, and the seconds to blend to it from the previous one.
struct ClipPose {
    DESCRIBED(ClipPose)
    std::string pose;
    float seconds = 0;
    EaseKind ease = EaseKind::InOutSine;
};

// Calls a handler on the clip's object at a certain time.
struct ClipEvent {
    DESCRIBED(ClipEvent)
    float at = 0;
    std::string call;
    std::optional<double> value; // argument: a number, a text or nothing
    std::string text;

    mutable bool isWarned = false; // the missing handler was logged

    Argument Given() const;
};

// An animation of fixed length.
class Clip : public Record {
    DESCRIBED(Clip)

public:
    float Length() const { return length; }
    WrapKind Wrap() const { return wrap; }
    std::string_view ShortName() const; // last part of its path, by which it is played and replaced

    const std::vector<ClipTrack>& Tracks() const { return tracks; }
    const std::vector<ClipEvent>& Events() const { return events; } // sorted by time

    // Two poses, by the hash of their name, and the blend factor between them.
    struct PoseBlend {
        int from = 0, to = 0; // 0: rest pose
        float part = 0;
    };
    PoseBlend PoseAt(float seconds) const;
    bool HasPoses() const { return !poses.empty(); }
    void OnLoad() override;
    void OnBuild(BuildContext& context);

private:
    // authored
    float length = 0; // 0: until the last key, pose or event
    WrapKind wrap = WrapKind::Once;
    std::vector<ClipTrack> tracks;
    std::vector<ClipPose> poses;
    std::vector<ClipEvent> events;

    std::vector<int> poseIds;
};
