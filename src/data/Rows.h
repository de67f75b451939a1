// Access to the rows of a table. Exceptions name what is missing.
#pragma once
#include "platform/core/Errors.h"
#include "platform/core/OrderedMap.h"
#include "platform/text/Text.h"
#include <string>
#include <string_view>
#include <vector>

template <class K, class V> const V& RowOf(std::string_view table, const OrderedMap<K, V>& rows, K id) {
    if (const V* row = rows.Find(id))
        return *row;
    throw KeyNotFound(std::string(table) + " has no row " + EnumName(id));
}

template <class V> const V& EntryOf(std::string_view list, const std::vector<V>& entries, int index) {
    if (index >= 0 && static_cast<size_t>(index) < entries.size())
        return entries[static_cast<size_t>(index)];
    throw IndexOutOfRange(std::string(list) + " has no entry " + ToText(index));
}

// Null if the index is too high; throws if it is negative.
template <class V> const V* EntryOrNone(std::string_view list, const std::vector<V>& entries, int index) {
    if (index >= 0 && static_cast<size_t>(index) >= entries.size())
        return nullptr;
    return &EntryOf(list, entries, index);
}

// Adds the row if it is missing.
template <class K, class V> V& RowOrNew(OrderedMap<K, V>& rows, K id) {
    V* row = rows.Find(id);
    return row ? *row : rows.Add(id, V());
}
