/*
 * Turns records and object trees into the bytes that AssetReader reads. WriteRecord and WriteTrees
 * both start with an empty `out`, to which all other methods append. WriteTrees goes through the
 * objects three times in the same order: to number them, to write their structure and to write
 * their fields. Value chooses by kind and leads back to Fields, Elements or Reference for nested
 * values. IsPlain, NumberedFields and Fingerprint are used by both sides and so keep them in
 * agreement.
 */
#include "platform/content/AssetWriter.h"
#include "platform/maths/Maths.h"
#include "platform/scene/Transform.h"
#include <mutex>

// Plain values are stored as a copy of their memory. Bool is not among them: it is written as one
// byte, 0 or 1.
bool IsPlain(const ValueType& type) {
    switch (type.kind) {
    case ValueKind::Integer:
    case ValueKind::Float:
    case ValueKind::Double:
    case ValueKind::Enumeration:
    case ValueKind::Floats:
    case ValueKind::Color:
    case ValueKind::Mask:
        return true;
    default:
        return false;
    }
}

// Base classes come first: with two fields in the base and one in the derived class, the latter
// has number 2. The result is a reference into the map, which stays valid when other types are
// added, since an unordered_map does not move its elements.
const std::vector<const Field*>& NumberedFields(const Type& type) {
    static std::mutex mutex;
    static std::unordered_map<const Type*, std::vector<const Field*>> known;
    std::lock_guard lock(mutex);
    auto [entry, isNew] = known.try_emplace(&type);
    if (isNew) {
        std::vector<const Type*> line;
        // Goes from the type up to its base, inserting each at the front, so the topmost class
        // ends up first.
        for (const Type* one = &type; one; one = one->base)
            line.insert(line.begin(), one);
        for (const Type* one : line)
            for (const Field& field : one->fields)
                entry->second.push_back(&field);
    }
    return entry->second;
}

static void Mix(uint32_t& hash, std::string_view text) {
    // One step of the FNV-1a hash for each character. The order counts, so swapping two fields
    // changes the result.
    for (char c : text)
        hash = (hash ^ static_cast<uint8_t>(c)) * 16777619u;
}
static void Mix(uint32_t& hash, const ValueType& type, int depth) {
    hash = (hash ^ static_cast<uint32_t>(type.kind)) * 16777619u;
    if (IsPlain(type))
        hash = (hash ^ type.size) * 16777619u;
    if (type.key)
        Mix(hash, *type.key, depth);
    if (type.element)
        Mix(hash, *type.element, depth);
    // A record can contain a list of its own type, and without a limit this would not end. Only
    // records raise the depth, so changes more than eight records down do not show in the
    // fingerprint.
    if (type.kind == ValueKind::Record && depth < 8)
        for (const Field* field : NumberedFields(type.type())) {
            Mix(hash, field->name);
            Mix(hash, *field->type, depth + 1);
        }
}

uint32_t Fingerprint(const Type& type) {
    static std::mutex mutex;
    static std::unordered_map<const Type*, uint32_t> known;
    {
        std::lock_guard lock(mutex);
        if (auto found = known.find(&type); found != known.end())
            return found->second;
    }
    // The lock is not held while the hash is worked out. Two threads may both do so for one type,
    // but they store the same number.
    uint32_t hash = 2166136261u;
    for (const Field* field : NumberedFields(type)) {
        Mix(hash, field->name);
        Mix(hash, *field->type, 0);
    }
    std::lock_guard lock(mutex);
    return known[&type] = hash;
}

Bytes AssetWriter::WriteRecord(const Type& type, const void* record) {
    out.clear();
    ClassName(type);
    Fields(type, record);
    // Moving leaves `out` in an unspecified state, which is why each write begins with clear.
    return std::move(out);
}

Bytes AssetWriter::WriteTrees(const std::vector<SceneObject*>& roots) {
    out.clear();
    indices.clear();
    uint32_t nodes = 0;
    // All roots are numbered before anything is written, as a field in the first tree may refer to
    // an object in the last.
    for (SceneObject* root : roots)
        Number(*root, nodes);
    Put(static_cast<uint32_t>(roots.size()));
    for (SceneObject* root : roots)
        Node(*root);
    // Fields come last, so that every object they refer to exists when they are read.
    std::function<void(SceneObject&)> fields = [&](SceneObject& object) {
        for (auto& component : object.Components())
            Fields(component->GetType(), component.get());
        for (int i = 0; i < object.GetTransform().ChildCount(); i++)
            fields(object.GetTransform().Child(i)->GetObject());
    };
    for (SceneObject* root : roots)
        fields(*root);
    // Without this, a later WriteRecord could take an object for a part of its own data and write
    // a number instead of a path.
    indices.clear();
    return std::move(out);
}

