/*
 * Samples the tracks of several clips, mixes them by weight and writes the results into the fields
 * of scene objects and components. Bind resolves each track's path to a channel, which clips
 * naming the same path share, and stores the field's present value as its rest value. For one
 * frame, Mix adds up the clips of a layer, EndLayer puts that sum over the layers before it, and
 * Show writes the outcome and passes the collected poses to the figure. They must be called in
 * this order, because the sums, the flags and the pose list carry over from one to the next.
 */
#include "platform/animation/ClipMotion.h"
#include "platform/core/Integers.h"
#include "platform/core/Log.h"
#include "platform/scene/Transform.h"
#include <algorithm>
#include <cmath>
#include <cstring>

namespace {
float& PartOf(Vec4& value, int part) {
    return part == 0 ? value.x : part == 1 ? value.y : part == 2 ? value.z : value.w;
}
float PartOf(const Vec4& value, int part) { return PartOf(const_cast<Vec4&>(value), part); }

// Value of a track at a certain time.
Vec4 Sample(const ClipTrack& track, float seconds, bool steps) {
    // A key holds its time first, then the numbers. At most four are taken, and parts that the key
    // lacks keep the default of Vec4.
    auto valueOf = [](const std::vector<float>& key) {
        Vec4 value;
        for (int part = 0; part < 4 && part + 1 < static_cast<int>(key.size()); part++)
            PartOf(value, part) = key[static_cast<size_t>(part) + 1];
        return value;
    };
    const auto& keys = track.keys;
    size_t next = 0;
    // Finds the first key after the given time. Of two keys at the same time the later one wins,
    // which allows a sudden jump.
    while (next < keys.size() && keys[next][0] <= seconds)
        next++;
    // The first value also holds before its key and the last one after it. Stepped fields keep the
    // value of the last key passed.
    if (next == 0 || next == keys.size() || steps)
        return valueOf(keys[next == 0 ? 0 : next - 1]);
    const auto &from = keys[next - 1], &to = keys[next];
    Vec4 a = valueOf(from), b = valueOf(to);
    // With keys at 1 and 3 seconds, 1.5 seconds gives (1.5 - 1) / (3 - 1) = 0.25 before easing.
    // The divisor can't be 0, since the search left one key at or before the time and the other
    // after it.
    return a + (b - a) * Eased(track.ease, (seconds - from[0]) / (to[0] - from[0]));
}
} // namespace

void ClipMotion::Bind(Component& owner, std::span<const Ref<Clip>> newClips, Ref<PoseTarget> newFigure) {
    clips.assign(newClips.begin(), newClips.end());
    channels.clear();
    tracks.clear();
    firstTrack.clear();
    hasPoses = false;
    for (size_t index = 0; index < clips.size(); index++) {
        // Clips with 3 and 2 tracks give the starts 0 and 3, and the total 5 is added after the
        // loop, so that the tracks of a clip end where the next one's start. A null clip gets an
        // entry too, or the later indices would shift.
        firstTrack.push_back(static_cast<int>(tracks.size()));
        Clip* clip = clips[index].Get();
        if (!clip)
            continue;
        hasPoses |= clip->HasPoses();
        for (const ClipTrack& track : clip->Tracks()) {
            // A track without keys gets no channel, because Sample reads at least one key.
            int channel = track.keys.empty() ? -1 : FindChannel(owner, track.field);
            if (channel >= 0)
                tracks.push_back({channel, &track});
            else
                Log::Error(std::string(clip->Name()) + ": unknown field '" + track.field + "'", &owner);
        }
    }
    firstTrack.push_back(static_cast<int>(tracks.size()));
    figure = newFigure;
    if (!figure && hasPoses)
        figure = owner.InChildren<PoseTarget>(true);
}

int ClipMotion::FindChannel(Component& owner, const std::string& path) {
    // Sharing a channel lets clips blend on the same field instead of overwriting each other. The
    // text is compared, so a whole field and its ".y" are separate channels.
    for (size_t i = 0; i < channels.size(); i++)
        if (channels[i].path == path)
            return static_cast<int>(i);
    Channel channel;
    channel.path = path;
    if (!Find(owner, path, channel))
        return -1;
    channel.rest = Read(channel);
    // A single component is kept in x, where its keys have their only number too. For ".y" of (10,
    // 20, 30) the rest value becomes (20, 0, 0, 0).
    if (channel.part >= 0)
        channel.rest = {PartOf(channel.rest, channel.part), 0, 0, 0};
    channels.push_back(std::move(channel));
    return static_cast<int>(channels.size()) - 1;
}

