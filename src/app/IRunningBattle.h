#pragma once
#include "engine/CEvent.h"
#include <string>

// What other parts of the game may know about the running battle.
class IRunningBattle {
public:
    static IRunningBattle* Current() { return current; } // null if there is none
    // Call before the game restarts or closes, or the run would continue several rooms earlier.
    static void SaveCurrent() {
        if (current)
            current->SaveWithPurchases();
    }

    virtual int CurrentRound() const = 0; // from 0
    virtual std::string DescribeEvent() const = 0;
    virtual std::string DescribeRoom() const = 0; // room and fight, for testers; empty between rooms
    virtual void SaveWithPurchases() {}           // as it is now
    static inline CEvent<> OnRoomDescribed;       // of any battle

protected:
    IRunningBattle() { current = this; }
    virtual ~IRunningBattle() {
        if (current == this)
            current = nullptr;
    }

private:
    static inline IRunningBattle* current = nullptr;
};
