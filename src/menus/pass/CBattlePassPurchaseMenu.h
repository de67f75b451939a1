#pragma once
#include "menus/main/CMenuMainBase.h"

class Text;

// Sells the season's premium pass for money.
class CBattlePassPurchaseMenu final : public CMenuMainBase<EMenuMain::BattlePassPurchase> {
    DESCRIBED(CBattlePassPurchaseMenu)

public:
    void Buy();
    void Exit() { QueuCloseThisMenu(); }

protected:
    void MenuOpenStart() override;

private:
    // authored
    Ref<Text> seasonText, price, energyBonusText, moreScrapText;
};
