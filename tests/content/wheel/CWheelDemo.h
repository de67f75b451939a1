#pragma once
#include "engine/CExtendedBehaviour.h"

// The lucky wheel with spins left, and buttons that let its timers run out.
class CWheelDemo final : public CExtendedBehaviour {
    DESCRIBED(CWheelDemo)

public:
    void Open();               // when the server is ready
    void button_EventEnds();   // the event ends in ten seconds
    void button_BoosterEnds(); // the boosters end in ten seconds
    void button_PackComes();   // the next offer appears at the edge of the map
    void button_PackEnds();    // the current offers end in five minutes

private:
    Routine OpenPage();
};
