#pragma once
#include "platform/animation/Clip.h"
#include "platform/animation/PoseTarget.h"
#include "platform/scene/Component.h"
#include <span>
#include <vector>

// What some clips move below one object: fields that were found by their paths once, each with the value it had at
// rest, and the figure that takes key poses. Clips are mixed by weight and then shown together.
class ClipMotion {
public:
    // Finds everything anew. Empty places are allowed. Without a figure the first one below the owner is taken.
    void Bind(Component& owner, std::span<const Ref<Clip>> clips, Ref<PoseTarget> figure = {});

    void Mix(int clip, float seconds, float weight);
    void EndLayer(); // what is mixed from now on covers what was mixed before
    // Fields that nothing moves any more go back to rest, or stay as they are.
    void Show(bool returnsToRest);
    void ShowRest();
    bool IsSeen(int clip) const; // no while it only poses a hidden figure

private:
    // A described field, one of its numbers, or what needs a call of its own.
    struct Channel {
        enum class Access : uint8_t { Value, Step, Position, Euler, Scale, Active, Enabled };
        std::string path;
        Ref<Object> object; // a component or a scene object
        const ValueType* type = nullptr;
        void* value = nullptr;
        Access access = Access::Value;
        int8_t part = -1; // x, y, z or w alone
        bool isMoved = false, wasMoved = false;
        Vec4 rest, next, sum; // sum and weight are of the layer that is being mixed
        float weight = 0;
    };
    int FindChannel(Component& owner, const std::string& path);
    static bool Find(Component& owner, std::string_view path, Channel& channel);
    static std::optional<Channel::Access> FindAccess(const Component& component,
                                                     const Field& field); // none: it stays as it is
    static Vec4 Read(const Channel& channel);
    static void Write(const Channel& channel, const Vec4& value);
    static void Put(Channel& channel, const Vec4& value);

    struct Track {
        int channel;
        const ClipTrack* track;
    };
    std::vector<Ref<Clip>> clips;
    std::vector<Channel> channels;
    std::vector<Track> tracks; // clip after clip
    std::vector<int> firstTrack;
    std::vector<PoseWeight> poses;
    Ref<PoseTarget> figure;
    bool hasPoses = false;
};
