// Searches in lists, by value or by a part of the elements: FindIn(items, id, &SItem::id).
#pragma once
#include <functional>
#include <iterator>

// The first match; null if there is none.
template <class List, class V, class Part = std::identity>
constexpr auto FindIn(List& list, const V& value, Part part = {}) -> decltype(&*std::begin(list)) {
    for (auto& element : list)
        if (std::invoke(part, element) == value)
            return &element;
    return nullptr;
}

template <class List, class V, class Part = std::identity>
constexpr bool Contains(const List& list, const V& value, Part part = {}) {
    for (const auto& element : list)
        if (std::invoke(part, element) == value)
            return true;
    return false;
}
