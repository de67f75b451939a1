#include "platform/storage/JsonReader.h"
#include "platform/core/Integers.h"
#include "platform/maths/Maths.h"
#include "platform/text/Text.h"
#include <charconv>
#include <cstring>
#include <limits>

using Kind = JsonNode::Kind;

namespace {
// Returns false if the number doesn't fit the type.
template <class Large> bool Store(const ValueType& type, void* value, Large number) {
    return WithInteger(type, [&]<class I>(I) {
        if (!std::in_range<I>(number))
            return false;
        I fitting = static_cast<I>(number);
        std::memcpy(value, &fitting, sizeof fitting);
        return true;
    });
}

bool IsNumber(const JsonNode& node) { return node.Is(Kind::Integer) || node.Is(Kind::Number); }
} // namespace

bool IsRuntimeOnly(const ValueType& type) {
    const ValueType* inner = &type;
    while (inner->element)
        inner = inner->element;
    return inner->kind == ValueKind::Reference || inner->kind == ValueKind::Listeners;
}

void JsonReader::Unknown(const Type&, std::string_view, const JsonNode&) {}

bool JsonReader::Allows(const Type&, const Field&, const void*, const JsonNode&) { return true; }

void JsonReader::ErrorAt(const JsonNode& node, std::string_view text) {
    if (why.empty())
        why = "line " + ToText(node.line) + ": " + std::string(text);
}

bool JsonReader::Refuse(const JsonNode& node, std::string_view text) {
    ErrorAt(node, text);
    return false;
}

bool JsonReader::Fill(const Type& type, void* record, const JsonNode& node) {
    if (!node.Is(Kind::Object))
        return Refuse(node, "an object is expected here");
    bool good = true;
    for (const JsonMember& member : node.Members()) {
        if (const Field* field = type.FindField(member.name))
            good &= FillValue(*field->type, field->In(record), member.value) &&
                    Allows(type, *field, field->In(record), member.value);
        else
            Unknown(type, member.name, member.value);
    }
    return good;
}

bool JsonReader::FillValue(const ValueType& type, void* value, const JsonNode& node) {
    switch (type.kind) {
    case ValueKind::Bool:
        if (!node.Is(Kind::Bool))
            return Refuse(node, "true or false is expected here");
        *static_cast<bool*>(value) = node.Bool();
        return true;
    case ValueKind::Enumeration:
        if (node.Is(Kind::Text)) { // names are accepted for files written by people
            std::optional<int64_t> number = type.enumeration().ValueOf(node.Text());
            return number ? Store(type, value, *number) : Refuse(node, "there is no '" + node.Text() + "'");
        }
        [[fallthrough]];
    case ValueKind::Integer:
    case ValueKind::Mask:
        return FillInteger(type, value, node);
    case ValueKind::Float:
        return FillFloats(static_cast<float*>(value), 1, node);
    case ValueKind::Double:
        if (!IsNumber(node))
            return Refuse(node, "a number is expected here");
        *static_cast<double*>(value) = node.Number();
        return true;
    case ValueKind::Text:
        if (!node.Is(Kind::Text) && !node.IsNull())
            return Refuse(node, "a text is expected here");
        *static_cast<std::string*>(value) = node.Text();
        return true;
    case ValueKind::Floats:
    case ValueKind::Color:
        return FillFloats(static_cast<float*>(value), type.count, node);
    case ValueKind::Record:
        // Replaces the record instead of merging: missing fields get their defaults.
        type.destruct(value);
        type.construct(value);
        return node.IsNull() || Fill(type.type(), value, node);
    case ValueKind::Optional:
        type.clear(value);
        return node.IsNull() || FillValue(*type.element, type.append(value), node);
    case ValueKind::List:
    case ValueKind::Array:
        return FillList(type, value, node);
    case ValueKind::Map:
        return FillMap(type, value, node);
    case ValueKind::Owned:
        return FillOwned(type, value, node);
    case ValueKind::Curve:
        return FillCurve(*static_cast<Curve*>(value), node);
    case ValueKind::Reference:
    case ValueKind::Listeners:
        break;
    }
    return true;
}

bool JsonReader::FillInteger(const ValueType& type, void* value, const JsonNode& node) {
    bool fits = false;
    if (auto* whole = std::get_if<int64_t>(&node.value))
        fits = Store(type, value, *whole);
    else if (auto* large = std::get_if<uint64_t>(&node.value))
        fits = Store(type, value, *large);
    else if (auto* number = std::get_if<double>(&node.value)) // 5.0 and 1e3 are integers, too
        fits = *number == std::trunc(*number) && std::abs(*number) < 0x1p63 &&
               Store(type, value, static_cast<int64_t>(*number));
    else
        return Refuse(node, "a whole number is expected here");
    return fits || Refuse(node, "this number does not fit");
}

