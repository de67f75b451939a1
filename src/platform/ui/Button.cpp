/*
 * Handles presses of a button and shows its state by tinting. Pressing darkens the graphics that
 * belong to the button and notes them in a list shared by all buttons; releasing, disabling or
 * making it not interactable turns them white again. ShowState comes after either step, because it
 * decides the final tint of the button's own graphic.
 */
#include "platform/ui/Button.h"
#include "platform/core/Change.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/Graphic.h"
#include "platform/ui/PointerEvent.h"

DESCRIBE(Button, Component)
    FIELDS(interactable, pressedColor, disabledColor, clicked)
END

namespace {
// Everything on a pressed button darkens with it, since the button's own graphic is often transparent or covered.
struct Darkened {
    const Button* by;
    Ref<Graphic> graphic;
};
std::vector<Darkened> darkened;

void Lighten(const Button& button) {
    for (const Darkened& entry : darkened)
        if (entry.by == &button && entry.graphic)
            entry.graphic->SetTint(Color::white);
    // Entries whose graphic is gone are dropped too, whichever button they belong to.
    std::erase_if(darkened, [&](const Darkened& entry) { return entry.by == &button || !entry.graphic; });
}
void Darken(const Button& button) {
    // Removes what an earlier press noted, so that no graphic is listed twice for this button.
    Lighten(button);
    for (Graphic* graphic : button.AllInChildren<Graphic>(true))
        if (graphic->InParents<Button>(true) == &button) { // a button inside this one shows its own state
            graphic->SetTint(button.PressedColor());
            darkened.push_back({&button, graphic});
        }
}
} // namespace

void Button::SetInteractable(bool on) {
    if (!Change(interactable, on))
        return;
    // This also whitens the button's own graphic, so ShowState must follow to apply disabledColor.
    // isPressed may still be true, but ShowState ignores it while the button isn't interactable.
    if (!on)
        Lighten(*this);
    ShowState();
}

bool Button::CanBePressed() const { return IsWorking() && interactable && CanvasGroup::AllowsPress(*this); }

void Button::Press() {
    if (CanBePressed())
        clicked();
}

void Button::OnPointerDown(PointerEvent& event) {
    if (event.button != 0)
        return;
    isPressed = CanBePressed();
    if (isPressed)
        Darken(*this);
    ShowState();
}
void Button::OnPointerUp(PointerEvent& event) {
    if (event.button != 0)
        return;
    isPressed = false;
    Lighten(*this);
    ShowState();
}
void Button::OnClick(PointerEvent& event) {
    if (event.button == 0)
        Press();
}

void Button::OnFields() { ShowState(); }
void Button::OnEnable() { ShowState(); }
void Button::OnDisable() {
    if (std::exchange(isPressed, false))
        Lighten(*this);
    ShowState();
}

void Button::ShowState() {
    Graphic* graphic = Get<Graphic>();
    if (!graphic)
        return;
    if (!interactable && TintsWhenDisabled())
        graphic->SetTint(disabledColor);
    else
        graphic->SetTint(isPressed && interactable ? pressedColor : Color::white);
}
