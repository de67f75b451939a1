#pragma once
#include "platform/scene/Component.h"

// Calls its listeners when it is clicked. Tints its own graphic by its state.
class Button : public Component {
    DESCRIBED(Button)

public:
    bool IsInteractable() const { return interactable; }
    void SetInteractable(bool on);
    const Color& PressedColor() const { return pressedColor; }
    const Color& DisabledColor() const { return disabledColor; }

    // Acts like a click if the button can be pressed.
    void Press();
    // True if the button and all groups above it are interactable.
    bool CanBePressed() const;

    Listeners<> clicked;

    void OnPointerDown(PointerEvent& event) override;
    void OnPointerUp(PointerEvent& event) override;
    void OnClick(PointerEvent& event) override;

protected:
    void OnFields() override;
    void OnEnable() override;
    void OnDisable() override;

    // False if a derived class shows the disabled state itself.
    virtual bool TintsWhenDisabled() const { return true; }

private:
    void ShowState();

    // authored
    bool interactable = true;
    Color pressedColor{0.8f, 0.8f, 0.8f, 1};
    Color disabledColor = Color::white;

    bool isPressed = false;
};
