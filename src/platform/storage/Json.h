#pragma once
#include "platform/core/Describe.h"
#include <optional>
#include <string>
#include <string_view>
#include <type_traits>

// Converts described records to JSON and back, for files and messages. Callable from any thread.
namespace Json {

std::string WriteValue(const ValueType& type, const void* value);
std::string WriteRecord(const Type& type, const void* record);
bool FillValue(const ValueType& type, void* value, std::string_view text, std::string* why);
bool FillRecord(const Type& type, void* record, std::string_view text, std::string* why);

// The record's actual class, even if T is a base.
template <class T> const Type& ClassOf(const T& record) {
    if constexpr (std::is_polymorphic_v<T>)
        if (const Type* own = Type::Of(typeid(record)))
            return *own;
    return TypeOf<T>();
}

// Compact; fields of the base class first, in their listed order.
template <class T> std::string Write(const T& record) {
    if constexpr (IsDescribed<T>)
        return WriteRecord(ClassOf(record), &record);
    else
        return WriteValue(ValueOf<T>::value, &record);
}

// False if the text is invalid; values read until then are kept.
template <class T> bool Fill(T& record, std::string_view text, std::string* why = nullptr) {
    if constexpr (IsDescribed<T>)
        return FillRecord(ClassOf(record), &record, text, why);
    else
        return FillValue(ValueOf<T>::value, &record, text, why);
}

template <class T> std::optional<T> Read(std::string_view text) {
    std::optional<T> record(std::in_place);
    if (!Fill(*record, text))
        record.reset();
    return record;
}

bool IsObject(std::string_view text);

} // namespace Json
