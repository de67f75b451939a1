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

// The end of a run: what was won, an ad or two to win more of it, and the way home. It only shows: the server credits
// the run from its totals and from which ads were watched.
class CUiMenuEndingScreenBase : public CMenuIngameBase {
    DESCRIBED(CUiMenuEndingScreenBase)

public:
    // What a booster adds to an amount.
    struct CEndingScreenBoost {
        DESCRIBED(CEndingScreenBoost)
        void Init(bool isActive, int value, float animDelay);
        void SetTextValue(int value) const;

        Ref<CanvasGroup> holder;
        Ref<Text> text;
    };

    EMenuResult CanCloseByEscape() override { return EMenuResult::Denied; }
    EMenuResult CanClose() override { return EMenuResult::Denied; } // the only way leads home
    CMenuBase& Init(CMenuManagerBase& manager, bool isResourceMenu) override;

    int GetSilver() const;
    int GetBaseScrap() const;
    int GetXpForBattle() const;

protected:
    void MenuOpenStart() override;
    void MenuCloseEnd() override;
    virtual void Repaint();

    static int RoomsCount();  // of the chapter, in this kind of run
    static int ScrapFactor(); // of the account's boost
    static int Bonus(float share, int amount);

    // authored
    Ref<Text> scrapText;
    CEndingScreenBoost scrapBoost;

private:
    struct SCountUp;
    struct SOffer { // an ad for more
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
    Ref<CButton> doubleRewardScrapButton; // or experience
    Ref<Text> multipleRewardForAdTextCoins;
    Ref<Text> multipleRewardForAdTextScrap;
    Ref<CTweener> doubleRewardCoinsPulseTween;
    Ref<CTweener> doubleRewardScrapOrXpPulseTween;
    Ref<CMultiImage> doubleRewardScrapOrXpIcon; // experience, scrap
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
    SOffer secondOffer; // of scrap or experience
    bool doubleRewardABtestIsScrap = false;
    bool isAskingForAd = false; // before the way home
    bool leavesAfterAd = false; // home was pressed while an ad for more was under way: it is paid first
    bool hasLeft = false;
    CBlockers::Hold missionEnd;
};
