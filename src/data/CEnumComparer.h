#pragma once
#include <cstdint>

// Ids are the same when their numbers are, and a number is its own hash.
template <class E> struct CEnumComparer {
    static bool Equals(E pX, E pY) { return pX == pY; }
    static int32_t GetHashCode(E pObj) { return static_cast<int32_t>(pObj); }

    // the same for the standard containers
    bool operator()(E pX, E pY) const { return Equals(pX, pY); }
    size_t operator()(E pObj) const { return static_cast<size_t>(GetHashCode(pObj)); }
};