bool JsonReader::FillFloats(float* values, size_t count, const JsonNode& node) {
    auto read = [&](float& to, const JsonNode& from) {
        if (!IsNumber(from))
            return Refuse(from, "a number is expected here");
        constexpr double largest = std::numeric_limits<float>::max();
        to = static_cast<float>(std::clamp(from.Number(), -largest, largest));
        return true;
    };
    if (count == 1 && !node.Is(Kind::List))
        return read(*values, node);
    if (node.Items().size() != count)
        return Refuse(node, "a list of " + ToText(count) + " numbers is expected here");
    bool good = true;
    for (size_t i = 0; i < count; i++)
        good &= read(values[i], node.Items()[i]);
    return good;
}

// Each key is [time, value] or [time, value, slope].
bool JsonReader::FillCurve(Curve& curve, const JsonNode& node) {
    if (!node.Is(Kind::List) && !node.IsNull())
        return Refuse(node, "a list of keys is expected here");
    curve.keys.clear();
    for (const JsonNode& key : node.Items()) {
        float numbers[3] = {};
        size_t count = std::clamp<size_t>(key.Items().size(), 2, 3);
        if (!FillFloats(numbers, count, key))
            return false;
        if (!curve.keys.empty() && numbers[0] < curve.keys.back().time)
            return Refuse(key, "the keys of a curve must be sorted by time");
        curve.keys.push_back({numbers[0], numbers[1], count == 3 ? std::optional(numbers[2]) : std::nullopt});
    }
    return true;
}

bool JsonReader::FillList(const ValueType& type, void* value, const JsonNode& node) {
    if (!node.Is(Kind::List) && !node.IsNull())
        return Refuse(node, "a list is expected here");
    if (type.clear)
        type.clear(value);
    else if (node.Items().size() > type.count)
        return Refuse(node, "at most " + ToText(type.count) + " items are expected here");
    bool good = true;
    for (size_t i = 0; i < node.Items().size(); i++)
        good &= FillValue(*type.element, type.append ? type.append(value) : type.at(value, i), node.Items()[i]);
    return good;
}

bool JsonReader::FillMap(const ValueType& type, void* value, const JsonNode& node) {
    if (!node.Is(Kind::Object) && !node.IsNull())
        return Refuse(node, "an object is expected here");
    if (!MergesRecords() || type.element->kind != ValueKind::Owned)
        type.clear(value);
    bool good = true;
    for (const JsonMember& member : node.Members()) {
        alignas(std::max_align_t) std::byte key[64];
        Require(type.key->size <= sizeof key, "the keys of a map are texts, numbers or enumerations");
        type.key->construct(key);
        good &= FillKey(*type.key, key, member) && FillValue(*type.element, type.put(value, key), member.value);
        type.key->destruct(key);
    }
    return good;
}

// The keys of a JSON object are always texts, also those that stand for numbers.
bool JsonReader::FillKey(const ValueType& type, void* key, const JsonMember& member) {
    int64_t number = 0;
    const char* end = member.name.data() + member.name.size();
    auto [stop, error] = std::from_chars(member.name.data(), end, number);
    const bool isNumber = error == std::errc() && stop == end;
    if (type.kind == ValueKind::Text || (type.kind == ValueKind::Enumeration && !isNumber))
        return FillValue(type, key, {member.value.line, member.name});
    return (isNumber && Store(type, key, number)) ||
           Refuse(member.value, "\"" + member.name + "\" is not a valid key of this map");
}

bool JsonReader::FillOwned(const ValueType& type, void* value, const JsonNode& node) {
    if (MergesRecords() && type.owned(value) && node.Is(Kind::Object) && !node.Find("class"))
        return Fill(*type.ownedType(value), type.owned(value), node);
    type.own(value, nullptr);
    if (node.IsNull())
        return true;
    const Type* made = &type.type();
    if (const JsonNode* name = node.Find("class")) {
        made = Type::Find(name->Text());
        if (!made)
            return Refuse(*name, "there is no class \"" + name->Text() + "\"");
        if (!made->IsA(type.type()))
            return Refuse(*name, "\"" + name->Text() + "\" isn't a " + type.type().name);
    }
    if (!made->make)
        return Refuse(node, std::string("a \"class\" derived from ") + made->name + " is expected here");
    void* record = made->make();
    type.own(value, record);
    return Fill(*made, record, node);
}
