/*
 * Schedules the game's local notifications from account and server events. Init subscribes to
 * them, the handlers turn end times into delays in seconds, and SetNotification passes the result
 * to CNotificationProviderLocal, which must be registered. The texts are translated when a
 * notification is set, so a change of language sets them again.
 */
#include "services/notifications/CNotificationsVq.h"
#include "account/CLocalUserInfo.h"
#include "app/CBaseGame.h"
#include "engine/texts/CTranslation.h"
#include "net/client/CServerHits.h"
#include "net/records/CTransportUserInfo.h"
#include "services/notifications/CNotificationDataLocal.h"
#include "services/notifications/CNotificationProviderLocal.h"

constexpr int64_t hour = 3600, day = 24 * hour;

// Ids of notifications: a new one replaces the old one with the same id.
enum ENotification {
    FreeCrate = 1,
    NewShop = 2,
    FirstSavior = 3, // uses three ids
    ScrapBoost = 7,
    BattlePassLastChance = 8,
    BattlePassNewSeason = 9
};

static std::string GetLocalized(std::string_view key) { return CTranslation::Instance()->GetText(key); }

void CNotificationsVq::Init() {
    // Needs no account data, so it is set before the first user record arrives.
    SetSaviorNotification();
    CBaseGame* root = CBaseGame::Instance();
    CLocalUserInfo& account = root->LocalUserInfo();
    root->ServerHits().OnUserInfoRecieved.Add(
        Bind(root, [this](const CTransportUserInfo& userInfo) { OnUserInfo(userInfo); }));
    account.OnNextFreeChestTimeChanged.Add(Bind(root, [this](int64_t time) { OnNextFreeChestTime(time); }));
    account.battlePass.OnTierThreeDone += Bind(root, [this] { OnBattlePassTier(); });
    CTranslation::Instance()->OnLanguageChanged += Bind(root, [this](CTranslation&) { OnLanguage(); });
}

void CNotificationsVq::Refresh() { SetBattlePassNewSeasonNotification(); }

void CNotificationsVq::OnUserInfo(const CTransportUserInfo& userInfo) {
    UpdateScrapBoost();
    // Both times come from the same record, so the device's clock plays no part in the difference.
    SetNewShopNotification(userInfo.dailyDeals.validUntil - userInfo.serverTime);
}

void CNotificationsVq::OnLanguage() {
    SetSaviorNotification();
    if (Account().dailyDeals.ValidUntil == 0)
        return; // no record yet; it will schedule the others
    UpdateScrapBoost();
    SetNewShopNotification(Account().dailyDeals.ValidUntil - ServerNow());
    OnNextFreeChestTime(Account().NextFreeChestTime());
    SetBattlePassNewSeasonNotification();
    // schedules the notification before the end of the season
    Account().battlePass.UpdateTierLevel(Account().battlePass.Tier);
}

void CNotificationsVq::OnNextFreeChestTime(int64_t time) {
    // A time of 0 or below sets nothing and leaves an earlier notification in place.
    if (time > 0)
        SetFreeCrateNotification(time - ServerNow());
}

void CNotificationsVq::OnBattlePassTier() {
    // Due 16 hours before the season ends: with 20 hours left the delay is 4 hours, with 10 hours
    // left it is negative and nothing is set.
    const int64_t delay = Account().battlePass.SeasonEndTime - ServerNow() - 16 * hour;
    if (delay > 0)
        SetBattlePassLastChanceNotification(delay);
}

void CNotificationsVq::SetSaviorNotification() {
    // The three get ids 3, 4 and 5, due in 2, 4 and 8 days. Each call uses the same ids and so
    // moves all three forward, counted from now.
    int id = FirstSavior;
    for (int64_t days : {2, 4, 8})
        SetNotification(days * day, id++, GetLocalized("Notification.Title"), GetLocalized("Notification.Savior"));
}

void CNotificationsVq::SetBattlePassNewSeasonNotification() {
    // Ten minutes after the end of the season: with 1000 s left the delay is 1600 s.
    SetNotification(Account().battlePass.SeasonEndTime - ServerNow() + 600, BattlePassNewSeason,
                    GetLocalized("Notification.Title"), GetLocalized("Notification.NewSeason"));
}
void CNotificationsVq::SetBattlePassLastChanceNotification(int64_t inSeconds) {
    SetNotification(inSeconds, BattlePassLastChance, GetLocalized("Notification.Title"),
                    GetLocalized("Notification.SeasonEnd"));
}
void CNotificationsVq::SetFreeCrateNotification(int64_t inSeconds) {
    SetNotification(inSeconds, FreeCrate, GetLocalized("Notification.Title"), GetLocalized("Notification.FreeCrate"));
}
void CNotificationsVq::SetNewShopNotification(int64_t inSeconds) {
    SetNotification(inSeconds, NewShop, GetLocalized("Notification.Title"), GetLocalized("Notification.NewShop"));
}
void CNotificationsVq::UpdateScrapBoost() {
    // 87000 s are 24 hours and 10 minutes, counted anew with each user record and change of
    // language.
    SetNotification(87000, ScrapBoost, GetLocalized("Notification.Title"), GetLocalized("Notification.ScrapBoost"));
}

void CNotificationsVq::SetNotification(int64_t inSeconds, int id, const std::string& title, const std::string& body) {
    // Limited before the cast, which could otherwise turn a large delay into a wrong one:
    // 3000000000 becomes 2147483647. Negative delays stay negative.
    const auto delay = static_cast<int>(std::clamp<int64_t>(inSeconds, INT32_MIN, INT32_MAX));
    // The class name is required, because the SetNotification of this class hides the template of
    // the base.
    CNotifications::SetNotification<CNotificationProviderLocal>(
        CNotificationDataLocal(id, title, body, "icon_small", "notification_icon"), delay);
}
