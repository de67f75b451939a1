#pragma once
#include "data/ids/EProductId.h"
#include "engine/CExtendedBehaviour.h"
#include "platform/maths/Maths.h"

class CLuckyWheelMenu;
class CMultiImage;
class CanvasGroup;
class Text;
class Transform;
struct CProductInternalStore;
struct CProductStore;

// An offer of spins below the lucky wheel, for gold, energy, an ad or money.
class CLuckyWheelDeal final : public CExtendedBehaviour {
    DESCRIBED(CLuckyWheelDeal)

public:
    void Init(CLuckyWheelMenu& newParentMenu);
    void SetAppearance();
    bool CanBuy() const; // shows the reason if not
    void Buy();
    bool IsForAd() const { return productId == EProductId::LuckyWhhelForAd; }

private:
    int Spins() const;
    void ShowPrice(const CProductInternalStore& product);
    void ShowPrice(const CProductStore& product);
    void BuyForAd();
    void BuyInternal(const CProductInternalStore& product);
    void Order(Transform& start); // the spins' particles start there

    // authored
    EProductId productId = EProductId::None;
    Ref<CMultiImage> currencyIcon; // images: gold, silver, energy
    Ref<Text> coinsPriceText, RealMoneyPriceText, adsLeftText;
    Ref<Text> numberOfSpins; // optional
    Ref<CanvasGroup> AdCG, CoinsCg, RealMoneyCG;
    Color unavailableColor = Color::white;

    Ref<CLuckyWheelMenu> parentMenu;
};
