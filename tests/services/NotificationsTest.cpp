/*
 * Checks when local notifications reach the player. The provider collects them under an id, hands
 * them to the platform service when the game loses focus, and keeps them in a file for the next
 * session. The tests move the time of the test world or freeze the clock, then look at the service
 * log or at a replacement service that records the due time.
 */
#include "platform/services/Notifications.h"
#include "account/CLocalUserInfo.h"
#include "app/CBaseGame.h"
#include "platform/scene/App.h"
#include "platform/services/ServiceLog.h"
#include "platform/storage/Files.h"
#include "services/notifications/CNotificationDataLocal.h"
#include "services/notifications/CNotificationProviderLocal.h"
#include "tests/TestWorld.h"

using Provider = CNotificationProviderLocal;

static void Schedule(Provider& provider, int id, const char* title, int seconds) {
    provider.SetNotification(CNotificationDataLocal(id, title, "", "", ""), seconds);
}

static int TimesShown(const std::string& title) {
    return static_cast<int>(std::ranges::count_if(
        ServiceLog::Recent(), [&](const std::string& line) { return line.find("shown: " + title) != line.npos; }));
}

TEST(LocalNotifications, AppearInTheBackgroundAndSurviveARestart) {
    TestWorld world;
    auto provider = std::make_unique<Provider>(1.0f, 0.0f, 0.0f, 1.0f);
    Service<Notifications>().RequestPermission();
    // The next call uses the same id and must replace this one.
    Schedule(*provider, 1, "replaced", 10);
    Schedule(*provider, 1, "crate", 60);
    // A time in the past must not lead to a notification, not even a late one.
    Schedule(*provider, 2, "past", -5);
    world.Run(20);
    provider->OnApplicationFocus(false);
    provider->OnApplicationFocus(true);
    // Now 70 seconds have passed, more than the 60 of the crate, but the focus came back after 20.
    world.Run(50);
    EXPECT_EQ(TimesShown("crate"), 0) << "not while the game is in the foreground";

    Schedule(*provider, 1, "crate", 60);
    provider->OnApplicationFocus(false);
    // The new provider knows the crate only from the file. Losing the focus again must not
    // schedule it twice, hence the count of exactly one.
    provider = std::make_unique<Provider>(1.0f, 0.0f, 0.0f, 1.0f);
    provider->OnApplicationFocus(false);
    world.Run(61);
    EXPECT_EQ(TimesShown("crate"), 1);
    EXPECT_EQ(TimesShown("replaced") + TimesShown("past"), 0);
}

TEST(LocalNotifications, KeepTheirTimeWhenDaylightSavingStarts) {
    class Phone final : public Notifications {
    public:
        void AddChannel(const NotificationChannel&) override {}
        NotificationPermission Permission() const override { return NotificationPermission::Allowed; }
        void RequestPermission() override {}
        void Send(int, const NotificationContent&, TimePoint localTime) override { due = localTime; }
        void CancelAll() override {}
        TimePoint due;
    };
    TestWorld world;
    auto made = std::make_unique<Phone>();
    // Taken before the service moves into the registry, so the test can still read the due time.
    const Phone& phone = *made;
    Replace<Notifications>(std::move(made));
    ::setenv("TZ", "CET-1CEST,M3.5.0,M10.5.0/3", 1);
    ::tzset();
    using namespace std::chrono;
    // The clocks go forward in the following night, as the 28th is the last Sunday of March.
    const sys_days lastDay = 2027y / March / 27;
    Time::Freeze(lastDay + 20h); // 21:00 local time
    Provider provider(1.0f, 0.0f, 0.0f, 1.0f);
    // Twelve hours after 20:00 UTC is 08:00 UTC, which is 10:00 in summer time. Adding them to the
    // local 21:00 would give 9:00.
    Schedule(provider, 1, "crate", 12 * 3600);
    provider.OnApplicationFocus(false);
    EXPECT_EQ(phone.due, lastDay + 34h) << "10:00, since one hour is skipped";
    ::unsetenv("TZ");
    ::tzset();
}

TEST(LocalNotifications, IgnoreADamagedFile) {
    TestWorld world;
    // The JSON breaks off inside the first entry, as after an interrupted write.
    Files::Write(world.DataFolder() + "/notifications_data.txt", AsBytes(R"({"notifications":[{"Id":)"));
    world.Expect("notifications_data.txt");
    Provider(1.0f, 0.0f, 0.0f, 1.0f).OnApplicationFocus(true);
}

TEST(LocalNotifications, AnnounceTheFreeCrate) {
    TestWorld world;
    CBaseGame::Instance();
    Service<Notifications>().RequestPermission();
    Account().SetNextFreeChestTime(ServerNow() + 60);
    world.Run(1);
    App::SetFocus(false);
    // 51 seconds have passed here, and 62 after the next run, so the two checks enclose the 60
    // seconds.
    world.Run(50);
    EXPECT_EQ(TimesShown("The night is back - A free crate is waiting in the church."), 0) << "too early";
    world.Run(11);
    EXPECT_EQ(TimesShown("The night is back - A free crate is waiting in the church."), 1);
}
