/*
 * Keeps the entries in a vector in insertion order and finds them by key. Small maps are searched
 * linearly; larger ones use a second vector as an open-addressing hash index, which holds
 * positions in the first. Append extends this index, while Remove has to rebuild it because later
 * entries move. Lookups accept other key types, such as a string literal for a string key.
 */
#pragma once
#include "platform/core/Enum.h"
#include "platform/core/Errors.h"
#include <cstdint>
#include <functional>
#include <sstream>
#include <string>
#include <type_traits>
#include <vector>

// A hash map that iterates in the order of insertion: `for (auto& [key, value] : map)`.
// A pointer to a value is valid until the next Add, Set or Remove.
template <class K, class V> class OrderedMap {
public:
    // The key must not be changed in place, since the index would still hold it under its old
    // hash.
    struct Entry {
        K key;
        V value;
    };

    OrderedMap() = default;
    // A key that occurs twice in the list throws DuplicateKey.
    OrderedMap(std::initializer_list<Entry> list) {
        for (const Entry& entry : list)
            Add(entry.key, entry.value);
    }

    template <class Q> V* Find(const Q& key) {
        size_t index = IndexOf(key);
        return index == notFound ? nullptr : &entries[index].value;
    }
    template <class Q> const V* Find(const Q& key) const { return const_cast<OrderedMap*>(this)->Find(key); }
    template <class Q> bool Has(const Q& key) const { return IndexOf(key) != notFound; }

    template <class Q> V& At(const Q& key) {
        if (V* value = Find(key))
            return *value;
        throw KeyNotFound("Key not found: " + KeyText(key));
    }
    template <class Q> const V& At(const Q& key) const { return const_cast<OrderedMap*>(this)->At(key); }

    V& Add(K key, V value) {
        if (Has(key))
            throw DuplicateKey("Key already exists: " + KeyText(key));
        return Append(std::move(key), std::move(value));
    }
    // A known key keeps its place in the order; only its value is replaced.
    V& Set(K key, V value) {
        if (V* known = Find(key))
            return *known = std::move(value);
        return Append(std::move(key), std::move(value));
    }
    template <class Q> bool Remove(const Q& key) {
        size_t index = IndexOf(key);
        if (index == notFound)
            return false;
        entries.erase(entries.begin() + static_cast<std::ptrdiff_t>(index));
        // Erasing shifts the later entries down by one, so stored positions are stale. This makes
        // Remove linear in the map's size.
        Rehash(slots.size());
        return true;
    }

    void Clear() {
        entries.clear();
        // Without slots the map is back to linear search until it outgrows `few` again.
        slots.clear();
    }
    size_t Size() const { return entries.size(); }
    bool IsEmpty() const { return entries.empty(); }
    Entry& EntryAt(size_t index) { return entries[index]; }
    const Entry& EntryAt(size_t index) const { return entries[index]; }
    auto begin() { return entries.begin(); }
    auto end() { return entries.end(); }
    auto begin() const { return entries.begin(); }
    auto end() const { return entries.end(); }

private:
    static constexpr size_t notFound = static_cast<size_t>(-1);
    static constexpr size_t few = 8; // up to this size the entries are searched one by one

    // A lookup type must hash and compare like the stored key. Strings all hash as string_view for
    // that reason. For integers the shift brings higher bits of the product down to where the slot
    // mask reads them.
    template <class Q> static size_t HashOf(const Q& key) {
        if constexpr (std::is_convertible_v<const Q&, std::string_view>)
            return std::hash<std::string_view>()(key);
        else if constexpr (std::is_enum_v<Q> || std::is_integral_v<Q>)
            return static_cast<size_t>(static_cast<uint64_t>(key) * 0x9E3779B97F4A7C15ull >> 20);
        else
            return std::hash<Q>()(key);
    }
    template <class Q> static std::string KeyText(const Q& key) {
        if constexpr (std::is_convertible_v<const Q&, std::string_view>)
            return std::string(std::string_view(key));
        else if constexpr (requires { DescribeEnum(key); })
            return EnumName(key);
        else if constexpr (std::is_integral_v<Q>)
            return std::to_string(key);
        else
            return "?";
    }

    template <class Q> size_t IndexOf(const Q& key) const {
        if (slots.empty()) {
            for (size_t i = 0; i < entries.size(); i++)
                if (entries[i].key == key)
                    return i;
            return notFound;
        }
        // Linear probing: an empty slot proves that the key is missing. The loop ends because at
        // least half of the slots are empty.
        for (size_t slot = HashOf(key) & (slots.size() - 1);; slot = (slot + 1) & (slots.size() - 1)) {
            if (slots[slot] == 0)
                return notFound;
            if (entries[slots[slot] - 1].key == key)
                return slots[slot] - 1;
        }
    }
    V& Append(K key, V value) {
        entries.push_back({std::move(key), std::move(value)});
        // The 9th entry creates 32 slots; the 17th makes 34 > 32 and doubles them to 64.
        if (entries.size() > few && entries.size() * 2 > slots.size())
            Rehash(std::max<size_t>(32, slots.size() * 2));
        else if (!slots.empty())
            AddSlot(entries.size() - 1);
        return entries.back().value;
    }
    void Rehash(size_t size) {
        // Size 0, from a Remove in a small map, leaves the index empty.
        slots.assign(size, 0);
        if (size)
            for (size_t i = 0; i < entries.size(); i++)
                AddSlot(i);
    }
    void AddSlot(size_t index) {
        size_t slot = HashOf(entries[index].key) & (slots.size() - 1);
        while (slots[slot] != 0)
            slot = (slot + 1) & (slots.size() - 1);
        // Stored plus one, because 0 marks an empty slot.
        slots[slot] = static_cast<uint32_t>(index + 1);
    }

    std::vector<Entry> entries;
    std::vector<uint32_t> slots; // index + 1 of an entry, by hash; the size is a power of two
};
