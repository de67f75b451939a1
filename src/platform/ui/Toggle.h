#pragma once
#include "platform/ui/Button.h"

// A switch that changes with each click.
class Toggle : public Button {
    DESCRIBED(Toggle)

public:
    bool IsOn() const { return on; }
    void SetOn(bool newOn);

    Listeners<bool> changed;

    void OnClick(PointerEvent& event) override;

protected:
    void OnFields() override;
    void OnCreate() override;

private:
    void ShowMarks();

    // authored
    bool on = false;
    Ref<SceneObject> onMark;  // shown while on
    Ref<SceneObject> offMark; // shown while off
};
