#pragma once
#include "menus/shop/CFreeCrateBase.h"

// A crate for an ad, once an hour.
class CCrateForAd final : public CFreeCrateBase {
    DESCRIBED(CCrateForAd)

public:
    bool IsAvailable() const;

protected:
    ERewardId Reward() const override { return ERewardId::AdRewardCrate; }
    int64_t NextTime() const override;
    void Take() override;
};
