#include "platform/storage/Json.h"
#include "platform/core/Integers.h"
#include "platform/maths/Maths.h"
#include "platform/storage/JsonReader.h"
#include "platform/text/Utf8.h"
#include <charconv>
#include <cmath>
#include <cstring>
#include <limits>

namespace {
class Writer {
public:
    std::string text;

    void Record(const Type& type, const void* record, const char* className = nullptr) {
        text += '{';
        if (className) {
            Name("class");
            Text(className);
            text += ',';
        }
        Fields(type, record);
        Close('}');
    }

    void Value(const ValueType& type, const void* value) {
        switch (type.kind) {
        case ValueKind::Bool:
            text += *static_cast<const bool*>(value) ? "true" : "false";
            break;
        case ValueKind::Integer:
        case ValueKind::Enumeration:
        case ValueKind::Mask:
            Integer(type, value);
            break;
        case ValueKind::Float:
            Number(*static_cast<const float*>(value));
            break;
        case ValueKind::Double:
            Number(*static_cast<const double*>(value));
            break;
        case ValueKind::Text:
            Text(*static_cast<const std::string*>(value));
            break;
        case ValueKind::Floats:
        case ValueKind::Color:
            Numbers(static_cast<const float*>(value), type.count);
            break;
        case ValueKind::Record:
            Record(type.type(), value);
            break;
        case ValueKind::Optional:
            if (type.length(value))
                Value(*type.element, type.at(const_cast<void*>(value), 0));
            else
                text += "null";
            break;
        case ValueKind::List:
        case ValueKind::Array:
            text += '[';
            for (size_t i = 0, count = type.length(value); i < count; i++) {
                Value(*type.element, type.at(const_cast<void*>(value), i));
                text += ',';
            }
            Close(']');
            break;
        case ValueKind::Map:
            text += '{';
            for (size_t i = 0, count = type.length(value); i < count; i++) {
                Key(*type.key, type.keyAt(value, i));
                Value(*type.element, type.at(const_cast<void*>(value), i));
                text += ',';
            }
            Close('}');
            break;
        case ValueKind::Owned:
            if (const Type* own = type.ownedType(value))
                Record(*own, type.owned(value), own == &type.type() ? nullptr : own->name);
            else
                text += "null";
            break;
        case ValueKind::Curve:
            text += '[';
            for (const CurveKey& key : static_cast<const Curve*>(value)->keys) {
                float numbers[] = {key.time, key.value, key.slope.value_or(0)};
                Numbers(numbers, key.slope ? 3 : 2);
                text += ',';
            }
            Close(']');
            break;
        case ValueKind::Reference:
        case ValueKind::Listeners:
            text += "null";
            break;
        }
    }

private:
    void Fields(const Type& type, const void* record) {
        if (type.base)
            Fields(*type.base, record);
        for (const Field& field : type.fields) {
            if (IsRuntimeOnly(*field.type))
                continue;
            Name(field.name);
            Value(*field.type, field.In(record));
            text += ',';
        }
    }

    // Replaces the comma after the last item.
    void Close(char bracket) {
        if (text.back() == ',')
            text.back() = bracket;
        else
            text += bracket;
    }

    void Name(std::string_view name) { ((text += '"') += name) += "\":"; }

    void Key(const ValueType& type, const void* key) {
        if (type.kind == ValueKind::Text) {
            Text(*static_cast<const std::string*>(key));
        } else {
            text += '"';
            Integer(type, key);
            text += '"';
        }
        text += ':';
    }

    template <class N> void Digits(N number) {
        char digits[32];
        text.append(digits, std::to_chars(digits, digits + sizeof digits, number).ptr);
    }

    void Integer(const ValueType& type, const void* value) {
        WithInteger(type, [&](auto number) {
            std::memcpy(&number, value, sizeof number);
            Digits(number);
        });
    }

    // JSON has no infinity and no NaN. Writing them would make a whole save unreadable.
    template <class F> void Number(F number) {
        constexpr F largest = std::numeric_limits<F>::max();
        Digits(std::isnan(number) ? F(0) : std::clamp(number, -largest, largest));
    }

    void Numbers(const float* numbers, size_t count) {
        text += '[';
        for (size_t i = 0; i < count; i++) {
            Number(numbers[i]);
            text += ',';
        }
        Close(']');
    }

    void Text(std::string_view written) {
        text += '"';
        size_t plain = 0; // start of the part that needs no escaping
        for (size_t i = 0; i < written.size();) {
            size_t length = CharacterSize(written.substr(i));
            if (length > 0 && written[i] != '"' && written[i] != '\\' && static_cast<uint8_t>(written[i]) >= ' ') {
                i += length;
                continue;
            }
            text.append(written, plain, i - plain);
            if (length > 0)
                Escaped(written[i]);
            else
                text += "\uFFFD";
            plain = ++i;
        }
        text.append(written, plain);
        text += '"';
    }

    void Escaped(char c) {
        static constexpr std::string_view special = "\"\\\n\r\t\b\f";
        static constexpr std::string_view letters = "\"\\nrtbf";
        size_t known = special.find(c);
        text += '\\';
        if (known != special.npos) {
            text += letters[known];
            return;
        }
        static constexpr char digits[] = "0123456789abcdef";
        text += "u00";
        text += digits[c >> 4];
        text += digits[c & 15];
    }
};

template <class F> bool FillWith(std::string_view text, std::string* why, F fill) {
    JsonNode root;
    bool good = ParseJson(text, root, why, false);
    JsonReader filler;
    if (good || root.Is(JsonNode::Kind::Object)) {
        bool filled = fill(filler, root);
        if (good && !filled && why)
            *why = filler.Why();
        good &= filled;
    }
    return good;
}
} // namespace

std::string Json::WriteValue(const ValueType& type, const void* value) {
    Writer writer;
    writer.Value(type, value);
    return std::move(writer.text);
}

std::string Json::WriteRecord(const Type& type, const void* record) {
    Writer writer;
    writer.Record(type, record);
    return std::move(writer.text);
}

bool Json::FillValue(const ValueType& type, void* value, std::string_view text, std::string* why) {
    return FillWith(text, why,
                    [&](JsonReader& filler, const JsonNode& root) { return filler.FillValue(type, value, root); });
}

bool Json::FillRecord(const Type& type, void* record, std::string_view text, std::string* why) {
    return FillWith(text, why,
                    [&](JsonReader& filler, const JsonNode& root) { return filler.Fill(type, record, root); });
}

bool Json::IsObject(std::string_view text) {
    auto root = ParseJson(text);
    return root && root->Is(JsonNode::Kind::Object);
}
