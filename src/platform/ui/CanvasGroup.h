#pragma once
#include "platform/animation/VisibilityGroup.h"
#include "platform/scene/Component.h"

// Sets opacity, interactivity and pointer handling of everything below it. Nested groups combine.
class CanvasGroup final : public Component, public VisibilityGroup {
    DESCRIBED(CanvasGroup)

public:
    // At 0 nothing is drawn, but pointers are still received.
    float Alpha() const { return alpha; }
    void SetAlpha(float newAlpha);
    bool IsInteractable() const { return interactable; }
    void SetInteractable(bool on) { interactable = on; }
    bool CatchesPointer() const { return catchesPointer; }
    void SetCatchesPointer(bool on);
    // Neither visible nor touchable: everything below it is skipped.
    bool IsHidden() const { return alpha <= 0 && !catchesPointer; }
    bool HidesContent() const override { return IsEnabled() && IsHidden(); }

    // False if a group on the object or above it is not interactable.
    static bool AllowsPress(const Component& component);

protected:
    void OnFields() override;
    void OnEnable() override;
    void OnDisable() override;

private:
    void UpdateVisibility();

    // authored
    float alpha = 1;
    bool interactable = true;
    bool catchesPointer = true;

    bool wasHidden = false;
};
