#pragma once
#include "platform/core/Delegate.h"

class Button;

// Wires buttons, also where one is left out.
class CButtonDebugger {
public:
    static void OnClickAddListener(Button* button, Delegate<> action);
    static void OnClickRemoveListener(Button* button, const Delegate<>& action);
    static void OnClickRemoveAllListeners(Button* button); // what content wired stays
};