// "Body/ArmL:Transform.localEuler", optionally followed by ".y" for a single component.
bool ClipMotion::Find(Component& owner, std::string_view path, Channel& channel) {
    Transform* node = &owner.GetTransform();
    if (size_t colon = path.find(':'); colon != path.npos) {
        node = node->Find(path.substr(0, colon));
        path.remove_prefix(colon + 1);
    }
    size_t dot = path.find('.');
    if (!node || dot == path.npos)
        return false;
    std::string_view className = path.substr(0, dot), fieldName = path.substr(dot + 1);
    if (size_t second = fieldName.find('.'); second != fieldName.npos) {
        std::string_view part = fieldName.substr(second + 1);
        // Colour letters follow the axes in the same order, so g is found at 5 and 5 % 4 gives 1,
        // the same as y. The length is checked first, because find would accept "xy" as well.
        size_t found = part.size() == 1 ? std::string_view("xyzwrgba").find(part) : part.npos;
        if (found == part.npos)
            return false;
        channel.part = static_cast<int8_t>(found % 4);
        fieldName = fieldName.substr(0, second);
    }

    SceneObject& object = node->GetObject();
    if (className == "SceneObject") {
        channel.object = &object;
        channel.access = Channel::Access::Active;
        return fieldName == "active";
    }
    const Type* type = Type::Find(className);
    // The first living component of the class, or of one derived from it, decides. If its field
    // can't be animated, the search ends there.
    for (auto& component : object.Components()) {
        if (!type || !component->IsAlive() || !component->GetType().IsA(*type))
            continue;
        const Field* field = component->GetType().FindField(fieldName);
        std::optional<Channel::Access> access = field ? FindAccess(*component, *field) : std::nullopt;
        if (!access)
            return false;
        channel.object = component.get();
        channel.type = field->type;
        // This address points into the component, so it may only be used while channel.object is
        // set.
        channel.value = field->In(static_cast<void*>(component.get()));
        channel.access = *access;
        return true;
    }
    return false;
}

std::optional<ClipMotion::Channel::Access> ClipMotion::FindAccess(const Component& component, const Field& field) {
    using enum Channel::Access;
    std::string_view name = field.name;
    if (name == "enabled")
        return Enabled;
    // These fields of a transform are written through their setters and not directly into memory.
    if (&component == &component.GetTransform())
        for (auto [own, access] :
             {std::pair("localPosition", Position), std::pair("localEuler", Euler), std::pair("localScale", Scale)})
            if (name == own)
                return access;
    switch (field.type->kind) {
    case ValueKind::Bool:
    case ValueKind::Integer:
    case ValueKind::Enumeration:
        return Step;
    case ValueKind::Float:
    case ValueKind::Double:
        return Value;
    case ValueKind::Floats:
    case ValueKind::Color:
        // A Vec4 has room for four numbers, so longer fields can't be animated.
        return field.type->count <= 4 ? std::optional(Value) : std::nullopt;
    default:
        return std::nullopt;
    }
}

Vec4 ClipMotion::Read(const Channel& channel) {
    Object* object = channel.object.Get();
    Vec4 value;
    auto take = [&](const Vec3& v) { value = {v.x, v.y, v.z, 0}; };
    switch (channel.access) {
    case Channel::Access::Position:
        take(static_cast<Transform*>(object)->LocalPosition());
        break;
    case Channel::Access::Euler:
        take(static_cast<Transform*>(object)->LocalEuler());
        break;
    case Channel::Access::Scale:
        take(static_cast<Transform*>(object)->LocalScale());
        break;
    case Channel::Access::Active:
        value.x = static_cast<SceneObject*>(object)->IsActive();
        break;
    case Channel::Access::Enabled:
        value.x = static_cast<Component*>(object)->IsEnabled();
        break;
    case Channel::Access::Step:
        WithInteger(*channel.type, [&](auto number) {
            std::memcpy(&number, channel.value, sizeof number);
            value.x = static_cast<float>(number);
        });
        break;
    case Channel::Access::Value:
        if (channel.type->kind == ValueKind::Double)
            value.x = static_cast<float>(*static_cast<double*>(channel.value));
        else
            for (int part = 0; part < std::max(1, static_cast<int>(channel.type->count)); part++)
                PartOf(value, part) = static_cast<float*>(channel.value)[part];
        break;
    }
    return value;
}

