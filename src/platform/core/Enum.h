// Enumerations with readable names. Names and values are written once, in the enumeration itself.
#pragma once
#include "platform/core/Macros.h"
#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

struct EnumType {
    std::string_view name;
    std::span<const std::string_view> names;
    std::span<const int64_t> values;

    // The first name with this value, or its digits if there is none.
    std::string NameOf(int64_t value) const;
    bool HasName(int64_t value) const;
    // One name, or several joined by | whose values are combined.
    std::optional<int64_t> ValueOf(std::string_view text) const;
};

// The macro uses the list of enumerators twice: in the enumeration, and as local variables whose constructors record
// the values.
#define ENUM(E, U, ...) ENUM_(inline, E, U, __VA_ARGS__)
#define INNER_ENUM(E, U, ...) ENUM_(friend, E, U, __VA_ARGS__) // inside a class
#define ENUM_(SCOPE, E, U, ...)                                                                                        \
    enum class E : U { __VA_ARGS__ };                                                                                  \
    SCOPE const EnumType& DescribeEnum(E) {                                                                            \
        static const EnumTable table(#E, #__VA_ARGS__, [] { [[maybe_unused]] EnumValue __VA_ARGS__; });                \
        return table.type;                                                                                             \
    }

struct EnumValue {
    static inline thread_local std::vector<int64_t>* list;
    static inline thread_local int64_t next;
    EnumValue() : value(next) { Note(); }
    template <class I> EnumValue(I i) : value(static_cast<int64_t>(i)) { Note(); }
    EnumValue(const EnumValue& other) : value(other.value) { Note(); }
    operator int64_t() const { return value; }

private:
    void Note() {
        list->push_back(value);
        next = value + 1;
    }
    int64_t value;
};

// Splits the enumeration's text at its commas to get the names.
struct EnumTable {
    EnumTable(std::string_view name, std::string_view text, void (*note)());
    EnumTable(const EnumTable&) = delete;
    std::vector<int64_t> values;
    std::vector<std::string_view> names;
    EnumType type;
};

template <class E> const EnumType& EnumOf() { return DescribeEnum(E{}); }
template <class E> std::string EnumName(E value) { return EnumOf<E>().NameOf(static_cast<int64_t>(value)); }
template <class E> std::optional<E> EnumFrom(std::string_view text) {
    auto value = EnumOf<E>().ValueOf(text);
    return value ? std::optional(static_cast<E>(*value)) : std::nullopt;
}
template <class E> std::span<const E> EnumValues() {
    static const std::vector<E> values = [] {
        std::vector<E> all;
        for (int64_t value : EnumOf<E>().values)
            all.push_back(static_cast<E>(value));
        return all;
    }();
    return values;
}
