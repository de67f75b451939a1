/*
 * Decides what the upgrade button of the detail menu offers: the upgrade itself, or an ad for the
 * missing part or silver. Set derives a state from the gear rules and the ad limits, shows the
 * matching variant, and button_Upgrade acts on that stored state. After an ad the gain is booked
 * locally at once, then the server is asked, and its answer replaces the local amounts. The two
 * actions given to Init lead back to the menu, so Init has to run before the first tap.
 */
#include "menus/gear/CItemDetailUpgradeButton.h"
#include "account/AccountChecks.h"
#include "account/CLocalUserInfo.h"
#include "app/CBaseGame.h"
#include "app/widgets/CButtonDebugger.h"
#include "data/CAccountRules.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticItem.h"
#include "data/ids/EItemId.h"
#include "engine/scene/NeededAttribute.h"
#include "menus/gear/CItemIcon.h"
#include "menus/gear/GearRules.h"
#include "menus/main/CMainMenu.h"
#include "menus/main/CStatusBar.h"
#include "net/client/CServerHits.h"
#include "net/hits/CHitUseItemUpgradeAdRequest.h"
#include "platform/render/Sprite.h"
#include "platform/text/Text.h"
#include "platform/ui/Button.h"
#include "platform/ui/Image.h"
#include "platform/ui/Text.h"
#include "services/CAnalytics.h"
#include "services/CCloudServices.h"
#include "services/CRemoteConfig.h"
#include "services/EAdSources.h"
#include "services/ads/CAdsManagerVq.h"
#include "ui/widgets/CVandParticlesModule.h"

DESCRIBE(CItemDetailUpgradeButton, CExtendedBehaviour)
    FIELDS(normal, partsForAd, moneyForAd, upgradeText, moneyForAdText, itemIcon, enabledTextColor, disabledTextColor)
    ATTRIBUTES(NEEDED(normal, partsForAd, moneyForAd, upgradeText, moneyForAdText, itemIcon))
END

using EState = CItemDetailUpgradeButton::ERequirementsState;

// Expects the ads per day and the pause between them, as in "3,600" for 3 ads at least 600 apart.
// Without a comma, or if either part is no number, the defaults of the struct apply to both.
SUpgradeAds SUpgradeAds::Parse(std::string_view config) {
    const size_t comma = config.find(',');
    if (comma == std::string_view::npos)
        return {};
    const auto daily = ParseInt(config.substr(0, comma)), apart = ParseInt(config.substr(comma + 1));
    return daily && apart ? SUpgradeAds{*daily, *apart} : SUpgradeAds{};
}

bool SUpgradeAds::IsSameDay(int64_t now, int64_t last) {
    constexpr int64_t day = 86400;
    // Whole division numbers the days, so the day changes at fixed multiples of 86400 and not 24
    // hours after the last ad: 86399 is in day 0, 86400 in day 1.
    return now / day == last / day;
}

bool SUpgradeAds::IsAvailable(int64_t now, int64_t last, int today) const {
    // The stored count belongs to the day of the last ad. With a limit of 3 and 3 ads seen
    // yesterday it counts as 0, so an ad is available again once the pause is over.
    return IsPauseOver(last, intervalBetweenAds, now) && (IsSameDay(now, last) ? today : 0) < adsForOneDay;
}

// Used for the label and for the payment, so that the player gets the amount the button promised.
static int SilverForAd() { return CAccountRules::GetSilverForUpgradeAd(Account().playerProgress.MaxSeenChapter); }

void CItemDetailUpgradeButton::Init(Action newNormalUpgrade, Action newRefreshMenu) {
    normalUpgrade = std::move(newNormalUpgrade);
    refreshMenu = std::move(newRefreshMenu);
    // Without a remote value the default limits stay in force.
    if (const auto* config = CCloudServices::remoteConfig().GetValue(ERemoteConfigKeys::AbtestUpgradeItemsAdsTime))
        ads = SUpgradeAds::Parse(config->StringValue);
    CButtonDebugger::OnClickAddListener(CachedButton(), Bind<&CItemDetailUpgradeButton::button_Upgrade>(this));
}

void CItemDetailUpgradeButton::Set(EItemId item, int level) {
    // Stores the new item and tells whether it was shown before. Only then can a change of state
    // come from the player's own upgrade.
    const bool isSameItem = std::exchange(currentItem, item) == item;
    currentLevel = level;
    const bool isMaxLevel = level >= CConfigGameValues::items().GetMaxLevelItem(item);
    GetObject().SetActive(!isMaxLevel);
    if (isMaxLevel)
        return;
    const EState last = std::exchange(currentState, FindState());
    // For example, a quick series of taps uses up the silver and the state goes from HasAll to
    // MissingMoney. The next tap would start an ad by mistake, so button_Upgrade asks taps first.
    if (isSameItem && last == EState::HasAll && last != currentState)
        taps.OnOffered(); // the ad offer replaces the upgrade button
    partsForAd->SetActive(currentState == EState::MissingParts);
    moneyForAd->SetActive(currentState == EState::MissingMoney);
    // MissingAd also shows the normal button, but with the disabled text colour, since there is no
    // ad to offer instead.
    normal->SetActive(currentState == EState::HasAll || currentState == EState::MissingAd);
    upgradeText->SetColor(currentState == EState::HasAll ? enabledTextColor : disabledTextColor);
    moneyForAdText->SetText("+" + GroupDigits(SilverForAd()));
    itemIcon->Set(item);
}

