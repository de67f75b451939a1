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

// The value of a track at this moment.
Vec4 Sample(const ClipTrack& track, float seconds, bool steps) {
    auto valueOf = [](const std::vector<float>& key) {
        Vec4 value;
        for (int part = 0; part < 4 && part + 1 < static_cast<int>(key.size()); part++)
            PartOf(value, part) = key[static_cast<size_t>(part) + 1];
        return value;
    };
    const auto& keys = track.keys;
    size_t next = 0;
    while (next < keys.size() && keys[next][0] <= seconds)
        next++;
    if (next == 0 || next == keys.size() || steps)
        return valueOf(keys[next == 0 ? 0 : next - 1]);
    const auto &from = keys[next - 1], &to = keys[next];
    Vec4 a = valueOf(from), b = valueOf(to);
    return a + (b - a) * Eased(track.ease, (seconds - from[0]) / (to[0] - from[0]));
}
} // namespace

void ClipMotion::Bind(Component& owner, std::span<const Ref<Clip>> newClips, Ref<Posed> newFigure) {
    clips.assign(newClips.begin(), newClips.end());
    spots.clear();
    tracks.clear();
    firstTrack.clear();
    hasPoses = false;
    for (size_t place = 0; place < clips.size(); place++) {
        firstTrack.push_back(static_cast<int>(tracks.size()));
        Clip* clip = clips[place].Get();
        if (!clip)
            continue;
        hasPoses |= clip->HasPoses();
        for (const ClipTrack& track : clip->Tracks()) {
            int spot = track.keys.empty() ? -1 : FindSpot(owner, track.field);
            if (spot >= 0)
                tracks.push_back({spot, &track});
            else
                Log::Error(std::string(clip->Name()) + ": nothing to move at '" + track.field + "'", &owner);
        }
    }
    firstTrack.push_back(static_cast<int>(tracks.size()));
    figure = newFigure;
    if (!figure && hasPoses)
        figure = owner.InChildren<Posed>(true);
}

int ClipMotion::FindSpot(Component& owner, const std::string& path) {
    for (size_t i = 0; i < spots.size(); i++)
        if (spots[i].path == path)
            return static_cast<int>(i);
    Spot spot;
    spot.path = path;
    if (!Find(owner, path, spot))
        return -1;
    spot.rest = Read(spot);
    if (spot.part >= 0)
        spot.rest = {PartOf(spot.rest, spot.part), 0, 0, 0};
    spots.push_back(std::move(spot));
    return static_cast<int>(spots.size()) - 1;
}

// "Body/ArmL:Transform.localEuler", or ".y" behind it for one number alone.
bool ClipMotion::Find(Component& owner, std::string_view path, Spot& spot) {
    Transform* place = &owner.GetTransform();
    if (size_t colon = path.find(':'); colon != path.npos) {
        place = place->Find(path.substr(0, colon));
        path.remove_prefix(colon + 1);
    }
    size_t dot = path.find('.');
    if (!place || dot == path.npos)
        return false;
    std::string_view className = path.substr(0, dot), fieldName = path.substr(dot + 1);
    if (size_t second = fieldName.find('.'); second != fieldName.npos) {
        std::string_view part = fieldName.substr(second + 1);
        size_t found = part.size() == 1 ? std::string_view("xyzwrgba").find(part) : part.npos;
        if (found == part.npos)
            return false;
        spot.part = static_cast<int8_t>(found % 4);
        fieldName = fieldName.substr(0, second);
    }

    SceneObject& object = place->GetObject();
    if (className == "SceneObject") {
        spot.object = &object;
        spot.way = Spot::Way::Active;
        return fieldName == "active";
    }
    const Type* type = Type::Find(className);
    for (auto& component : object.Components()) {
        if (!type || !component->IsAlive() || !component->GetType().IsA(*type))
            continue;
        const Field* field = component->GetType().FindField(fieldName);
        std::optional<Spot::Way> way = field ? WayTo(*component, *field) : std::nullopt;
        if (!way)
            return false;
        spot.object = component.get();
        spot.type = field->type;
        spot.value = field->In(static_cast<void*>(component.get()));
        spot.way = *way;
        return true;
    }
    return false;
}

std::optional<ClipMotion::Spot::Way> ClipMotion::WayTo(const Component& component, const Field& field) {
    using enum Spot::Way;
    std::string_view name = field.name;
    if (name == "enabled")
        return Enabled;
    if (&component == &component.GetTransform())
        for (auto [own, way] :
             {std::pair("localPosition", Place), std::pair("localEuler", Euler), std::pair("localScale", Scale)})
            if (name == own)
                return way;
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
        return field.type->count <= 4 ? std::optional(Value) : std::nullopt;
    default:
        return std::nullopt;
    }
}

