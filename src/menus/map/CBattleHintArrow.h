#pragma once
#include "engine/CExtendedBehaviour.h"
#include "platform/animation/Tween.h"

// An arrow above the battle button, shown before a player's first runs.
class CBattleHintArrow final : public CExtendedBehaviour {
    DESCRIBED(CBattleHintArrow)

public:
    void Activate(bool state);

private:
    Tween tween;
};
