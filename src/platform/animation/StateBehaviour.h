#pragma once
#include "platform/content/Record.h"

class Animator;

// A record that an animator's state or machine names, and that hears when it is entered and left.
class StateBehaviour : public Record {
    DESCRIBED(StateBehaviour)

public:
    virtual void OnStateEnter(Animator&, int /*layer*/) {}
    virtual void OnStateLeave(Animator&, int /*layer*/) {}
    virtual void OnMachineEnter(Animator&, int /*layer*/) {} // before the machine chooses its first state
    virtual void OnMachineLeave(Animator&, int /*layer*/) {}
};
