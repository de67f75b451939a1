#include "platform/content/AssetReader.h"
#include "platform/content/AssetWriter.h"
#include "platform/core/Log.h"
#include "platform/maths/Maths.h"
#include "platform/scene/Transform.h"
#include <cstring>

namespace {
constexpr int deepest = 64;
}

std::span<const uint8_t> AssetReader::Take(size_t count) {
    if (count > rest.size())
        throw BadAsset("cut off");
    auto taken = rest.first(count);
    rest = rest.subspan(count);
    return taken;
}

template <class T> T AssetReader::Get() {
    T number;
    std::memcpy(&number, Take(sizeof number).data(), sizeof number);
    return number;
}

size_t AssetReader::Count(size_t least) {
    size_t count = Get<uint32_t>();
    if (count > rest.size() / std::max<size_t>(least, 1))
        throw BadAsset("a count that cannot be");
    return count;
}

std::string_view AssetReader::Text() {
    auto bytes = Take(Get<uint32_t>());
    return {reinterpret_cast<const char*>(bytes.data()), bytes.size()};
}

const Type& AssetReader::ClassName() {
    std::string_view name = Text();
    auto fingerprint = Get<uint32_t>();
    const Type* type = Type::Find(name);
    if (!type || Fingerprint(*type) != fingerprint)
        throw BadAsset("packed for another version of " + std::string(name));
    return *type;
}

void AssetReader::Fields(const Type& type, void* record) {
    const auto& fields = NumberedFields(type);
    for (size_t count = Get<uint16_t>(); count > 0; count--) {
        size_t index = Get<uint16_t>();
        if (index >= fields.size())
            throw BadAsset("a field that cannot be");
        Value(*fields[index]->type, fields[index]->In(record));
    }
}

Object* AssetReader::Reference() {
    switch (Get<uint8_t>()) {
    case 0:
        return nullptr;
    case 1: {
        size_t node = Get<uint32_t>(), component = Get<uint16_t>();
        if (node >= nodes.size() || component > nodes[node]->Components().size())
            throw BadAsset("a reference into nowhere");
        return component ? static_cast<Object*>(nodes[node]->Components()[component - 1].get()) : nodes[node];
    }
    default: {
        std::string path(Text());
        size_t component = Get<uint16_t>();
        Object* asset = find(path);
        if (!asset) {
            Log::Error("A reference to missing content: " + path);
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
    if (IsPlain(type)) {
        std::memcpy(value, Take(type.size).data(), type.size);
        return;
    }
    if (++depth > deepest)
        throw BadAsset("nested too deep");
    switch (type.kind) {
    case ValueKind::Bool:
        *static_cast<bool*>(value) = Get<uint8_t>() != 0;
        break;
    case ValueKind::Text:
        *static_cast<std::string*>(value) = Text();
        break;
    case ValueKind::Curve: {
        auto& keys = static_cast<Curve*>(value)->keys;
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
    case ValueKind::Array: {
        bool plain = IsPlain(*type.element);
        size_t count = Count(plain ? type.element->size : 1);
        if (type.clear)
            type.clear(value);
        else if (count != type.length(value))
            throw BadAsset("an array of another length");
        if (type.kind == ValueKind::Optional && count > 1)
            throw BadAsset("more than one");
        const ValueType& element = *type.element;
        if (type.kind == ValueKind::List && element.kind == ValueKind::Integer && element.size == 1 &&
            !element.isSigned)
            static_cast<std::vector<uint8_t>*>(value)->resize(count); // pixels: millions of them
        else if (type.append)
            for (size_t i = 0; i < count; i++)
                type.append(value);
        if (plain && count > 0) {
            size_t size = count * type.element->size;
            std::memcpy(type.at(value, 0), Take(size).data(), size);
            break;
        }
        for (size_t i = 0; i < count; i++)
            Value(*type.element, type.at(value, i));
        break;
    }
    case ValueKind::Map: {
        type.clear(value);
        std::vector<std::byte> key(type.key->size + alignof(std::max_align_t));
        for (size_t count = Count(1); count > 0; count--) {
            void* place = key.data();
            type.key->construct(place);
            Value(*type.key, place);
            void* element = type.put(value, place);
            type.key->destruct(place);
            Value(*type.element, element);
        }
        break;
    }
    case ValueKind::Owned: {
        type.own(value, nullptr);
        if (!Get<uint8_t>())
            break;
        const Type& own = ClassName();
        if (!own.IsA(type.type()) || !own.make)
            throw BadAsset("another class than expected");
        void* made = own.make();
        type.own(value, made);
        Fields(own, made);
        break;
    }
    case ValueKind::Reference:
        if (Object* target = Reference(); !type.refer(value, target))
            Log::Error("A reference to content of another class: " + std::string(target->Name()));
        break;
    case ValueKind::Listeners:
        type.clear(value);
        for (size_t count = Count(6); count > 0; count--) {
            Object* target = Reference();
            std::string_view name = Text();
            Argument argument;
            switch (Get<uint8_t>()) {
            case 1:
                argument = Get<uint8_t>() != 0;
                break;
            case 2:
                argument = Get<int>();
                break;
            case 3:
                argument = Get<float>();
                break;
            case 4:
                argument = std::string(Text());
                break;
            case 5:
                argument = Ref<Object>(Reference());
                break;
            default:
                break;
            }
            const Handler* handler = target ? target->GetType().FindHandler(name) : nullptr;
            if (handler)
                type.wire(value, target, *handler, std::move(argument));
        }
        break;
    default:
        throw BadAsset("a value that cannot be");
    }
    depth--;
}

std::unique_ptr<SceneObject> AssetReader::Node(int depthOfTree) {
    if (depthOfTree > deepest)
        throw BadAsset("nested too deep");
    auto object = std::make_unique<SceneObject>();
    nodes.push_back(object.get());
    object->SetName(Text());
    object->SetActive(Get<uint8_t>() != 0);
    object->SetLayer(Get<uint8_t>());
    object->SetTag(Text());
    for (size_t count = Get<uint16_t>(), i = 0; i < count; i++) {
        const Type& type = ClassName();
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
    if (filled == nodes.size())
        return false;
    for (auto& component : nodes[filled]->Components()) {
        Fields(component->GetType(), component.get());
        FieldsChanged(*component);
    }
    filled++;
    return true;
}

float AssetReader::Progress() const {
    return nodes.empty() ? 1 : static_cast<float>(filled) / static_cast<float>(nodes.size());
}
