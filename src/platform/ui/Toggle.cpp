/*
 * Keeps an on/off state on top of a button. Clicks change it through SetOn, which switches the
 * marks before it calls the listeners; OnFields and OnCreate refresh the marks without calling
 * them.
 */
#include "platform/ui/Toggle.h"
#include "platform/core/Change.h"
#include "platform/ui/PointerEvent.h"

DESCRIBE(Toggle, Button)
    FIELDS(on, onMark, offMark, changed)
END

void Toggle::SetOn(bool newOn) {
    if (!Change(on, newOn))
        return;
    ShowMarks();
    changed(on);
}

void Toggle::OnClick(PointerEvent& event) {
    if (event.button == 0 && CanBePressed())
        SetOn(!on);
    Button::OnClick(event);
}

void Toggle::OnFields() {
    Button::OnFields();
    ShowMarks();
}
void Toggle::OnCreate() { ShowMarks(); }

void Toggle::ShowMarks() {
    if (onMark)
        onMark->SetActive(on);
    if (offMark)
        offMark->SetActive(!on);
}