// Cases with a setter return at once. Step and Value write straight into memory and go on to
// FieldsChanged; their object is always a component, which makes the cast there valid.
void ClipMotion::Write(const Channel& channel, const Vec4& value) {
    Object* object = channel.object.Get();
    switch (channel.access) {
    case Channel::Access::Position:
        return static_cast<Transform*>(object)->SetLocalPosition({value.x, value.y, value.z});
    case Channel::Access::Euler:
        return static_cast<Transform*>(object)->SetLocalEuler({value.x, value.y, value.z});
    case Channel::Access::Scale:
        return static_cast<Transform*>(object)->SetLocalScale({value.x, value.y, value.z});
    case Channel::Access::Active:
        return static_cast<SceneObject*>(object)->SetActive(value.x >= 0.5f);
    case Channel::Access::Enabled:
        return static_cast<Component*>(object)->SetEnabled(value.x >= 0.5f);
    case Channel::Access::Step:
        WithInteger(*channel.type, [&](auto number) {
            number = static_cast<decltype(number)>(std::lround(value.x));
            std::memcpy(channel.value, &number, sizeof number);
        });
        break;
    case Channel::Access::Value:
        if (channel.type->kind == ValueKind::Double)
            *static_cast<double*>(channel.value) = static_cast<double>(value.x);
        else
            for (int part = 0; part < std::max(1, static_cast<int>(channel.type->count)); part++)
                static_cast<float*>(channel.value)[part] = PartOf(value, part);
        break;
    }
    FieldsChanged(static_cast<Component&>(*object));
}

void ClipMotion::Mix(int index, float seconds, float weight) {
    Clip* clip = clips[static_cast<size_t>(index)].Get();
    if (!clip || weight <= 0)
        return;
    for (int i = firstTrack[static_cast<size_t>(index)]; i < firstTrack[static_cast<size_t>(index) + 1]; i++) {
        Channel& channel = channels[static_cast<size_t>(tracks[static_cast<size_t>(i)].channel)];
        bool steps = channel.access == Channel::Access::Step || channel.access == Channel::Access::Active ||
                     channel.access == Channel::Access::Enabled;
        // Stepped values can't be averaged, so a clip needs at least half the weight and then
        // counts fully. At 0.3 and 0.7 the second clip decides; at 0.5 each, the one mixed last.
        if (steps && weight < 0.5f)
            continue;
        Vec4 value = Sample(*tracks[static_cast<size_t>(i)].track, seconds, steps);
        float share = steps ? 1 : weight;
        // Values of 10 and 20 with weights of 0.25 and 0.75 add up to 2.5 + 15 = 17.5.
        channel.sum = steps ? value : channel.sum + value * share;
        channel.weight = steps ? 1 : channel.weight + share;
    }
    if (figure && clip->HasPoses()) {
        Clip::PoseBlend blend = clip->PoseAt(seconds);
        // The rest pose, 0, isn't listed, so its share is missing from the weights. Between two
        // other poses, a part of 0.25 at full weight lists 0.75 and 0.25.
        if (blend.from && blend.part < 1)
            poses.push_back({blend.from, weight * (1 - blend.part)});
        if (blend.to && blend.part > 0)
            poses.push_back({blend.to, weight * blend.part});
    }
}

// Layers with a weight below 1 are blended with the layers below, or with the rest value.
void ClipMotion::EndLayer() {
    for (Channel& channel : channels) {
        if (channel.weight <= 0)
            continue;
        Vec4 below = channel.isMoved ? channel.next : channel.rest;
        // The sum already contains its weight, so only the value below is scaled: 16 at weight
        // 0.25 over 8 gives 8 * 0.75 + 4 = 10.
        channel.next = channel.weight >= 1 ? channel.sum : below * (1 - channel.weight) + channel.sum;
        channel.isMoved = true;
        channel.sum = {};
        channel.weight = 0;
    }
}

void ClipMotion::Show(bool returnsToRest) {
    for (Channel& channel : channels) {
        // Only the first Show after a field stopped moving returns it to rest. After that the
        // field is left alone, and other code can set it.
        bool returns = !channel.isMoved && channel.wasMoved && returnsToRest;
        if ((channel.isMoved || returns) && channel.object)
            Put(channel, returns ? channel.rest : channel.next);
        channel.wasMoved = channel.isMoved;
        channel.isMoved = false;
    }
    if (figure && hasPoses)
        figure->ApplyPoses(poses);
    poses.clear();
}

// Writes the rest value of every bound field that still exists, moved or not. The figure's pose
// isn't touched.
void ClipMotion::ShowRest() {
    for (Channel& channel : channels)
        if (channel.object)
            Put(channel, channel.rest);
}

// In doubt the clip counts as seen: when it is null, has no poses, also moves fields, or there is
// no figure to ask.
bool ClipMotion::IsSeen(int index) const {
    const Clip* clip = clips[static_cast<size_t>(index)].Get();
    return !clip || !clip->HasPoses() || !clip->Tracks().empty() || !figure || figure->IsSeen();
}

void ClipMotion::Put(Channel& channel, const Vec4& value) {
    Vec4 now = Read(channel), wanted = value;
    // The other components come from the field's present value, so animating y keeps what other
    // code wrote to x. With (10, 20, 30) and a new y of 25, (10, 25, 30) is written.
    if (channel.part >= 0) {
        wanted = now;
        PartOf(wanted, channel.part) = value.x;
    }
    // An unchanged value isn't written, which spares the setters and FieldsChanged.
    if (!(now == wanted))
        Write(channel, wanted);
}
