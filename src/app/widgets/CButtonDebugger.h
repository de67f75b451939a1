#pragma once
#include "platform/core/Delegate.h"

class Button;

// Adds and removes button listeners. Accepts null buttons.
class CButtonDebugger {
public:
    static void OnClickAddListener(Button* button, Delegate<> action);
    static void OnClickRemoveListener(Button* button, const Delegate<>& action);
    static void OnClickRemoveAllListeners(Button* button); // keeps the authored listeners
};
