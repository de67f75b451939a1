#pragma once
#include <cstdint>

// Compares and hashes ids by their number.
template <class E> struct CEnumComparer {
    static bool Equals(E x, E y) { return x == y; }
    static int32_t GetHashCode(E obj) { return static_cast<int32_t>(obj); }

    // for standard containers
    bool operator()(E x, E y) const { return Equals(x, y); }
    size_t operator()(E obj) const { return static_cast<size_t>(GetHashCode(obj)); }
};
