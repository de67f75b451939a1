/*
 * Gives an object of each type that can be made random values, writes it as JSON, reads that text
 * into a second object and copies the fields straight into a third. Both must then write exactly
 * the same text as the first, so no type needs a comparison operator. The values come from a
 * recursive walk over the type descriptions, which a depth count ends for types that contain
 * themselves.
 */
#include "platform/maths/Maths.h"
#include "platform/storage/Json.h"
#include "platform/storage/JsonReader.h"
#include "platform/text/Text.h"
#include <cstring>
#include <gtest/gtest.h>
#include <random>

namespace {
// Gives every saved field a random value.
class Scrambler {
public:
    // A base is filled at the same depth as its derived type, since both are one object. Nested
    // records, list items, map entries and owned objects are one level deeper.
    void Record(const Type& type, void* record, int depth) {
        if (type.base)
            Record(*type.base, record, depth);
        for (const Field& field : type.fields)
            if (!IsRuntimeOnly(*field.type))
                Value(*field.type, field.In(record), depth);
    }

private:
    void Value(const ValueType& type, void* value, int depth) {
        switch (type.kind) {
        case ValueKind::Bool:
            *static_cast<bool*>(value) = random() & 1;
            break;
        case ValueKind::Integer:
        case ValueKind::Mask: {
            // Only the first type.size bytes are taken, so these kinds must not be larger than 8
            // bytes.
            uint64_t bits = random();
            std::memcpy(value, &bits, type.size);
            break;
        }
        case ValueKind::Enumeration: {
            // A listed value is chosen instead of random bits, so the field never holds a number
            // the enumeration doesn't have.
            auto values = type.enumeration().values;
            int64_t chosen = values[random() % values.size()];
            std::memcpy(value, &chosen, type.size);
            break;
        }
        case ValueKind::Float:
        case ValueKind::Floats:
        case ValueKind::Color:
            // A count of 0 still writes one float. The values lie between 0 and about 184.
            for (uint32_t i = 0; i < std::max(type.count, 1u); i++)
                static_cast<float*>(value)[i] = static_cast<float>(random()) / 1e17f;
            break;
        case ValueKind::Double:
            *static_cast<double*>(value) = static_cast<double>(random()) / 1e15;
            break;
        // The quotation marks make the writer escape the text and the reader undo it.
        case ValueKind::Text:
            *static_cast<std::string*>(value) = "a \"text\" " + ToText(random());
            break;
        case ValueKind::Curve:
            static_cast<Curve*>(value)->keys = {{0, 1, {}}, {2, 0.1f, 3.0f}};
            break;
        case ValueKind::Record:
            Record(type.type(), value, depth + 1);
            break;
        case ValueKind::Optional:
        case ValueKind::List:
            // Cleared first, so it ends up with exactly one element, or with none from depth 3 on.
            type.clear(value);
            if (depth < 3)
                Value(*type.element, type.append(value), depth + 1);
            break;
        case ValueKind::Array:
            // The depth stays the same, as an array of fixed size can't contain itself.
            for (size_t i = 0; i < type.count; i++)
                Value(*type.element, type.at(value, i), depth);
            break;
        case ValueKind::Map:
            if (depth < 3)
                Entry(type, value, depth);
            break;
        case ValueKind::Owned:
            // Stays null from depth 3 on, and for types that can't be made.
            type.own(value, nullptr);
            if (depth < 3 && type.type().make) {
                type.own(value, type.type().make());
                Record(type.type(), type.owned(value), depth + 1);
            }
            break;
        case ValueKind::Reference:
        case ValueKind::Listeners:
            break;
        }
    }

    // The key is built in a raw buffer, so its type must fit into 64 bytes. It has to live until
    // put has returned the place of the value, and is destroyed by hand.
    void Entry(const ValueType& type, void* map, int depth) {
        alignas(std::max_align_t) std::byte key[64];
        type.key->construct(key);
        Value(*type.key, key, depth);
        Value(*type.element, type.put(map, key), depth + 1);
        type.key->destruct(key);
    }

    // The fixed seed gives the same sequence of numbers in each run, so a failure can be repeated.
    std::mt19937_64 random{1};
};

class Made {
public:
    explicit Made(const Type& type) : type(type), record(type.make()) {}
    // A copy would drop the same record twice.
    Made(const Made&) = delete;
    ~Made() { type.drop(record); }
    const Type& type;
    void* record;
};
} // namespace

TEST(Serialization, EveryClassSurvivesWritingReadingAndCopying) {
    Scrambler scrambler;
    for (const Type* type : Type::All()) {
        if (!type->make)
            continue;
        Made first(*type), read(*type), copied(*type);
        scrambler.Record(*type, first.record, 0);
        std::string text = Json::WriteRecord(*type, first.record), why;
        EXPECT_TRUE(Json::FillRecord(*type, read.record, text, &why)) << type->name << ", " << why;
        EXPECT_EQ(Json::WriteRecord(*type, read.record), text) << type->name;
        // Copies from the first object, not from the one that was read, so an error in reading
        // can't show up as one in copying.
        CopyFields(*type, copied.record, first.record);
        EXPECT_EQ(Json::WriteRecord(*type, copied.record), text) << type->name;
    }
}
