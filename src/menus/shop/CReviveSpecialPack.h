#pragma once
#include "menus/shop/COfferCardBase.h"
#include "menus/shop/Offers.h"

class CMultiImage;
class Text;
struct CTransportRewardData;

// Packs that are sold only during a run, when gold is needed immediately.
class CReviveSpecialPack final : public COfferCardBase {
    DESCRIBED(CReviveSpecialPack)

public:
    using OnPurchase = std::function<void(const CTransportRewardData&)>;
    void Init(OnPurchase newOnPurchaseComplete);

protected:
    void Find(std::vector<int>& offers) const override;
    void Draw(int offer) override;

private:
    void BuyPack();

    // authored; one of the three groups shows what the pack contains besides gold
    Ref<Button> buyButton;
    Ref<Text> priceText, goldText;
    Ref<CanvasGroup> silverCG, singleRewardCG, doubleRewardCG;
    Ref<Text> silverText, singleRewardAmountText, doubleRewardWheelsText, doubleRewardWaterText;
    Ref<CMultiImage> singleRewardIcon; // holy water, wheel spins

    OnPurchase onPurchaseComplete;
    Offers::Shown<std::pair<int, EChapterId>> shown;
};
