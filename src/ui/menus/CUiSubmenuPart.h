#pragma once
#include "platform/scene/Component.h"
#include "ui/menus/IMenuPart.h"

// Keeps one component of its object switched on from the start of the menu's opening to the end of its closing.
template <class Switched> class CUiSubmenuPart : public Component, public IMenuPart {
    DESCRIBED_TEMPLATE(CUiSubmenuPart, Component)

public:
    void InitMenuPart() override { scroll = Get<Switched>(); }
    void OnMenuOpenStart() override { Switch(true); }
    void OnMenuOpenEnd() override {}
    void OnMenuCloseStart() override {}
    void OnMenuCloseEnd() override { Switch(false); }

private:
    void Switch(bool on) {
        if (scroll)
            scroll->SetEnabled(on);
    }
    Ref<Switched> scroll;
};
