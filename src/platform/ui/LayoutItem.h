#pragma once
#include "platform/scene/Component.h"

// Overrides how a layout group treats this object.
class LayoutItem final : public Component {
    DESCRIBED(LayoutItem)

public:
    bool IsIgnored() const { return ignored; }
    void SetIgnored(bool on);
    Vec2 MinSize() const { return minSize; }
    void SetMinSize(Vec2 size);
    // Negative: determined by the object itself.
    Vec2 PreferredSize() const { return preferredSize; }
    void SetPreferredSize(Vec2 size);

protected:
    void OnFields() override;
    void OnEnable() override;
    void OnDisable() override;

private:
    // authored
    bool ignored = false;
    Vec2 minSize;
    Vec2 preferredSize{-1, -1};
};
