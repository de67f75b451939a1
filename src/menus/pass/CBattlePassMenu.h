#pragma once
#include "menus/main/CPageOverMap.h"
#include "net/records/CTransportBattlePass.h"
#include "platform/animation/Tween.h"
#include "ui/screens/CCountdown.h"
#include "ui/screens/CVandScrollTabContent.h"

class CBattlePassExtraRewards;
class CBattlePassPooledScrollRect;
class CBattlePassReward;
class CExpirationMenuOverlay;
class CGetBatlePassDataResponse;
class CMenuPreloader;
class CMenuSourceMarker;
class CMultiImage;
class CUiSwitchableButton;
class Slider;
class Text;

// The season's pass: kills lead from tier to tier, and each tier has a reward for everybody and one for those who
// bought the premium pass. After the last tier come extra crates.
class CBattlePassMenu final : public CPageOverMap<CVandScrollTabContent> {
    DESCRIBED(CBattlePassMenu)

public:
    struct CBattlePassLineData {
        int index; // of the tier, from 0
    };

    void Init(CVandTabsMenu* menu, int index) override;
    void Open() override;
    void Close() override;
    void OnOpenEnd() override;
    void OnCloseStart() override;

    // Asks the server for the season, and opens the page while it waits. A fresh look scrolls to what is new.
    void RequestData(bool justOpened);
    bool IsLoading() const;
    void Buy(); // the premium pass

    int CurrentLevel() const; // the tier, from 1
    bool IsReached(int index) const { return index < CurrentLevel() - (isLineMoving ? 1 : 0); }
    // Or just being claimed. Extra crates follow the free tiers.
    bool IsClaimed(int index, bool isPremium) const;
    // What the server has chosen for this tier, or null: then the table's own.
    const STransportBattlePassReward* DynamicReward(int index, bool isPremium) const;
    int PassId() const { return season.passId; }
    bool IsKnown() const { return isKnown; }
    int GoldenSafeGold() const { return goldenSafe; }
    // After a claim: complete lists, and what the crate has put into the safe.
    void RefreshRewards(const std::vector<int>& claimedFree, const std::vector<int>& claimedPremium, int safeGold);

    // For whoever leads the player to a reward: null while its row isn't shown.
    CBattlePassReward* GetFreeRewardAtIndex(int index) const;

private:
    void SetData(const CGetBatlePassDataResponse& answer, bool justOpened);
    void SetSeason(bool justOpened);
    void RefreshAll(); // looks that follow the account
    void SetMenuBar();
    void SetNotify();
    void SetTimer();
    void SetPremium();
    Routine CallForPremium();
    int UnclaimedRewards() const;
    Vec3 GetLevelLinePosition(int index) const;

    void button_BuyNextTier();
    void BuyNextTier();
    void OnNextTier();
    void OnTierCame(); // or won't

    // authored
    Ref<Text> headerLevel, headerSliderText, seasonText, timer, premiumPriceText, goldenSafeGold;
    Ref<SceneObject> headerKills; // what is counted: a skull before the number
    Ref<Slider> headerSlider;
    Ref<Button> buyButton;
    Ref<SceneObject> premiumOffer, premiumOwned;
    Ref<SceneObject> safeLock; // opened by the premium pass
    Ref<RectTransform> levelLine;
    Ref<CUiSwitchableButton> unlockTierButton;
    Ref<CMenuPreloader> preloader;
    Ref<CExpirationMenuOverlay> expiredOverlay;
    Ref<CBattlePassExtraRewards> extraRewards;

    // authored; the gauge on the map
    Ref<Button> menuBar;
    Ref<CMultiImage> menuBarBackground;
    Ref<Text> menuLevel, sliderText, notifyTime;
    Ref<SceneObject> menuKills;
    Ref<Slider> slider;
    Ref<CMenuSourceMarker> marker;
    Ref<CanvasGroup> notifyCG;

    CTransportBattlePass season;
    bool isKnown = false; // whether the server has told of it
    int goldenSafe = 0;
    std::vector<CBattlePassLineData> linesData;
    Ref<CBattlePassPooledScrollRect> pool;
    CCountdown countdown;
    Tween punch;               // of the notice
    RoutineHandle call;        // for the premium pass
    int lastRequest = 0;       // only its answer counts
    bool isTierComing = false; // bought, and its line is still on its way
    bool isLineMoving = false; // to it
};
