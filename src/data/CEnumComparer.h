#pragma once
#include <cstdint>

// Ids are the same when their numbers are, and a number is its own hash.
template <class E> struct CEnumComparer {
    static bool Equals(E x, E y) { return x == y; }
    static int32_t GetHashCode(E obj) { return static_cast<int32_t>(obj); }

    // the same for the standard containers
    bool operator()(E x, E y) const { return Equals(x, y); }
    size_t operator()(E obj) const { return static_cast<size_t>(GetHashCode(obj)); }
};
