#pragma once
#include "platform/scene/Component.h"

class RectTransform;

// Base of what keeps a panel clear of notches and home bars, or takes it back there.
class CUiSafeAreaBase : public Component {
    DESCRIBED(CUiSafeAreaBase)

public:
    // In screen pixels, y from the bottom. The home bar of some phones takes no more than 25 of them.
    static Rect SafeArea();

    void Refresh(); // when the area has changed
    void ForceRefresh();

protected:
    void OnCreate() override;
    void OnUpdate() override;
    virtual void ApplySafeArea(const Rect& r);

    RectTransform* Panel() const { return panel.Get(); }

    // authored: which edges follow the area
    bool top = true;
    bool bottom = true;
    bool left = true;
    bool right = true;

private:
    Ref<RectTransform> panel;
    Rect lastSafeArea{};
};
