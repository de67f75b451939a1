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

// The battle pass of the season. Kills unlock tiers; each tier has a free reward and one for owners of the premium
// pass. Extra crates follow after the last tier.
class CBattlePassMenu final : public CPageOverMap<CVandScrollTabContent> {
    DESCRIBED(CBattlePassMenu)

public:
    struct CBattlePassLineData {
        int index; // tier, starting at 0
    };

    void Init(CVandTabsMenu* menu, int index) override;
    void Open() override;
    void Close() override;
    void OnOpenEnd() override;
    void OnCloseStart() override;

    // Requests the season from the server and opens the page. justOpened also scrolls to the current tier.
    void RequestData(bool justOpened);
    bool IsLoading() const;
    void Buy(); // opens the offer of the premium pass

    int CurrentLevel() const; // tier, starting at 1
    bool IsReached(int index) const { return index < CurrentLevel() - (isLineMoving ? 1 : 0); }
    // Also true while the claim is pending. The indices of the extra crates follow those of the free tiers.
    bool IsClaimed(int index, bool isPremium) const;
    // The item that the server has chosen for this tier; null: use the reward in the configuration.
    const STransportBattlePassReward* DynamicReward(int index, bool isPremium) const;
    int PassId() const { return season.passId; }
    bool IsKnown() const { return isKnown; }
    int GoldenSafeGold() const { return goldenSafe; }
    Transform& GoldenSafe() const; // its gold flies from here
    // After a claim, with all claimed indices and the gold that the crate added to the safe.
    void RefreshRewards(const std::vector<int>& claimedFree, const std::vector<int>& claimedPremium, int safeGold);

    // Null while its row isn't visible.
    CBattlePassReward* GetFreeRewardAtIndex(int index) const;

private:
    void SetData(const CGetBatlePassDataResponse& response, bool justOpened);
    void SetSeason(bool justOpened);
    void RefreshAll(); // after any change of the account
    void SetMenuBar();
    void SetNotify();
    void RefreshSeason(); // counts down to its end, which may have changed
    void OnSeasonOver();
    void SetPremium();
    Routine AnimateBuyButton();
    int UnclaimedRewards() const;
    Vec3 GetLevelLinePosition(int index) const;

    void button_BuyNextTier();
    void BuyNextTier();
    void OnNextTier();
    void OnTierEnd(); // the new tier is shown, or its purchase failed

    // authored
    Ref<Text> headerLevel, headerSliderText, seasonText, timer, premiumPriceText, goldenSafeGold;
    Ref<SceneObject> headerKills; // the skull icon before the number
    Ref<Slider> headerSlider;
    Ref<Button> buyButton;
    Ref<SceneObject> premiumOffer, premiumOwned;
    Ref<SceneObject> safeLock; // hidden with the premium pass
    Ref<RectTransform> levelLine;
    Ref<CUiSwitchableButton> unlockTierButton;
    Ref<CMenuPreloader> preloader;
    Ref<CExpirationMenuOverlay> expiredOverlay;
    Ref<CBattlePassExtraRewards> extraRewards;

    // authored: the progress bar on the map
    Ref<Button> menuBar;
    Ref<CMultiImage> menuBarBackground;
    Ref<Text> menuLevel, sliderText, notifyTime;
    Ref<SceneObject> menuKills;
    Ref<Slider> slider;
    Ref<CMenuSourceMarker> marker;
    Ref<CanvasGroup> notifyCG;

    CTransportBattlePass season;
    bool isKnown = false; // the server has responded
    int goldenSafe = 0;
    std::vector<CBattlePassLineData> linesData;
    Ref<CBattlePassPooledScrollRect> pool;
    CCountdown countdown;
    Tween punch;               // animation of the season's end notice
    RoutineHandle call;        // animation of the buy button
    int lastRequest = 0;       // responses to older requests are ignored
    bool isTierComing = false; // a tier is being bought; ends with the animation of the line
    bool isLineMoving = false; // the line still moves to the new tier
};
