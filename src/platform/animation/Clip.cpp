/*
 * Prepares clips for playing and finds the pose at a given time. ReadPose lets a pose be written
 * as a short text. OnLoad sorts keys and events, hashes the pose names and derives a missing
 * length; PoseAt depends on those hashes. OnBuild reports names that nothing answers to, and loops
 * that would jump.
 */
#include "platform/animation/Clip.h"
#include "platform/animation/Hash.h"
#include "platform/content/Authoring.h"
#include "platform/content/BuildContext.h"
#include "platform/content/ContentReader.h"
#include "platform/render/figures/Recipes.h"
#include "platform/text/Text.h"
#include <algorithm>
#include <cmath>

DESCRIBE(ClipTrack)
    FIELDS(field, keys, ease)
END

DESCRIBE(ClipPose)
    FIELDS(pose, seconds, ease)
END

// "windup 0.3" or "whirled 0.5 Linear"
static bool ReadPose(std::string_view text, void* record, std::string& why) {
    // A missing space counts as the end of the text. In "whirled 0.5 Linear" the spaces are at 7
    // and 11, so the number is the three characters from 8 on. In "windup 0.3" the second one is
    // the end, and the ease keeps its default.
    const size_t first = std::min(text.find(' '), text.size());
    const size_t second = std::min(text.find(' ', first + 1), text.size());
    const auto seconds = first < text.size() ? ParseFloat(text.substr(first + 1, second - first - 1)) : std::nullopt;
    const auto ease = second < text.size() ? EnumFrom<EaseKind>(text.substr(second + 1)) : ClipPose().ease;
    // On failure, the record stays as it was.
    if (!seconds || !ease) {
        why = "write a pose as \"windup 0.3\" or \"whirled 0.5 Linear\"";
        return false;
    }
    *static_cast<ClipPose*>(record) = {std::string(text.substr(0, first)), *seconds, *ease};
    return true;
}
static const TextForm poseForm("ClipPose", &ReadPose);

DESCRIBE(ClipEvent)
    SOME_FIELDS(at, call, value, text)
END

DESCRIBE(Clip, Record)
    FIELDS(length, wrap, tracks, poses, events)
END

Argument ClipEvent::Given() const {
    if (!value)
        return text.empty() ? Argument() : Argument(text);
    // Whole numbers are passed as int, so 3 arrives as int and 2.5 as float. The way through
    // int64_t keeps negative values defined: -2 stays -2, and 4294967295 becomes the int with the
    // same bits, -1.
    if (*value == std::floor(*value) && std::abs(*value) <= UINT32_MAX)
        return static_cast<int>(static_cast<uint32_t>(static_cast<int64_t>(*value))); // sound ids need all 32 bits
    return static_cast<float>(*value);
}

void Clip::OnLoad() {
    poseIds.clear();
    float last = 0;
    for (const ClipPose& pose : poses) {
        // Has the same index as its pose; PoseAt relies on it.
        poseIds.push_back(Hash(pose.pose));
        // A negative duration counts as 0, here as in PoseAt.
        last += std::max(pose.seconds, 0.0f);
    }
    std::erase_if(tracks, [](const ClipTrack& track) { return track.keys.empty(); });
    for (ClipTrack& track : tracks) {
        // A key is a time followed by at least one value. Dropping incomplete keys may empty a
        // track, hence the check below.
        std::erase_if(track.keys, [](const std::vector<float>& key) { return key.size() < 2; });
        std::ranges::stable_sort(track.keys, {}, [](const std::vector<float>& key) { return key[0]; });
        if (!track.keys.empty())
            last = std::max(last, track.keys.back()[0]);
    }
    std::ranges::stable_sort(events, {}, &ClipEvent::at);
    if (!events.empty())
        last = std::max(last, events.back().at);
    // Fades take a fraction of a clip's length, so a very short clip would be left too abruptly.
    constexpr float minHoldSeconds = 0.6f;
    if (wrap == WrapKind::Hold && !poses.empty())
        last = std::max(last, minHoldSeconds);
    // An authored length wins. Otherwise, the latest end counts: poses of 0.3 and 0.5 seconds, a
    // last key at 0.9 and an event at 0.7 give 0.9.
    if (length <= 0)
        length = last;
}

// True if the part looks the same in both poses: whole turns make no difference.
static bool LooksSame(const std::vector<float>& a, const std::vector<float>& b) {
    for (size_t i = 0; i < std::max(a.size(), b.size()); i++) {
        // The order is three angles, three offsets, then the scale. A pose with only angles thus
        // equals one that adds zero offsets and a scale of 1.
        const float usual = i < 6 ? 0.0f : 1.0f; // poses may leave out the offset and the scale
        const float change = (i < a.size() ? a[i] : usual) - (i < b.size() ? b[i] : usual);
        // Angles of 350 and -10 differ by 360, which leaves a remainder of 0.
        if (std::abs(i < 3 ? std::remainder(change, 360.0f) : change) > 0.01f)
            return false;
    }
    return true;
}

