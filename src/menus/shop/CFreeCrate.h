#pragma once
#include "menus/shop/CFreeCrateBase.h"

// Every few hours there is one for free.
class CFreeCrate final : public CFreeCrateBase {
    DESCRIBED(CFreeCrate)

protected:
    ERewardId Reward() const override { return ERewardId::FreeCrate; }
    int64_t NextTime() const override;
    void Take() override;
};
