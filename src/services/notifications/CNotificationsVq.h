/*
 * Declares the game's own final CNotifications: handlers take in user data, a chest time, a battle
 * pass tier or a language, and setters with a delay, a title and a body describe the single
 * reminders.
 */
#pragma once
#include "services/notifications/CNotifications.h"
#include <cstdint>
#include <string>
#include <string_view>

struct CTransportUserInfo;

// The game's notifications and their times.
class CNotificationsVq final : public CNotifications {
public:
    using CNotifications::CNotifications;

    void Init();
    void Refresh(); // at each start of the main menu

private:
    void OnUserInfo(const CTransportUserInfo& userInfo);
    void OnNextFreeChestTime(int64_t time);
    void OnBattlePassTier();
    void OnLanguage();

    void SetSaviorNotification();
    void SetBattlePassNewSeasonNotification();
    void SetBattlePassLastChanceNotification(int64_t inSeconds);
    void SetFreeCrateNotification(int64_t inSeconds);
    void SetNewShopNotification(int64_t inSeconds);
    void UpdateScrapBoost();
    // `inSeconds` is a delay, while pending notifications are sorted by an epoch time, so the two
    // must not be mixed.
    void SetNotification(int64_t inSeconds, int id, const std::string& title, const std::string& body);
};
