#pragma once
#include <algorithm>
#include <vector>

// Who holds something up: game time, a door, the end of a mission. It goes on when nobody is left. Only identities
// count; nobody in here is ever touched.
class CBlockers {
public:
    void Add(const void* blocker) {
        if (!Has(blocker))
            blockers.push_back(blocker);
    }
    void Remove(const void* blocker) { std::erase(blockers, blocker); }
    void Set(const void* blocker, bool state) { state ? Add(blocker) : Remove(blocker); }
    void Clear() { blockers.clear(); }
    bool Has(const void* blocker) const { return std::ranges::find(blockers, blocker) != blockers.end(); }
    bool IsEmpty() const { return blockers.empty(); }
    size_t Count() const { return blockers.size(); }

private:
    std::vector<const void*> blockers;
};
