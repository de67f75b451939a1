#pragma once
#include "engine/CExtendedBehaviour.h"
#include "platform/maths/Maths.h"
#include <functional>
#include <string_view>

class CItemIcon;
class Text;
enum class EItemId : int32_t;

// How often an ad may stand in for what is missing.
struct SUpgradeAds {
    int adsForOneDay = 6;
    int intervalBetweenAds = 300; // seconds

    static SUpgradeAds Parse(std::string_view config); // "6,300"; anything else: as above
    bool IsAvailable(int64_t now, int64_t last, int today) const;
    static bool IsSameDay(int64_t now, int64_t last);
};

// Forges a thing. If only one part or some silver is missing, an ad can bring it.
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
    void RequestCurrency();
    void RequestParts(EItemId item);
    void AskServer(EItemId item, bool forSilver);

    // authored
    Ref<SceneObject> normal, partsForAd, moneyForAd; // what it says
    Ref<Text> upgradeText, moneyForAdText;
    Ref<CItemIcon> picture;
    Color enabledTextColor, disabledTextColor;

    Action normalUpgrade, refreshMenu;
    SUpgradeAds ads;
    EItemId currentItem = {};
    int currentLevel = 0;
    ERequirementsState currentState = ERequirementsState::None;
    float offeredSince = -1; // an ad in place of the upgrade, or the last tap that didn't mean it
};
