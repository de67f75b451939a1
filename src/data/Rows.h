// How the tables look up their rows: what must be there is named when it is missing.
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

// None past the end; an index below the start is a mistake.
template <class V> const V* EntryOrNone(std::string_view list, const std::vector<V>& entries, int index) {
    if (index >= 0 && static_cast<size_t>(index) >= entries.size())
        return nullptr;
    return &EntryOf(list, entries, index);
}

// The value of a key, made on first use.
template <class K, class V> V& RowOrNew(OrderedMap<K, V>& rows, K id) {
    V* row = rows.Find(id);
    return row ? *row : rows.Add(id, V());
}