// Parents come before their children. If a root has children A and B, and A has a child C, the
// numbers are root 0, A 1, C 2 and B 3.
void AssetWriter::Number(SceneObject& object, uint32_t& nodes) {
    indices[&object] = {nodes, 0};
    uint16_t index = 0;
    // Components count from 1, because 0 stands for the object itself.
    for (auto& component : object.Components())
        indices[component.get()] = {nodes, ++index};
    nodes++;
    for (int i = 0; i < object.GetTransform().ChildCount(); i++)
        Number(object.GetTransform().Child(i)->GetObject(), nodes);
}

// Writes the structure only: the components appear as class names, without their fields.
// AssetReader::Node reads the same sequence.
void AssetWriter::Node(SceneObject& object) {
    Text(object.Name());
    Put(static_cast<uint8_t>(object.IsActive()));
    Put(static_cast<uint8_t>(object.Layer()));
    Text(object.Tag());
    Put(static_cast<uint16_t>(object.Components().size()));
    for (auto& component : object.Components())
        ClassName(component->GetType());
    Put(static_cast<uint32_t>(object.GetTransform().ChildCount()));
    for (int i = 0; i < object.GetTransform().ChildCount(); i++)
        Node(object.GetTransform().Child(i)->GetObject());
}

void AssetWriter::ClassName(const Type& type) {
    Text(type.Name());
    Put(Fingerprint(type));
}

void AssetWriter::Text(std::string_view text) {
    Put(static_cast<uint32_t>(text.size()));
    out.insert(out.end(), text.begin(), text.end());
}

const Bytes& AssetWriter::DefaultOf(const Type& type, const Field& field) {
    auto [entry, isNew] = defaults.try_emplace(&field);
    if (isNew && type.make) {
        void* fresh = type.make();
        // Value appends to `out`, so the data written so far is set aside and put back afterwards.
        // This also works when Value needs the defaults of nested records.
        Bytes kept = std::move(out);
        out.clear();
        Value(*field.type, field.In(fresh));
        entry->second = std::move(out);
        out = std::move(kept);
        type.drop(fresh);
    }
    return entry->second;
}

void AssetWriter::Fields(const Type& type, const void* record) {
    // Kept as an offset, not as a pointer, since `out` may move as it grows. The count is filled
    // in at the end, when it is known.
    size_t countOffset = out.size();
    uint16_t count = 0;
    Put(count);
    const auto& fields = NumberedFields(type);
    // Each field is written first and cut off again if its bytes equal the default. If only a
    // float with number 2 differs, 8 bytes remain: the count 1, the number 2 and the float. A type
    // that cannot be created has no default, so all its fields stay.
    for (size_t i = 0; i < fields.size(); i++) {
        const Bytes& standard = DefaultOf(type, *fields[i]);
        size_t begin = out.size();
        Put(static_cast<uint16_t>(i));
        size_t valueBegin = out.size();
        Value(*fields[i]->type, fields[i]->In(record));
        bool differs = !type.make || out.size() - valueBegin != standard.size() ||
                       !std::equal(standard.begin(), standard.end(), out.begin() + static_cast<long>(valueBegin));
        if (differs)
            count++;
        else
            out.resize(begin);
    }
    std::memcpy(out.data() + countOffset, &count, sizeof count);
}

void AssetWriter::Reference(Object* target) {
    if (!target)
        return Put(uint8_t{0});
    // Objects in the trees being written go by number, others by the path of their asset.
    if (auto inside = indices.find(target); inside != indices.end()) {
        Put(uint8_t{1});
        Put(inside->second.node);
        Put(inside->second.component);
        return;
    }
    Put(uint8_t{2});
    uint16_t component = 0;
    Object* asset = target;
    // A component has no path of its own. It is written as the path of its object and its place
    // there, again counted from 1.
    if (auto* part = dynamic_cast<Component*>(target)) {
        asset = &part->GetObject();
        for (auto& one : part->GetObject().Components()) {
            component++;
            if (one.get() == part)
                break;
        }
    }
    Text(pathOf(asset));
    Put(component);
}

