#pragma once
#include "engine/CExtendedBehaviourBase.h"

class PointerInput;

// Hears fingers from the first scene to the end of the game. A finger that trembles on a sharp screen is no drag yet.
class CEventSystem final : public CExtendedBehaviourBase {
    DESCRIBED(CEventSystem)

public:
    static PointerInput* Current();

protected:
    void OnCreate() override;
    void OnStart() override;
};
