#pragma once
#include "engine/CExtendedBehaviour.h"
#include "platform/maths/Maths.h"
#include "ui/widgets/RepeatedTaps.h"
#include <functional>
#include <string_view>

class CItemIcon;
class Text;
enum class EItemId : int32_t;

// How often an ad may replace missing parts or silver.
struct SUpgradeAds {
    int adsForOneDay = 6;
    int intervalBetweenAds = 300; // seconds

    static SUpgradeAds Parse(std::string_view config); // "6,300"; defaults if malformed
    bool IsAvailable(int64_t now, int64_t last, int today) const;
    static bool IsSameDay(int64_t now, int64_t last);
};

// The upgrade button of an item. If parts or silver are missing, it offers some for an ad.
class CItemDetailUpgradeButton final : public CExtendedBehaviour {
    DESCRIBED(CItemDetailUpgradeButton)

public:
    INNER_ENUM(ERequirementsState, int32_t, None = 0, HasAll = 1, MissingParts = 2, MissingMoney = 3, MissingAd = 4)
    using Action = std::function<void()>;

    void Init(Action newNormalUpgrade, Action newRefreshMenu);
    void Set(EItemId item, int level);
    void button_Upgrade();
    ERequirementsState State() const { return currentState; }

private:
    ERequirementsState FindState() const;
    bool AdAvailable() const;
    void PlayAd(bool forSilver);
    void CountAd();
    // Both credit the reward immediately; AskServer sends the request.
    void RequestCurrency();
    void RequestParts(EItemId item);
    void AskServer(EItemId item, bool forSilver);

    // authored
    Ref<SceneObject> normal, partsForAd, moneyForAd; // contents of the button, by state
    Ref<Text> upgradeText, moneyForAdText;
    Ref<CItemIcon> itemIcon;
    Color enabledTextColor, disabledTextColor;

    Action normalUpgrade, refreshMenu;
    SUpgradeAds ads;
    EItemId currentItem = {};
    int currentLevel = 0;
    ERequirementsState currentState = ERequirementsState::None;
    RepeatedTaps taps;
};
