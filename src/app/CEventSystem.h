#pragma once
#include "engine/CExtendedBehaviourBase.h"

class PointerInput;

// Handles touches in all scenes. The drag threshold depends on the screen's resolution.
class CEventSystem final : public CExtendedBehaviourBase {
    DESCRIBED(CEventSystem)

public:
    static PointerInput* Current();

protected:
    void OnCreate() override;
    void OnStart() override;
};
