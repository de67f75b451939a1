#pragma once
#include "menus/main/EMenuMain.h"
#include "ui/menus/CMenuBase.h"

// What opens over the pages of the main menu, by its number there:
//
//     class CRateUsMenu final : public CMenuMainBase<EMenuMain::RateUs> { DESCRIBED(CRateUsMenu) ... };
template <EMenuMain Menu> class CMenuMainBase : public CMenuBase {
public:
    int GetMenuId() const override { return static_cast<int>(Menu); }
    const EnumType& GetMenuEnumType() const override { return EnumOf<EMenuMain>(); }
};
