/*
 * Rebuilds records and object trees from the bytes of AssetWriter, reading in exactly the order in
 * which they were written. For a record, the caller uses ClassName, creates the object and passes
 * it to Fields. For trees, Trees first creates all objects with their components and lists them in
 * `nodes`; NextNode then fills one object per call, so that references can point to any object of
 * the trees. Value is the centre: it chooses by kind and calls the other methods, which call it
 * again for nested values.
 */
#include "platform/content/AssetReader.h"
#include "platform/content/AssetWriter.h"
#include "platform/core/Log.h"
#include "platform/maths/Maths.h"
#include "platform/scene/Transform.h"

static constexpr int deepest = 64;

const Type& AssetReader::ClassName() {
    std::string_view name = Text();
    // The fingerprint covers the names and types of the fields. It must match, since the data
    // names fields only by number and has no other description of them.
    auto fingerprint = Get<uint32_t>();
    const Type* type = Type::Find(name);
    if (!type || Fingerprint(*type) != fingerprint)
        throw BadAsset("packed for another version of " + std::string(name));
    return *type;
}

// Only the fields present in the data are set; the rest keep the values the object already has. It
// should therefore be newly made.
void AssetReader::Fields(const Type& type, void* record) {
    const auto& fields = NumberedFields(type);
    for (size_t count = Get<uint16_t>(); count > 0; count--) {
        size_t index = Get<uint16_t>();
        if (index >= fields.size())
            throw BadAsset("an invalid field");
        Value(*fields[index]->type, fields[index]->In(record));
    }
}

// 0 is null, 1 an object or component in these trees, anything else an asset by its path.
Object* AssetReader::Reference() {
    switch (Get<uint8_t>()) {
    case 0:
        return nullptr;
    case 1: {
        size_t node = Get<uint32_t>(), component = Get<uint16_t>();
        // Component 0 means the object itself and n its component n - 1. With three components, 0
        // to 3 are valid, hence > and not >=.
        if (node >= nodes.size() || component > nodes[node]->Components().size())
            throw BadAsset("an invalid reference");
        return component ? static_cast<Object*>(nodes[node]->Components()[component - 1].get()) : nodes[node];
    }
    default: {
        std::string path(Text());
        size_t component = Get<uint16_t>();
        Object* asset = find(path);
        // A missing asset is only logged. Its component number has been read by then, so the next
        // value starts at the right place.
        if (!asset) {
            Log::Error("Missing asset: " + path);
            return nullptr;
        }
        if (component == 0)
            return asset;
        auto* object = dynamic_cast<SceneObject*>(asset);
        return object && component <= object->Components().size() ? object->Components()[component - 1].get() : nullptr;
    }
    }
}

void AssetReader::Value(const ValueType& type, void* value) {
    // Returns before the depth is raised, as plain values contain no others.
    if (IsPlain(type)) {
        std::memcpy(value, Take(type.size).data(), type.size);
        return;
    }
    // Cases must leave the switch with break, so that the depth is lowered again at the end. A
    // return in one of them would raise it for good, and a long list would reach the limit without
    // being nested.
    if (++depth > deepest)
        throw BadAsset("nested too deeply");
    switch (type.kind) {
    case ValueKind::Bool:
        *static_cast<bool*>(value) = Get<uint8_t>() != 0;
        break;
    case ValueKind::Text:
        *static_cast<std::string*>(value) = Text();
        break;
    case ValueKind::Curve: {
        auto& keys = static_cast<Curve*>(value)->keys;
        // 13 is the size of one key: time 4, value 4, flag 1 and slope 4. The slope is there even
        // if the flag is 0, and must be read then too.
        keys.resize(Count(13));
        for (CurveKey& key : keys) {
            key.time = Get<float>();
            key.value = Get<float>();
            bool hasSlope = Get<uint8_t>() != 0;
            auto slope = Get<float>();
            key.slope = hasSlope ? std::optional(slope) : std::nullopt;
        }
        break;
    }
    case ValueKind::Record:
        Fields(type.type(), value);
        break;
    case ValueKind::Optional:
    case ValueKind::List:
    case ValueKind::Array:
        Elements(type, value);
        break;
    case ValueKind::Map:
        Entries(type, value);
        break;
    case ValueKind::Owned: {
        // Drops the present object first, so that a 0 in the data leaves the field empty.
        type.own(value, nullptr);
        if (!Get<uint8_t>())
            break;
        const Type& own = ClassName();
        // The class comes from the data, so it must fit the field's type and be one that can be
        // created.
        if (!own.IsA(type.type()) || !own.make)
            throw BadAsset("unexpected class");
        void* made = own.make();
        // The field takes the object over before it is filled, so that it has an owner if Fields
        // throws.
        type.own(value, made);
        Fields(own, made);
        break;
    }
    case ValueKind::Reference:
        if (Object* target = Reference(); !type.refer(value, target))
            Log::Error("Reference to an asset of the wrong class: " + std::string(target->Name()));
        break;
    case ValueKind::Listeners:
        Listeners(type, value);
        break;
    default:
        throw BadAsset("an invalid type");
    }
    depth--;
}

