#pragma once
#include "hud/menus/CMenuIngameBase.h"

class CUiMenuAirDropElementInfo;

// What an air drop may hold. It lies over the strip, which keeps the run at rest.
class CUiMenuAirDropInfo final : public CMenuIngameBase {
    DESCRIBED(CUiMenuAirDropInfo)

public:
    CMenuBase& Init(CMenuManagerBase& manager, bool isResourceMenu) override;
    void OnButtonBackClick() { QueuCloseThisMenu(); }

protected:
    void MenuOpenStart() override;

private:
    void BuildList();

    Ref<CUiMenuAirDropElementInfo> elementInfoTemplate; // authored

    std::vector<Ref<CUiMenuAirDropElementInfo>> airDropInfoAbilities;
};
