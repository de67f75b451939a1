#pragma once
#include "data/ids/EProductId.h"
#include "menus/rewards/CRewardAnimationPlayer.h"
#include "services/ECurrencyModificationSource.h"
#include "ui/screens/CCountdown.h"
#include "ui/screens/CVandScrollTabContent.h"
#include "ui/screens/IPageWithMarkers.h"

class CBestFreePackEver;
class CBuyDailyDealResponse;
class CChampionOffer;
class CExpirationMenuOverlay;
class CFreeCrateBase;
class CGoldOffers;
class CLocationsPackOffer;
class CRewardSeenResponse;
class CSpecialGunOffer;
class CTreasureMapShopButton;
class CValidatePurchaseEnergyForAdResponse;
class CVandDailyDeal;
class CVandStoreButton;
class Text;
struct CProductInternalStore;

// The shop page. Its cards only show products; purchases are in BuyForGold.cpp, BuyEnergy.cpp and BuyDeals.cpp.
class CShopMenu final : public CVandScrollTabContent, public IPageWithMarkers {
    DESCRIBED(CShopMenu)

public:
    void Init(CVandTabsMenu* menu, int index) override;
    void Open() override;
    void Close() override;
    void Refresh();
    void RefreshMarkers() override { Refresh(); }
    void OnConfirm(const CRewardSeenResponse& response);

    // Play any reward of the main menu, whichever page it comes from.
    static Routine AnimateReward(CRewardAnimationQueue::Animation reward);
    static Routine AnimateCoins(CRewardAnimationPlayer::Coins reward);
    static Routine AnimateChest(CRewardAnimationPlayer::Crate reward);

    // Cards to which other pages lead the player
    CVandDailyDeal* GetDailyDeal(std::string_view guid) const;
    std::vector<RectTransform*> GetAllCratesTransforms() const;
    RectTransform* EnergyForAdTransform() const;
    RectTransform* dailyDealsTransform() const;

    bool OffersExpired() const { return dealsCountdown.IsOver(); } // two minutes before the deals really end

private:
    bool IsBusy() const; // one purchase at a time, except for daily deals
    void InitCards();
    void SetDealsAndProducts(); // refreshes all cards
    void StartDealsTimer();
    void Begin(EProductId product) { purchaseInProgress = product; }
    void End() { purchaseInProgress = EProductId::None; }

    void button_BuyProduct(const CVandStoreButton& card, ECurrencyModificationSource source);
    void BuyInternalProduct(const CProductInternalStore& product, ECurrencyModificationSource source, Transform* from);

    void BuyEnergy(const CVandStoreButton& card);
    void BuyEnergyForGold(const CProductInternalStore& product, Transform* from);
    void BuyEnergyForAd(Transform* from);
    void OnEnergyAdComplete(Transform* from);
    void OnValidateEnergyForAd(const CValidatePurchaseEnergyForAdResponse& response);
    static bool CheckRoomForEnergy(); // false: a tooltip tells why

    void button_DailyDeal(CVandDailyDeal& newDeal);
    void BuyDailyDealStart(const std::string& guid); // plays an ad first if the deal was bought before
    void BuyDailyDealFinalize(const std::string& guid);
    void OnConfirmDailyDeal(const CBuyDailyDealResponse& response);

    // authored
    std::vector<Ref<CVandStoreButton>> currencyButtons, chestButtons;
    std::vector<Ref<CVandDailyDeal>> dailyDealButtons;
    Ref<CVandStoreButton> energyForAd, energy25ForGold, energy5ForGold;
    Ref<CFreeCrateBase> freeCrate, crateForAd;
    Ref<CLocationsPackOffer> locationsPack;
    Ref<CBestFreePackEver> bestFreePackEver;
    Ref<CSpecialGunOffer> specialGun;
    Ref<CChampionOffer> championOffer;
    Ref<CTreasureMapShopButton> treasureMapButton;
    Ref<CGoldOffers> goldOffers;
    Ref<Text> dealsTimer;
    std::vector<Ref<CExpirationMenuOverlay>> expirationOverlays;
    Ref<SceneObject> adsActive;

    CCountdown dealsCountdown;
    int64_t dealsEnd = -1; // end time of the running countdown
    EProductId purchaseInProgress = EProductId::None;
};
