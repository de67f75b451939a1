#pragma once
#include "data/ids/EAdType.h"
#include "menus/shop/CVandStoreButton.h"

// A product paid with an ad, a limited number of times a day.
class CVandStoreAdButton final : public CVandStoreButton {
    DESCRIBED(CVandStoreAdButton)

public:
    void SetAppearance() override;

protected:
    bool SwitchFunc() const override;

private:
    EAdType adType = EAdType::None; // authored

    Offers::Shown<int> shownUses;
};
