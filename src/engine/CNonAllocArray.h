#pragma once
#include "platform/core/Log.h"
#include <utility>
#include <vector>

// A list that a battle fills anew each frame: made once, cleared without freeing, grown only when it must, and then
// the log says so. Slots from 0 to Count are in use.
template <class T> class CNonAllocArray {
public:
    explicit CNonAllocArray(int size) : array(static_cast<size_t>(size)) {}

    // Whether the item found a place; with `resize` it always does.
    bool Add(T item, bool resize = true) {
        if (Count >= MaxLenght()) {
            if (!resize) {
                Log::Warning("Nedostatek místa v poli - objekt bude discártnut");
                return false;
            }
            Log::Warning("Přeteklo pole - musí se resizovat");
            array.resize(array.empty() ? 1 : array.size() * 2);
        }
        array[static_cast<size_t>(Count++)] = std::move(item);
        return true;
    }

    void Clear() { Count = 0; }
    // Empties every slot and leaves Count as it is.
    void ClearAndNullFull() {
        for (T& slot : array)
            slot = T();
    }

    T& operator[](int index) { return array[static_cast<size_t>(index)]; }
    const T& operator[](int index) const { return array[static_cast<size_t>(index)]; }
    T* begin() { return array.data(); }
    T* end() { return array.data() + Count; }
    int MaxLenght() const { return static_cast<int>(array.size()); }

    int Count = 0;

private:
    std::vector<T> array;
};
