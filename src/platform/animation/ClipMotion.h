#pragma once
#include "platform/animation/Clip.h"
#include "platform/animation/PoseTarget.h"
#include "platform/scene/Component.h"
#include <span>
#include <vector>

// The fields that a set of clips animates, with their rest values, and the figure that receives key poses. Clips are
// mixed by weight, then applied together.
class ClipMotion {
public:
    // Searches all fields again. Clips may be null. Without a figure, the first one below the owner is used.
    void Bind(Component& owner, std::span<const Ref<Clip>> clips, Ref<PoseTarget> figure = {});

    void Mix(int clip, float seconds, float weight);
    void EndLayer(); // later mixes override earlier ones
    // Applies the mixed values. Fields that are no longer animated return to rest, or keep their value.
    void Show(bool returnsToRest);
    void ShowRest();
    bool IsSeen(int clip) const; // false if the clip only animates a hidden figure

private:
    // An animated field, one of its components, or a property that needs a setter.
    struct Channel {
        enum class Access : uint8_t { Value, Step, Position, Euler, Scale, Active, Enabled };
        std::string path;
        Ref<Object> object; // a component or a scene object
        const ValueType* type = nullptr;
        void* value = nullptr;
        Access access = Access::Value;
        int8_t part = -1; // index of a single component: x, y, z or w
        bool isMoved = false, wasMoved = false;
        Vec4 rest, next, sum; // sum and weight: of the current layer
        float weight = 0;
    };
    int FindChannel(Component& owner, const std::string& path);
    static bool Find(Component& owner, std::string_view path, Channel& channel);
    static std::optional<Channel::Access> FindAccess(const Component& component,
                                                     const Field& field); // none: can't be animated
    static Vec4 Read(const Channel& channel);
    static void Write(const Channel& channel, const Vec4& value);
    static void Put(Channel& channel, const Vec4& value);

    struct Track {
        int channel;
        const ClipTrack* track;
    };
    std::vector<Ref<Clip>> clips;
    std::vector<Channel> channels;
    std::vector<Track> tracks; // sorted by clip
    std::vector<int> firstTrack;
    std::vector<PoseWeight> poses;
    Ref<PoseTarget> figure;
    bool hasPoses = false;
};
