#pragma once
#include "menus/shop/CFreeCrateBase.h"

// A free crate, every few hours.
class CFreeCrate final : public CFreeCrateBase {
    DESCRIBED(CFreeCrate)

protected:
    ERewardId Reward() const override { return ERewardId::FreeCrate; }
    int64_t NextTime() const override;
    void Take() override;
};
