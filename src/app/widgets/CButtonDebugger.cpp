/*
 * Passes listener changes on to the button's click event and does nothing for a null button, so
 * callers needn't check optional buttons.
 */
#include "app/widgets/CButtonDebugger.h"
#include "platform/ui/Button.h"

void CButtonDebugger::OnClickAddListener(Button* button, Delegate<> action) {
    if (button)
        button->clicked.Add(std::move(action));
}
void CButtonDebugger::OnClickRemoveListener(Button* button, const Delegate<>& action) {
    if (button)
        button->clicked.Remove(action);
}
void CButtonDebugger::OnClickRemoveAllListeners(Button* button) {
    if (button)
        button->clicked.Clear();
}
