#pragma once
#include "platform/scene/Component.h"

// A switch that each click turns.
class Toggle : public Component {
    DESCRIBED(Toggle)

public:
    bool IsOn() const { return on; }
    void SetOn(bool newOn);
    bool IsInteractable() const { return interactable; }
    void SetInteractable(bool newInteractable) { interactable = newInteractable; }

    Listeners<bool> changed;

    void OnClick(PointerEvent& event) override;

protected:
    void OnFields() override;
    void OnCreate() override;

private:
    void ShowState();

    // authored
    bool on = false;
    bool interactable = true;
    Ref<SceneObject> onMark;  // shown while on
    Ref<SceneObject> offMark; // shown while off
};
