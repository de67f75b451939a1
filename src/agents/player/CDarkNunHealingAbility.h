#pragma once
#include "engine/CExtendedBehaviour.h"

class CRoomControllerBase;

// After every sixth room the dark nun's prayer heals the hero.
class CDarkNunHealingAbility final : public CExtendedBehaviour {
    DESCRIBED(CDarkNunHealingAbility)

public:
    void Init();
    static bool DoDarkNunHealInCurrentRound();

private:
    void OnRoomCompleted(CRoomControllerBase* room, bool wasInitiallyCompleted);
    Routine DoDelayedHeal(float delay, int amount);
};
