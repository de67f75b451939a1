/*
 * Holds an on/off state, shows it through two optional marks and tells the listeners when SetOn
 * changes it; clicks go the same way.
 */
#include "platform/interface/Toggle.h"
#include "platform/core/Change.h"
#include "platform/interface/CanvasGroup.h"
#include "platform/interface/PointerEvent.h"

DESCRIBE(Toggle, Component)
    FIELDS(on, interactable, onMark, offMark, changed)
END

void Toggle::SetOn(bool newOn) {
    if (!Change(on, newOn))
        return;
    // The marks switch first, so listeners already find them in the new state.
    ShowState();
    changed(on);
}

void Toggle::OnClick(PointerEvent& event) {
    if (event.button == 0 && interactable && CanvasGroup::AllowsPress(*this))
        SetOn(!on);
}

// Refreshes the marks without calling the listeners.
void Toggle::OnFields() { ShowState(); }
void Toggle::OnCreate() { ShowState(); }

void Toggle::ShowState() {
    if (onMark)
        onMark->SetActive(on);
    if (offMark)
        offMark->SetActive(!on);
}
