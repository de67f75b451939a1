#pragma once
#include "menus/main/EMenuMain.h"
#include "ui/menus/CMenuBase.h"

// Base of the menus that open above the pages, with their id:
//
//     class CRateUsMenu final : public CMenuMainBase<EMenuMain::RateUs> { DESCRIBED(CRateUsMenu) ... };
template <EMenuMain Menu> class CMenuMainBase : public CMenuBase {
public:
    int GetMenuId() const override { return static_cast<int>(Menu); }
    const EnumType& GetMenuEnumType() const override { return EnumOf<EMenuMain>(); }
};
