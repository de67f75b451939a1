/*
 * Runs `clicked` when a button is clicked, and tints its graphics to show whether it is pressed or
 * disabled. Pointer down decides whether a press begins, and pointer up or disabling the button
 * ends it. The click checks again through Press, since the button may have been switched off in
 * the meantime.
 */
#include "platform/interface/Button.h"
#include "platform/core/Change.h"
#include "platform/interface/CanvasGroup.h"
#include "platform/interface/Graphic.h"
#include "platform/interface/PointerEvent.h"

DESCRIBE(Button, Component)
    FIELDS(interactable, pressedColor, disabledColor, clicked)
END

void Button::SetInteractable(bool on) {
    if (Change(interactable, on))
        ShowState();
}
void Button::SetDisabledColor(const Color& color) {
    disabledColor = color;
    ShowState();
}

bool Button::CanBePressed() const { return IsWorking() && interactable && CanvasGroup::AllowsPress(*this); }

void Button::Press() {
    if (CanBePressed())
        clicked();
}

// What stands on it darkens with it: its own graphic is often clear, or covered.
static void TintParts(const Button& button, const Color& tint) {
    // Graphics that belong to another button inside this one are left out, so that it keeps its
    // own tint.
    for (Graphic* part : button.AllInChildren<Graphic>(true))
        if (part->InParents<Button>(true) == &button)
            part->SetTint(tint);
}

void Button::OnPointerDown(PointerEvent& event) {
    if (event.button != 0)
        return;
    isPressed = CanBePressed();
    if (isPressed)
        TintParts(*this, pressedColor);
    ShowState();
}
void Button::OnPointerUp(PointerEvent& event) {
    if (event.button != 0)
        return;
    // Asks isPressed and not CanBePressed: if the button was switched off during the press, its
    // parts must still turn white again.
    if (isPressed)
        TintParts(*this, Color::white);
    isPressed = false;
    ShowState();
}
void Button::OnClick(PointerEvent& event) {
    if (event.button == 0)
        Press();
}

void Button::OnFields() { ShowState(); }
void Button::OnEnable() { ShowState(); }
void Button::OnDisable() {
    if (isPressed)
        TintParts(*this, Color::white);
    isPressed = false;
    ShowState();
}

void Button::ShowState() {
    Graphic* graphic = Get<Graphic>();
    if (!graphic)
        return;
    // Being disabled comes before being pressed, as isPressed can still be true when
    // `interactable` is switched off.
    if (!interactable && TintsWhenDisabled())
        graphic->SetTint(disabledColor);
    else
        graphic->SetTint(isPressed && interactable ? pressedColor : Color::white);
}
