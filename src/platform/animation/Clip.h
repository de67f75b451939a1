#pragma once
#include "platform/animation/Ease.h"
#include "platform/content/Record.h"
#include <algorithm>
#include <cmath>
#include <optional>
#include <string>
#include <vector>

// At its end Once goes back to its first moment and Hold stays at the last; what it moved stays with both.
ENUM(WrapKind, uint8_t, Once, Loop, Hold)

// The part of a clip, 0..1, that is shown after `time` lengths.
inline float PartShown(WrapKind wrap, float time) {
    return wrap == WrapKind::Loop ? time - std::floor(time) : std::clamp(time, 0.0f, 1.0f);
}

// One described field of an object that changes with time.
struct ClipTrack {
    DESCRIBED(ClipTrack)
    std::string field; // "Body/ArmL:Transform.localEuler"; without a path the clip's own object
    // [seconds, value ...]: one number, or as many as the field has. Whole numbers and switches change at their key.
    std::vector<std::vector<float>> keys;
    EaseKind ease = EaseKind::InOutSine; // from key to key
};

// A key pose of the figure below, and the seconds that it takes to get there from the one before.
struct ClipPose {
    DESCRIBED(ClipPose)
    std::string pose;
    float seconds = 0;
};

// A handler on the clip's object that is called when the clip passes this moment.
struct ClipEvent {
    DESCRIBED(ClipEvent)
    float at = 0;
    std::string call;
    std::optional<double> value; // what the handler gets: a number, a text, or nothing
    std::string text;

    mutable bool isWarned = false; // nobody heard it, which was logged

    Argument Given() const;
};

// Something that moves by itself in a fixed time.
class Clip : public Record {
    DESCRIBED(Clip)

public:
    float Length() const { return length; }
    WrapKind Wrap() const { return wrap; }
    std::string_view ShortName() const; // the last part of its path: the name by which it is played and replaced

    const std::vector<ClipTrack>& Tracks() const { return tracks; }
    const std::vector<ClipEvent>& Events() const { return events; } // by time

    // The two poses between which it is, as numbers of their names, and how near it is to the second one.
    struct PoseBlend {
        int from = 0, to = 0; // 0: at rest
        float part = 0;
    };
    PoseBlend PoseAt(float seconds) const;
    bool HasPoses() const { return !poses.empty(); }
    void OnLoad() override;
    void OnBuild(BuildContext& context);

private:
    // authored
    float length = 0; // when left out, as long as its last key, pose or event
    WrapKind wrap = WrapKind::Once;
    std::vector<ClipTrack> tracks;
    std::vector<ClipPose> poses;
    std::vector<ClipEvent> events;

    std::vector<int> poseIds;
};