void AssetWriter::Value(const ValueType& type, const void* value) {
    if (IsPlain(type)) {
        const auto* bytes = static_cast<const uint8_t*>(value);
        // The bytes are in the order used by the machine that packs, and are copied back unchanged
        // when read.
        out.insert(out.end(), bytes, bytes + type.size);
        return;
    }
    switch (type.kind) {
    case ValueKind::Bool:
        return Put(static_cast<uint8_t>(*static_cast<const bool*>(value)));
    case ValueKind::Text:
        return Text(*static_cast<const std::string*>(value));
    case ValueKind::Curve: {
        const auto& keys = static_cast<const Curve*>(value)->keys;
        Put(static_cast<uint32_t>(keys.size()));
        for (const CurveKey& key : keys) {
            Put(key.time);
            Put(key.value);
            Put(static_cast<uint8_t>(key.slope.has_value()));
            // Written as 0 if there is no slope, so each key has 13 bytes, on which AssetReader's
            // check of the count is based.
            Put(key.slope.value_or(0));
        }
        return;
    }
    case ValueKind::Record:
        return Fields(type.type(), value);
    case ValueKind::Optional:
    case ValueKind::List:
    case ValueKind::Array:
    case ValueKind::Map:
        return Elements(type, value);
    case ValueKind::Owned: {
        const void* owned = type.owned(value);
        // This byte tells an empty field from one that is followed by a class name and fields.
        Put(static_cast<uint8_t>(owned != nullptr));
        if (owned) {
            // The actual class is written, not the declared one, as the object may be of a derived
            // class.
            ClassName(*type.ownedType(value));
            Fields(*type.ownedType(value), owned);
        }
        return;
    }
    case ValueKind::Reference:
        return Reference(type.target(value));
    case ValueKind::Listeners:
        return Listeners(type, value);
    default:
        return;
    }
}

void AssetWriter::Elements(const ValueType& type, const void* list) {
    size_t count = type.length(list);
    // Only because `at` wants a pointer that is not const; nothing is changed here.
    void* changeable = const_cast<void*>(list);
    Put(static_cast<uint32_t>(count));
    // A map cannot be copied in one piece, because its keys go between the elements. An optional
    // value is a list of none or one.
    if (count > 0 && IsPlain(*type.element) && type.kind != ValueKind::Map) {
        const auto* bytes = static_cast<const uint8_t*>(type.at(changeable, 0));
        out.insert(out.end(), bytes, bytes + count * type.element->size);
        return;
    }
    for (size_t i = 0; i < count; i++) {
        if (type.kind == ValueKind::Map)
            Value(*type.key, type.keyAt(list, i));
        Value(*type.element, type.at(changeable, i));
    }
}

void AssetWriter::Listeners(const ValueType& type, const void* listeners) {
    size_t countOffset = out.size();
    // Holds the place of the count, which is known only after rewire has gone through the
    // listeners.
    Put(uint32_t{0});
    uint32_t count = 0;
    type.rewire(const_cast<void*>(listeners),
                [&](Ref<Object>& target, const Handler& handler, const Argument& argument) {
                    count++;
                    // A null target is written as well and counted; the reader drops it.
                    Reference(target.Get());
                    Text(handler.name);
                    GivenArgument(argument);
                });
    std::memcpy(out.data() + countOffset, &count, sizeof count);
}

void AssetWriter::GivenArgument(const Argument& argument) {
    // The index tells the reader which type follows. If none of the types below is held, nothing
    // comes after it.
    Put(static_cast<uint8_t>(argument.index()));
    if (auto* yes = std::get_if<bool>(&argument))
        Put(static_cast<uint8_t>(*yes));
    else if (auto* number = std::get_if<int>(&argument))
        Put(*number);
    else if (auto* real = std::get_if<float>(&argument))
        Put(*real);
    else if (auto* text = std::get_if<std::string>(&argument))
        Text(*text);
    else if (auto* object = std::get_if<Ref<Object>>(&argument))
        Reference(object->Get());
}
