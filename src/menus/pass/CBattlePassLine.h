/*
 * Declares the row for one battle pass tier and the scroll list that reuses such rows. Since Set
 * can give a row another tier, index holds the current one for Refresh, and the reference from
 * FreeReward belongs to the row, not to a tier.
 */
#pragma once
#include "menus/pass/CBattlePassMenu.h"
#include "ui/screens/CScrollRectPool.h"
#include "ui/screens/CScrollRow.h"

// A row with a tier and its two rewards.
class CBattlePassLine final : public CScrollRow<CBattlePassMenu::CBattlePassLineData> {
    DESCRIBED(CBattlePassLine)

public:
    void Init() override;
    void Set(int index, const CBattlePassMenu::CBattlePassLineData& data) override;
    void Refresh();

    CBattlePassReward& FreeReward() const { return *freeReward; }

private:
    // authored
    Ref<Text> number;
    Ref<CMultiImage> medal; // the second image means reached
    Ref<CBattlePassReward> freeReward, premiumReward;

    int index = 0;
};

class CBattlePassPooledScrollRect final
    : public CScrollRectPool<CBattlePassLine, CBattlePassMenu::CBattlePassLineData> {
    DESCRIBED(CBattlePassPooledScrollRect)
};
