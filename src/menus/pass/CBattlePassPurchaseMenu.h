#pragma once
#include "menus/main/EMenuMain.h"
#include "ui/menus/CMenuBase.h"

class Text;

// Sells the season's premium pass for money.
class CBattlePassPurchaseMenu final : public CMenuBase {
    DESCRIBED(CBattlePassPurchaseMenu)

public:
    int GetMenuId() const override { return static_cast<int>(EMenuMain::BattlePassPurchase); }
    const EnumType& GetMenuEnumType() const override { return EnumOf<EMenuMain>(); }
    void Buy();
    void Exit() { QueuCloseThisMenu(); }

protected:
    void MenuOpenStart() override;

private:
    // authored
    Ref<Text> seasonText, price, energyBonusText, moreScrapText;
};