Vec4 ClipMotion::Read(const Spot& spot) {
    Object* object = spot.object.Get();
    Vec4 value;
    auto take = [&](const Vec3& v) { value = {v.x, v.y, v.z, 0}; };
    switch (spot.way) {
    case Spot::Way::Place:
        take(static_cast<Transform*>(object)->LocalPosition());
        break;
    case Spot::Way::Euler:
        take(static_cast<Transform*>(object)->LocalEuler());
        break;
    case Spot::Way::Scale:
        take(static_cast<Transform*>(object)->LocalScale());
        break;
    case Spot::Way::Active:
        value.x = static_cast<SceneObject*>(object)->IsActive();
        break;
    case Spot::Way::Enabled:
        value.x = static_cast<Component*>(object)->IsEnabled();
        break;
    case Spot::Way::Step:
        WithInteger(*spot.type, [&](auto number) {
            std::memcpy(&number, spot.value, sizeof number);
            value.x = static_cast<float>(number);
        });
        break;
    case Spot::Way::Value:
        if (spot.type->kind == ValueKind::Double)
            value.x = static_cast<float>(*static_cast<double*>(spot.value));
        else
            for (int part = 0; part < std::max(1, static_cast<int>(spot.type->count)); part++)
                PartOf(value, part) = static_cast<float*>(spot.value)[part];
        break;
    }
    return value;
}

void ClipMotion::Write(const Spot& spot, const Vec4& value) {
    Object* object = spot.object.Get();
    switch (spot.way) {
    case Spot::Way::Place:
        return static_cast<Transform*>(object)->SetLocalPosition({value.x, value.y, value.z});
    case Spot::Way::Euler:
        return static_cast<Transform*>(object)->SetLocalEuler({value.x, value.y, value.z});
    case Spot::Way::Scale:
        return static_cast<Transform*>(object)->SetLocalScale({value.x, value.y, value.z});
    case Spot::Way::Active:
        return static_cast<SceneObject*>(object)->SetActive(value.x >= 0.5f);
    case Spot::Way::Enabled:
        return static_cast<Component*>(object)->SetEnabled(value.x >= 0.5f);
    case Spot::Way::Step:
        WithInteger(*spot.type, [&](auto number) {
            number = static_cast<decltype(number)>(std::lround(value.x));
            std::memcpy(spot.value, &number, sizeof number);
        });
        break;
    case Spot::Way::Value:
        if (spot.type->kind == ValueKind::Double)
            *static_cast<double*>(spot.value) = static_cast<double>(value.x);
        else
            for (int part = 0; part < std::max(1, static_cast<int>(spot.type->count)); part++)
                static_cast<float*>(spot.value)[part] = PartOf(value, part);
        break;
    }
    FieldsChanged(static_cast<Component&>(*object));
}

void ClipMotion::Mix(int place, float seconds, float weight) {
    Clip* clip = clips[static_cast<size_t>(place)].Get();
    if (!clip || weight <= 0)
        return;
    for (int i = firstTrack[static_cast<size_t>(place)]; i < firstTrack[static_cast<size_t>(place) + 1]; i++) {
        Spot& spot = spots[static_cast<size_t>(tracks[static_cast<size_t>(i)].spot)];
        bool steps = spot.way == Spot::Way::Step || spot.way == Spot::Way::Active || spot.way == Spot::Way::Enabled;
        if (steps && weight < 0.5f)
            continue;
        Vec4 value = Sample(*tracks[static_cast<size_t>(i)].track, seconds, steps);
        float share = steps ? 1 : weight;
        spot.sum = steps ? value : spot.sum + value * share;
        spot.weight = steps ? 1 : spot.weight + share;
    }
    if (figure && clip->HasPoses()) {
        Clip::Stance stance = clip->StanceAt(seconds);
        if (stance.from && stance.part < 1)
            poses.push_back({stance.from, weight * (1 - stance.part)});
        if (stance.to && stance.part > 0)
            poses.push_back({stance.to, weight * stance.part});
    }
}

// What the layer moves only in part shows the layers below it, or rest.
void ClipMotion::EndLayer() {
    for (Spot& spot : spots) {
        if (spot.weight <= 0)
            continue;
        Vec4 below = spot.isMoved ? spot.next : spot.rest;
        spot.next = spot.weight >= 1 ? spot.sum : below * (1 - spot.weight) + spot.sum;
        spot.isMoved = true;
        spot.sum = {};
        spot.weight = 0;
    }
}

void ClipMotion::Show(bool returnsToRest) {
    for (Spot& spot : spots) {
        bool returns = !spot.isMoved && spot.wasMoved && returnsToRest;
        if ((spot.isMoved || returns) && spot.object)
            Put(spot, returns ? spot.rest : spot.next);
        spot.wasMoved = spot.isMoved;
        spot.isMoved = false;
    }
    if (figure && hasPoses)
        figure->TakePoses(poses);
    poses.clear();
}

void ClipMotion::ShowRest() {
    for (Spot& spot : spots)
        if (spot.object)
            Put(spot, spot.rest);
}

bool ClipMotion::IsSeen(int place) const {
    const Clip* clip = clips[static_cast<size_t>(place)].Get();
    return !clip || !clip->HasPoses() || !clip->Tracks().empty() || !figure || figure->IsSeen();
}

void ClipMotion::Put(Spot& spot, const Vec4& value) {
    Vec4 now = Read(spot), wanted = value;
    if (spot.part >= 0) {
        wanted = now;
        PartOf(wanted, spot.part) = value.x;
    }
    if (!(now == wanted))
        Write(spot, wanted);
}
