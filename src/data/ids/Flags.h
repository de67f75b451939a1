/*
 * Tests and joins flags through their underlying integers.
 */
#pragma once
#include <type_traits>

// Functions for enumerations with flags.
template <class E>
requires std::is_enum_v<E>
constexpr bool Has(E set, E flags) {
    // All the wanted bits must be set: 5 has 4, but not 6. Empty flags are in every set.
    auto wanted = static_cast<std::underlying_type_t<E>>(flags);
    return (static_cast<std::underlying_type_t<E>>(set) & wanted) == wanted;
}
template <class E>
requires std::is_enum_v<E>
constexpr bool Overlaps(E a, E b) {
    // One common bit is enough; None overlaps nothing.
    return (static_cast<std::underlying_type_t<E>>(a) & static_cast<std::underlying_type_t<E>>(b)) != 0;
}
template <class E, class... Others>
requires std::is_enum_v<E>
constexpr E Union(E first, Others... others) {
    return static_cast<E>(
        (static_cast<std::underlying_type_t<E>>(first) | ... | static_cast<std::underlying_type_t<E>>(others)));
}
