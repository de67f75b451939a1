#pragma once
#include "engine/CExtendedBehaviour.h"

// The page of the lucky wheel with spins to play, and buttons that let time run out.
class CWheelDemo final : public CExtendedBehaviour {
    DESCRIBED(CWheelDemo)

public:
    void Open();               // once the server stands
    void button_EventEnds();   // in ten seconds
    void button_BoosterEnds(); // each in ten seconds
    void button_PackComes();   // the next one, at the map's edge
    void button_PackEnds();    // those that are there, in five minutes

private:
    Routine OpenPage();
};
