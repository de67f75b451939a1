/*
 * Checks the connection to the offerwall and the reward multiplier of its events. The first test
 * uses a service that refuses two connections, and follows the wall through retries, showing and
 * reloading. The second writes event lists into the remote config, sets the server time to a fixed
 * second, and compares the multiplier and the warnings at the limits of an event.
 */
#include "app/CBaseGame.h"
#include "net/client/CServerHits.h"
#include "platform/storage/Files.h"
#include "platform/text/Text.h"
#include "services/CCloudServices.h"
#include "services/COfferWall.h"
#include "services/CRemoteConfig.h"
#include "tests/TestWorld.h"

namespace {
class UnreliableOfferwall final : public Offerwall {
public:
    void Connect(std::string_view, std::string_view user, OfferwallListener& listener) override {
        // Also proves that a second Init with another user changes nothing.
        EXPECT_EQ(user, "somebody");
        // The listener is called before Connect returns, so the wall must cope with an immediate
        // answer. Attempts 1 and 2 fail, the third connects.
        connections++ < 2 ? listener.OnFailed(7, "no line") : listener.OnConnected();
    }
    void Request(std::string_view) override { isReady = true; }
    bool IsReady(std::string_view) const override { return isReady; }
    void Show(std::string_view) override { isReady = false; }

    int connections = 0;
    bool isReady = false;
};
} // namespace

TEST(OfferWall, RetriesTheConnectionAndReloadsOffersAfterEachUse) {
    TestWorld world;
    auto own = std::make_unique<UnreliableOfferwall>();
    UnreliableOfferwall& offerwall = *own;
    Replace<Offerwall>(std::move(own));
    auto& wall = world.Spawn<COfferWall>();
    wall.Init("somebody");
    wall.Init("somebody else");
    // Covers the attempts at 0 and 5 seconds. The one at 10 seconds falls into the next run.
    world.Run(9.5f);
    EXPECT_FALSE(wall.IsAvailable());
    // Showing an unavailable wall must not cause an extra attempt, or the count below would exceed
    // three.
    wall.ShowOfferwall();
    world.Run(1);
    EXPECT_EQ(offerwall.connections, 3) << "one attempt every five seconds";
    EXPECT_TRUE(wall.IsAvailable());
    wall.ShowOfferwall();
    EXPECT_FALSE(wall.IsAvailable());
    // Showing used up the offers, and only a new request makes the service ready again, so the
    // wall must send one here.
    static_cast<OfferwallListener&>(wall).OnDismissed("Offerwall");
    EXPECT_TRUE(wall.IsAvailable());
}

TEST(OfferWall, MultipliesRewardsDuringAnEvent) {
    constexpr int64_t now = 1'800'000'000, day = 86400;
    // The quotes are escaped because the list is itself a text value inside the JSON of the remote
    // config.
    auto event = [](int64_t start, int64_t days, int percent) {
        return R"({ \"StartDateTimestamp\": )" + ToText(start) + R"(, \"DurationDays\": )" + ToText(days) +
               R"(, \"RewardMultiplier\": )" + ToText(percent) + " }";
    };
    // A later event keeps the warning about a missing upcoming event out of the cases that aren't
    // about it.
    const std::string next = ", " + event(now + 40 * day, 2, 150);
    // An event covers both its first and its last second: with 3 days it still counts exactly 3
    // days after its start, but not one second later. In the overlap case the first event ends at
    // the very second the other starts, and the running one wins. The largest integers check that
    // start plus duration doesn't overflow into an active event.
    const struct {
        std::string events;
        int multiplier;
        std::vector<const char*> warnings = {};
    } cases[] = {
        {"[" + event(now, 3, 200) + next + "]", 200},           // from the first second
        {"[" + event(now - 3 * day, 3, 200) + next + "]", 200}, // to the last second
        {"[" + event(now - 3 * day - 1, 3, 200) + next + "]", 100},
        {"[" + event(now - day, 3, 200) + ", " + event(now + 2 * day, 3, 300) + "]",
         200,
         {"Offerwall events overlap!"}},
        {"[" + event(now - day, 3, 200) + "]", 200, {"No upcoming offerwall event!"}},
        {"[" + event(INT64_MAX, INT64_MAX, 200) + "]", 100},
        {"soon", 100, {"Offerwall events string was invalid", "No upcoming offerwall event!"}},
    };
    for (const auto& one : cases) {
        SCOPED_TRACE(one.events);
        TestWorld world;
        CBaseGame::Instance()->ServerHits().ServerTime.OnTimestampRecieved(now);
        CRemoteConfig& config = CCloudServices::remoteConfig();
        config.Init();
        for (const char* warning : one.warnings)
            world.Expect(warning);
        auto fetch = [&](const std::string& values) {
            Files::Write(world.DataFolder() + "/remote-values.json", AsBytes(values));
            const Task<> done = config.TryFetch();
            world.WaitFor([&] { return done.IsDone(); });
        };
        fetch(R"({ "advert_offerwall_events": ")" + one.events + "\" }");
        // Set again because time may pass during the fetch, and the cases at the limits depend on
        // the exact second.
        CBaseGame::Instance()->ServerHits().ServerTime.OnTimestampRecieved(now);
        const COfferWall& wall = CBaseGame::Instance()->OfferWall();
        EXPECT_EQ(wall.EventMultiplier(), one.multiplier);
        EXPECT_EQ(wall.EventIsActive(), one.multiplier != 100);
        // Fetched values outlive the world, so they are emptied before the next case.
        fetch("{}");
    }
}
