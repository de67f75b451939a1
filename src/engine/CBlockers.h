#pragma once
#include "platform/core/Delegate.h"
#include <algorithm>
#include <vector>

// The blockers of something: game time, a door, the end of a mission. It continues when none is left.
//
//     CBlockers::Hold door;                 // a member, or a local variable of a routine
//     Level().AddMoveNextRoomBlocker(door); // until door.Release() or the end of `door`
class CBlockers {
public:
    // A blocker. It can be in one set at a time.
    class Hold {
    public:
        Hold() = default;
        Hold(const Hold&) = delete;
        Hold& operator=(const Hold&) = delete;
        ~Hold() { Release(); }
        void Release() {
            if (held)
                held->Remove(*this);
        }

    private:
        friend CBlockers;
        CBlockers* held = nullptr;
    };

    CBlockers() = default;
    explicit CBlockers(Delegate<> onChanged) : changed(std::move(onChanged)) {}
    CBlockers(const CBlockers&) = delete;
    CBlockers& operator=(const CBlockers&) = delete;
    ~CBlockers() { Forget(); }

    void Add(Hold& hold) {
        if (hold.held == this)
            return;
        hold.Release();
        hold.held = this;
        holds.push_back(&hold);
        changed();
    }
    void Set(Hold& hold, bool state) { state ? Add(hold) : Remove(hold); }
    void Clear() {
        Forget();
        changed();
    }
    bool IsEmpty() const { return holds.empty(); }
    size_t Count() const { return holds.size(); }

private:
    void Remove(Hold& hold) {
        if (hold.held != this)
            return;
        hold.held = nullptr;
        std::erase(holds, &hold);
        changed();
    }
    void Forget() {
        for (Hold* hold : holds)
            hold->held = nullptr;
        holds.clear();
    }

    std::vector<Hold*> holds;
    Delegate<> changed;
};
