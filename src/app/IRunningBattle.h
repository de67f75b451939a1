#pragma once
#include "engine/CEvent.h"
#include <string>

// What the rest of the game may know of the battle that is being played.
class IRunningBattle {
public:
    static IRunningBattle* Current() { return current; } // null while there is none

    virtual int CurrentRound() const = 0; // counted from 0
    virtual std::string DescribeEvent() const = 0;
    virtual std::string DescribeRoom() const = 0; // and the fight in it, for those who test; empty between rooms
    CEvent<> OnRoomDescribed;

protected:
    IRunningBattle() { current = this; }
    virtual ~IRunningBattle() {
        if (current == this)
            current = nullptr;
    }

private:
    static inline IRunningBattle* current = nullptr;
};
