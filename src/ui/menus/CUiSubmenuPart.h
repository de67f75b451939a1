#pragma once
#include "platform/scene/Component.h"
#include "ui/menus/IMenuPart.h"

// Enables a component on the same object while the menu is open, including its animations.
template <class Switched> class CUiSubmenuPart : public Component, public IMenuPart {
    DESCRIBED_TEMPLATE(CUiSubmenuPart, Component)

public:
    void InitMenuPart() override { part = Get<Switched>(); }
    void OnMenuOpenStart() override { Switch(true); }
    void OnMenuOpenEnd() override {}
    void OnMenuCloseStart() override {}
    void OnMenuCloseEnd() override { Switch(false); }

private:
    void Switch(bool on) {
        if (part)
            part->SetEnabled(on);
    }
    Ref<Switched> part;
};
