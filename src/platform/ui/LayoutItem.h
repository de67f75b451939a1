#pragma once
#include "platform/scene/Component.h"

// Overrides how a layout group treats this object.
class LayoutItem final : public Component {
    DESCRIBED(LayoutItem)

public:
    bool IsIgnored() const { return ignored; }
    void SetIgnored(bool on);
    Vec2 MinSize() const { return minSize; }

protected:
    void OnFields() override;
    void OnEnable() override;
    void OnDisable() override;

private:
    // authored
    bool ignored = false;
    Vec2 minSize;
};
