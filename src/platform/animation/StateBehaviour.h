#pragma once
#include "platform/content/Record.h"

class Animator;

// Base of records that are notified when an animator enters or leaves a state or machine.
class StateBehaviour : public Record {
    DESCRIBED(StateBehaviour)

public:
    virtual void OnStateEnter(Animator&, int /*layer*/) {}
    virtual void OnStateLeave(Animator&, int /*layer*/) {}
    virtual void OnMachineEnter(Animator&, int /*layer*/) {} // before the machine selects its first state
    virtual void OnMachineLeave(Animator&, int /*layer*/) {}
};
