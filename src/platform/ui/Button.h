#pragma once
#include "platform/scene/Component.h"

class Graphic;

// Something to press. Its own graphic takes the tint of its state.
class Button : public Component {
    DESCRIBED(Button)

public:
    bool IsInteractable() const { return interactable; }
    void SetInteractable(bool on);
    const Color& PressedColor() const { return pressedColor; }
    const Color& DisabledColor() const { return disabledColor; }
    void SetDisabledColor(const Color& color);

    // As if clicked; nothing while it cannot be pressed.
    void Press();
    // Interactable itself, and by all groups above.
    bool CanBePressed() const;

    Listeners<> clicked;

    void OnPointerDown(PointerEvent& event) override;
    void OnPointerUp(PointerEvent& event) override;
    void OnClick(PointerEvent& event) override;

protected:
    void OnFields() override;
    void OnEnable() override;
    void OnDisable() override;

    // False where a derived button shows by itself that it cannot be pressed.
    virtual bool TintsWhenDisabled() const { return true; }

private:
    void ShowState();

    // authored
    bool interactable = true;
    Color pressedColor{0.8f, 0.8f, 0.8f, 1};
    Color disabledColor = Color::white;

    bool isPressed = false;
};
