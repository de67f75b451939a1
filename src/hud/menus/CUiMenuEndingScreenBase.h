#pragma once
#include "data/ids/EBoosterEffectType.h"
#include "hud/menus/AdOffer.h"
#include "hud/menus/CMenuIngameBase.h"

class CButton;
class CMultiImage;
class CTweener;
class CUiSheetParticleModule;
class Text;
enum class EAdSources : int32_t;

// The end screen of a run: its rewards, ads that multiply them, and the button to the main menu. It only displays: the
// server computes the rewards from the run's totals and the watched ads.
class CUiMenuEndingScreenBase : public CMenuIngameBase {
    DESCRIBED(CUiMenuEndingScreenBase)

public:
    // The part of an amount that comes from a booster.
    struct CEndingScreenBoost {
        DESCRIBED(CEndingScreenBoost)
        void Init(bool isActive, int value, float animDelay);
        void SetTextValue(int value) const;

        Ref<CanvasGroup> holder;
        Ref<Text> text;
    };

    EMenuResult CanCloseByEscape() override { return EMenuResult::Denied; }
    EMenuResult CanClose() override { return EMenuResult::Denied; } // only the menu button leaves it
    CMenuBase& Init(CMenuManagerBase& manager, bool isResourceMenu) override;

    int GetSilver() const;
    int GetBaseScrap() const;
    int GetXpForBattle() const;

protected:
    void MenuOpenStart() override;
    void MenuCloseEnd() override;
    virtual void Repaint(); // call once: also sends the run's analytics

    static int RoomsCount();  // rooms in this chapter and game mode
    static int ScrapFactor(); // of the account's scrap boost
    static int Bonus(float share, int amount);

    // authored
    Ref<Text> scrapText;
    CEndingScreenBoost scrapBoost;

private:
    struct SCountUp;
    struct SOffer { // a reward that an ad multiplies
        Ref<CButton> button;
        Ref<CTweener> pulse;
        AdOffer ad{};
    };
    void OnButtonDoubleCoinsRewardClick();
    void OnButtonDoubleScrapOrXpRewardClick();
    void OnMenuButtonClick();
    void OnAdAnswered();
    void SaveEnd();
    void GoToMenu();
    void LeaveTutorial();
    void OfferAds();
    void Offer(SOffer& offer, bool isMade);
    void SetShown(const SOffer& offer, bool state);
    void SendAnalytics(int rooms);
    void AskForAd(SOffer& offer, EAdSources source, SCountUp reward);
    Routine CountUp(SCountUp what);

    // authored
    Ref<CButton> goToMenuButton;
    Ref<CButton> doubleRewardCoinsButton;
    Ref<CButton> doubleRewardScrapButton; // for scrap or experience
    Ref<Text> multipleRewardForAdTextCoins;
    Ref<Text> multipleRewardForAdTextScrap;
    Ref<CTweener> doubleRewardCoinsPulseTween;
    Ref<CTweener> doubleRewardScrapOrXpPulseTween;
    Ref<CMultiImage> doubleRewardScrapOrXpIcon; // 0: experience, 1: scrap
    Ref<Text> coinsBonusText;
    CEndingScreenBoost coinsBoost;
    Ref<Text> xpBonusText;
    CEndingScreenBoost xpBoost;
    Ref<Text> roomProgressText;
    Ref<CUiSheetParticleModule> particleModuleCoins;
    Ref<CUiSheetParticleModule> particleModuleScrap;
    Ref<CUiSheetParticleModule> particleModuleXp;
    Ref<RectTransform> particleModuleCoinsStartPos;
    Ref<RectTransform> particleModuleCoinsTargetPos;
    Ref<RectTransform> particleModuleScrapOrXpStartPos;
    Ref<RectTransform> particleModuleScrapTargetPos;
    Ref<RectTransform> particleModuleXpTargetPos;

    SOffer coinsOffer;
    SOffer secondOffer; // for scrap or experience
    bool doubleRewardABtestIsScrap = false;
    bool isAskingForAd = false; // an interstitial before leaving
    bool leavesAfterAd = false; // the menu button was pressed during an ad: leave after its reward was paid
    bool hasLeft = false;
    CBlockers::Hold missionEnd;
};
