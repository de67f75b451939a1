#pragma once
#include "hud/menus/CMenuIngameBase.h"

class CUiMenuAirDropElementInfo;

// Lists the abilities that an air drop may contain. Opens over CUiMenuAirDrop, which pauses the run.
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
