#pragma once
#include "platform/core/Log.h"
#include <utility>
#include <vector>

// A list that is filled again every frame. It keeps its memory when cleared; if it has to grow, it logs a warning. The
// slots below Count are in use.
template <class T> class CNonAllocArray {
public:
    explicit CNonAllocArray(int size) : array(static_cast<size_t>(size)) {}

    // False if there was no room. That can't happen with `resize`.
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
    // Resets all slots but keeps Count.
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
