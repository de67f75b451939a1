#pragma once

// Comparison and hash of integer keys.
namespace IntDictionaryComparer {
constexpr bool Equals(int x, int y) { return x == y; }
constexpr int GetHashCode(int x) { return x; }
} // namespace IntDictionaryComparer
