#pragma once
#include "platform/scene/Component.h"

class RectTransform;

// Base of panels that adapt to the safe area of the screen.
class CUiSafeAreaBase : public Component {
    DESCRIBED(CUiSafeAreaBase)

public:
    // In pixels, with y from the bottom. On iOS the lower inset is limited to 25 pixels.
    static Rect SafeArea();

    void Refresh(); // if the area has changed
    void ForceRefresh();

protected:
    void OnCreate() override;
    void OnUpdate() override;
    virtual void ApplySafeArea(const Rect& r);

    RectTransform* Panel() const { return panel.Get(); }

    // authored: the edges that follow the area
    bool top = true;
    bool bottom = true;
    bool left = true;
    bool right = true;

private:
    Ref<RectTransform> panel;
    Rect lastSafeArea{};
};
