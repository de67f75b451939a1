#pragma once
#include "platform/animation/VisibilityGroup.h"
#include "platform/scene/Component.h"

// Fades, quiets and lets through everything below it at once. Groups inside one another are joined.
class CanvasGroup final : public Component, public VisibilityGroup {
    DESCRIBED(CanvasGroup)

public:
    // At 0 nothing is drawn; pointers are still taken.
    float Alpha() const { return alpha; }
    void SetAlpha(float newAlpha);
    bool IsInteractable() const { return interactable; }
    void SetInteractable(bool on) { interactable = on; }
    bool CatchesPointer() const { return catchesPointer; }
    void SetCatchesPointer(bool on);
    // Neither seen nor touched: what lies below costs nothing.
    bool IsHidden() const { return alpha <= 0 && !catchesPointer; }
    bool HidesContent() const override { return IsEnabled() && IsHidden(); }

    // False when a group at or above the component says so.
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
