#pragma once
#include "app/menus/EMenuPersistent.h"
#include "ui/menus/CMenuBase.h"

// A menu that is available in all scenes.
class CUiMenuPersistent : public CMenuBase {
    DESCRIBED(CUiMenuPersistent)

public:
    int GetMenuId() const override { return static_cast<int>(menuId); }
    const EnumType& GetMenuEnumType() const override { return EnumOf<EMenuPersistent>(); }

private:
    EMenuPersistent menuId = EMenuPersistent::None; // authored
};
