#pragma once
#include "engine/CExtendedBehaviour.h"
#include "platform/animation/Tween.h"

// Bobs above the battle button before a player's first runs.
class CBattleHintArrow final : public CExtendedBehaviour {
    DESCRIBED(CBattleHintArrow)

public:
    void Activate(bool state);

private:
    Tween tween;
};
