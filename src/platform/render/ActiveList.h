#pragma once
#include <vector>

// The working components of one kind, in no particular order. Each remembers its `place`.
template <class T> class ActiveList {
public:
    void Add(T& one) {
        if (one.place >= 0)
            return;
        one.place = static_cast<int>(all.size());
        all.push_back(&one);
    }
    void Remove(T& one) {
        if (one.place < 0)
            return;
        auto place = static_cast<size_t>(one.place);
        all[place] = all.back();
        all[place]->place = one.place;
        all.pop_back();
        one.place = -1;
    }
    auto begin() const { return all.begin(); }
    auto end() const { return all.end(); }
    size_t Size() const { return all.size(); }

private:
    std::vector<T*> all;
};