// For a list, an array or an optional value.
void AssetReader::Elements(const ValueType& type, void* list) {
    const ValueType& element = *type.element;
    bool isPlain = IsPlain(element);
    // Count gets the least number of bytes an element can take: its exact size if plain, otherwise
    // 1.
    size_t count = Count(isPlain ? element.size : 1);
    // Types without `clear` have a fixed length, which the data must match.
    if (type.clear)
        type.clear(list);
    else if (count != type.length(list))
        throw BadAsset("an array of the wrong length");
    if (type.kind == ValueKind::Optional && count > 1)
        throw BadAsset("more than one");
    if (type.kind == ValueKind::List && element.kind == ValueKind::Integer && element.size == 1 && !element.isSigned)
        // Resize at once, since pixel data has millions of elements.
        static_cast<std::vector<uint8_t>*>(list)->resize(count);
    else if (type.append)
        for (size_t i = 0; i < count; i++)
            type.append(list);
    // Plain elements lie side by side, so one copy fills them all: three floats take 12 bytes.
    // Element 0 is not asked for if there is none.
    if (isPlain && count > 0) {
        std::memcpy(type.at(list, 0), Take(count * element.size).data(), count * element.size);
        return;
    }
    for (size_t i = 0; i < count; i++)
        Value(element, type.at(list, i));
}

void AssetReader::Entries(const ValueType& type, void* map) {
    type.clear(map);
    // One piece of memory serves for all keys in turn. Each is constructed, read, put into the map
    // and destructed before its element is read straight into the place that `put` returned.
    std::vector<std::byte> memory(type.key->size + alignof(std::max_align_t));
    for (size_t count = Count(1); count > 0; count--) {
        void* key = memory.data();
        type.key->construct(key);
        Value(*type.key, key);
        void* element = type.put(map, key);
        type.key->destruct(key);
        Value(*type.element, element);
    }
}

void AssetReader::Listeners(const ValueType& type, void* listeners) {
    type.clear(listeners);
    // The smallest listener has 6 bytes: 1 for a null reference, 4 for the length of an empty
    // name, 1 for an argument without a value.
    for (size_t count = Count(6); count > 0; count--) {
        Object* target = Reference();
        std::string_view name = Text();
        // Read even if the target is null, since the next listener begins after it. A listener
        // without a target or a matching handler is left out.
        Argument argument = GivenArgument();
        if (const Handler* handler = target ? target->GetType().FindHandler(name) : nullptr)
            type.wire(listeners, target, *handler, std::move(argument));
    }
}

Argument AssetReader::GivenArgument() {
    // The numbers are the positions of the types in Argument, as AssetWriter stores its index.
    // Reordering those types would change the meaning of packed data.
    switch (Get<uint8_t>()) {
    case 1:
        return Get<uint8_t>() != 0;
    case 2:
        return Get<int>();
    case 3:
        return Get<float>();
    case 4:
        return std::string(Text());
    case 5:
        return Ref<Object>(Reference());
    default:
        return {};
    }
}

std::unique_ptr<SceneObject> AssetReader::Node(int depthOfTree) {
    if (depthOfTree > deepest)
        throw BadAsset("nested too deeply");
    auto object = std::make_unique<SceneObject>();
    // Added before its children, so objects are numbered parent first, as in AssetWriter::Number.
    // References and NextNode rely on this order.
    nodes.push_back(object.get());
    object->SetName(Text());
    object->SetActive(Get<uint8_t>() != 0);
    object->SetLayer(Get<uint8_t>());
    object->SetTag(Text());
    for (size_t count = Get<uint16_t>(), i = 0; i < count; i++) {
        const Type& type = ClassName();
        // A Transform in first place is not added, as the object has one already. A second one
        // would shift the numbers of the components after it.
        if (i == 0 && &type == &TypeOf<Transform>())
            continue;
        if (!object->Add(type))
            throw BadAsset("not a component: " + std::string(type.Name()));
    }
    for (size_t count = Count(1); count > 0; count--) {
        std::unique_ptr<SceneObject> child = Node(depthOfTree + 1);
        object->AdoptChild(std::move(child));
    }
    return object;
}

std::vector<std::unique_ptr<SceneObject>> AssetReader::Trees() {
    std::vector<std::unique_ptr<SceneObject>> roots(Count(1));
    for (auto& root : roots)
        root = Node(0);
    return roots;
}

bool AssetReader::NextNode() {
    // Trees must have run before; without nodes there is nothing to fill.
    if (filled == nodes.size())
        return false;
    for (auto& component : nodes[filled]->Components()) {
        Fields(component->GetType(), component.get());
        // Called when all fields of the component are set, but later components and objects may
        // still have their initial values.
        FieldsChanged(*component);
    }
    filled++;
    return true;
}

float AssetReader::Progress() const {
    return nodes.empty() ? 1 : static_cast<float>(filled) / static_cast<float>(nodes.size());
}
