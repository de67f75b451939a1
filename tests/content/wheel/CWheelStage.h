#pragma once
#include "engine/CExtendedBehaviour.h"

// The page of the lucky wheel with spins to play, and buttons that spoil the next answer or let time run out.
class CWheelStage final : public CExtendedBehaviour {
    DESCRIBED(CWheelStage)

public:
    void button_Late();
    void button_Refused();
    void button_Lost();
    void button_EventEnds();
    void button_BoosterEnds(); // each in ten seconds

protected:
    void OnStart() override;

private:
    Routine Begin();
};