EState CItemDetailUpgradeButton::FindState() const {
    const GearRules::ERefusal refusal = GearRules::CheckUpgrade(currentItem);
    if (refusal == GearRules::ERefusal::None)
        return EState::HasAll;
    // Whatever is missing, without an available ad the result is the same. With one, each refusal
    // other than missing silver leads to the offer of a part.
    if (!AdAvailable())
        return EState::MissingAd;
    return refusal == GearRules::ERefusal::NotEnoughSilver ? EState::MissingMoney : EState::MissingParts;
}

void CItemDetailUpgradeButton::button_Upgrade() {
    switch (currentState) {
    case EState::HasAll:
    case EState::MissingAd:
        return normalUpgrade(); // also tells what is missing
    case EState::MissingParts:
    case EState::MissingMoney:
        if (!taps.AreRepeated())
            PlayAd(currentState == EState::MissingMoney);
        return;
    case EState::None:
        // FindState never returns None, so a tap in this state means that Set hasn't chosen one.
        throw AssertionError("Toto nemoze nastat");
    }
}

// --- Parts and silver for an ad --------------------------------------------------------------------------------------

bool CItemDetailUpgradeButton::AdAvailable() const {
    const CLocalUserInfo& account = Account();
    const int64_t now = ServerNow();
    const auto ofAllPhones = account.remainingAds[EAdType::ItemUpgrade];
    // The account's own counter also covers ads seen on other devices. A zero blocks only if its
    // time falls on the current day; otherwise the limits below decide.
    if (ofAllPhones.UsesRemaining == 0 && SUpgradeAds::IsSameDay(now, ofAllPhones.NextUseTime))
        return false;
    return ads.IsAvailable(now, account.LastUpgradeItemAdTime, account.UpgradeItemAdsToday);
}

// Sends pending upgrades first, so that the server sees the same missing amount as the player.
void CItemDetailUpgradeButton::PlayAd(bool forSilver) {
    Account().upgradeOrders.Send();
    // The item is captured at the tap, because currentItem may be another one when the ad ends.
    // The gain is booked before the server is asked, and the menu is redrawn last so that it shows
    // the gain.
    CBaseGame::Instance()->Ads().TryPlayAd(
        EAdUnit::Rewarded,
        Bind(this,
             [this, item = currentItem, forSilver] {
                 if (forSilver)
                     RequestCurrency();
                 else
                     RequestParts(item);
                 AskServer(item, forSilver);
                 refreshMenu();
             }),
        nullptr, forSilver ? EAdSources::UpgradeItemCoinsForAd : EAdSources::UpgradeItemPartsForAd);
}

void CItemDetailUpgradeButton::CountAd() {
    CLocalUserInfo& account = Account();
    const int64_t now = ServerNow();
    // Reads the time of the last ad before the next statement overwrites it. After 2 ads today the
    // count becomes 3, after 2 ads yesterday it becomes 1.
    account.UpgradeItemAdsToday =
        (SUpgradeAds::IsSameDay(now, account.LastUpgradeItemAdTime) ? account.UpgradeItemAdsToday : 0) + 1;
    account.LastUpgradeItemAdTime = now;
}

void CItemDetailUpgradeButton::RequestCurrency() {
    CountAd();
    CMainMenu::Instance()->StatusBar()->IncreaseSilver(
        SilverForAd(), true, ECurrencyModificationSource::UpgradeItemSilverForAd, &GetTransform());
}

void CItemDetailUpgradeButton::RequestParts(EItemId item) {
    // Counted before the item is looked up, so a seen ad uses up the limit even if there is
    // nothing to add the part to.
    CountAd();
    const auto* own = Account().items[item];
    if (!own)
        return;
    // The flying icon is decoration: without the particle module the part is still added below.
    if (CVandParticlesModule* flying = CMainMenu::Instance()->Particles(EParticlesModuleID::Items)) {
        flying->SetStart(&itemIcon->Icon().GetTransform());
        flying->SetSprite(itemIcon->Icon().GetSprite(), false, false);
        flying->Emit(1);
    }
    Account().items.UpdateItem(item, own->Level, own->Parts + 1);
}

void CItemDetailUpgradeButton::AskServer(EItemId item, bool forSilver) {
    // The request may outlast this button and even the main menu. The answer therefore reads the
    // account afresh, holds the button as a Ref and tests both before using them.
    CPendingRequest().AskForAccount(
        [=](auto... ends) { Hits().UseItemUpgradeAd(item, forSilver, ends...); },
        [button = Ref<CItemDetailUpgradeButton>(this)](const CHitUseItemUpgradeAdResponse& response) {
            CLocalUserInfo& account = Account();
            CAnalytics::ServerCurrencyChanged(response.analyticsData);
            account.quests.Update(response.currentQuests);
            // The id is None when the answer carries no item; then just the other account values
            // are taken over.
            if (response.item.id != EItemId::None)
                account.items.TryUpdateItem(response.item.id, response.item.level, response.item.partsOnCurrentLevel);
            // A final amount rather than a difference, so the silver already added by
            // RequestCurrency isn't counted twice.
            account.SetFinalSilver(response.actualSoftCurrency);
            account.GenerateInitialPlayerInfo();
            account.SetDirty();
            account.Cleanup(true, false);
            if (!CMainMenu::IsNull() && CMainMenu::Instance()->StatusBar())
                CMainMenu::Instance()->StatusBar()->Refresh();
            if (button)
                button->refreshMenu();
        },
        [] {});
}