// The first part that differs between two poses, or null. A pose leaves the parts that it doesn't list as in `idle`.
static const std::string* JumpingPart(const PoseParts& idle, const PoseParts& first, const PoseParts& last) {
    auto valueIn = [&idle](const PoseParts& pose, const std::string& part) {
        const std::vector<float>* value = pose.Find(part);
        value = value ? value : idle.Find(part);
        return value ? *value : std::vector<float>();
    };
    // Goes through the parts of both poses, because a part listed in only one of them can jump
    // too.
    for (const PoseParts* pose : {&first, &last})
        for (const auto& [part, value] : *pose)
            if (!LooksSame(valueIn(first, part), valueIn(last, part)))
                return &part;
    return nullptr;
}

// A loop that begins with a pose, instead of blending to it, must also end with it, or the figure jumps.
static void CheckLoop(const Clip& clip, const std::vector<ClipPose>& poses, BuildContext& context) {
    // The clip may be played by any figure, so each one that has both poses is checked. A figure
    // without an idle pose gets an empty one.
    for (const auto& [name, figure] : Recipes::Book().figures) {
        const PoseParts* own = figure.poses.Find("idle");
        const PoseParts idle = own ? *own : PoseParts();
        auto find = [&](const std::string& pose) { return pose == "idle" ? &idle : figure.poses.Find(pose); };
        const PoseParts *first = find(poses.front().pose), *last = find(poses.back().pose);
        if (const std::string* part = first && last ? JumpingPart(idle, *first, *last) : nullptr)
            context.Error("the loop jumps: '" + *part + "' of " + name + " ends in another pose", &clip);
    }
}

// The clip finds fields, handlers and poses by name, so check them when the content is built.
void Clip::OnBuild(BuildContext& context) {
    // With a positive duration, PoseAt blends from the last pose to the first, so nothing can
    // jump.
    if (wrap == WrapKind::Loop && !poses.empty() && poses.front().seconds <= 0)
        CheckLoop(*this, poses, context);
    for (const ClipTrack& track : tracks) {
        // Without a colon, find returns npos, and adding 1 gives 0, which keeps the whole text.
        // "a:B.c.x" is split into the class "B" and the field "c".
        std::string_view field = std::string_view(track.field).substr(track.field.find(':') + 1);
        const std::string_view className = field.substr(0, field.find('.'));
        field.remove_prefix(std::min(className.size() + 1, field.size()));
        const Type* type = Type::Find(className);
        if (!type || !type->FindField(field.substr(0, field.find('.')))) // ignoring an optional component such as ".x"
            context.Error("unknown field '" + track.field + "'", this);
    }
    // It isn't known here which object will play the clip, so a handler in any class is enough.
    for (const ClipEvent& event : events)
        if (std::ranges::none_of(Type::All(), [&](const Type* type) { return type->FindHandler(event.call); }))
            context.Error("no class has a handler '" + event.call + "'", this);
    const RecipeBook& book = Recipes::Book();
    for (const ClipPose& one : poses)
        if (!book.poses.Has(one.pose) &&
            std::ranges::none_of(book.figures, [&](const auto& figure) { return figure.value.poses.Has(one.pose); }))
            context.Error("no figure has a pose '" + one.pose + "'" + GuessKey(one.pose, book.poses), this);
}

std::string_view Clip::ShortName() const {
    std::string_view name = Name();
    // Without a separator, this is the whole name, as npos + 1 is 0.
    return name.substr(name.find_last_of("/:") + 1);
}

Clip::PoseBlend Clip::PoseAt(float seconds) const {
    if (poses.empty())
        return {};
    // A loop comes from its last pose, so that its end leads into its beginning.
    int from = wrap == WrapKind::Loop ? poseIds.back() : 0;
    for (size_t i = 0; i < poses.size(); i++) {
        // With poses of 0.3 and 0.5 seconds, 0.4 passes the first and leaves 0.1, which is 0.2 of
        // the way to the second before easing. From time 0 on, a pose without duration is never
        // blended to, which also avoids dividing by zero.
        if (seconds < poses[i].seconds)
            return {from, poseIds[i], Eased(poses[i].ease, seconds / poses[i].seconds)};
        seconds -= std::max(poses[i].seconds, 0.0f);
        from = poseIds[i];
    }
    // After the last pose, the figure stays in it.
    return {from, from, 1};
}
