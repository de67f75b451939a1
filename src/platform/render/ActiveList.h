/*
 * Keeps pointers in a dense array in which each item knows its own slot, so that removal needs no
 * search. Items must begin with a negative activeIndex.
 */
#pragma once
#include <vector>

// Enabled components of one kind, in no particular order. Each stores its index.
template <class T> class ActiveList {
public:
    void Add(T& item) {
        if (item.activeIndex >= 0)
            return;
        item.activeIndex = static_cast<int>(items.size());
        items.push_back(&item);
    }
    void Remove(T& item) {
        if (item.activeIndex < 0)
            return;
        auto activeIndex = static_cast<size_t>(item.activeIndex);
        // The last item fills the gap. -1 is set afterwards because the last item may be this one.
        items[activeIndex] = items.back();
        items[activeIndex]->activeIndex = item.activeIndex;
        items.pop_back();
        item.activeIndex = -1;
    }
    auto begin() const { return items.begin(); }
    auto end() const { return items.end(); }
    size_t Size() const { return items.size(); }

private:
    std::vector<T*> items;
};
