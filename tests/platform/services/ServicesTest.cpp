#include "platform/scene/App.h"
#include "platform/scene/Find.h"
#include "platform/scene/Scenes.h"
#include "platform/scene/Transform.h"
#include "platform/services/AdNetwork.h"
#include "platform/services/Notifications.h"
#include "platform/services/PlayerToken.h"
#include "platform/services/RemoteValues.h"
#include "platform/services/ServiceLog.h"
#include "platform/services/ServicePanel.h"
#include "platform/services/SignIn.h"
#include "platform/storage/Files.h"
#include "platform/ui/Text.h"
#include "tests/TestWorld.h"

namespace {
// Shared by the pause recorder and the ad listener, so that one string shows the order of pauses
// and ad events relative to each other.
std::string events;

class CPauseRecorder : public Component {
    DESCRIBED(CPauseRecorder)
protected:
    void OnPause(bool paused) override { events += paused ? "pause " : "resume "; }
};

DESCRIBE(CPauseRecorder, Component)
END

struct RecordingListener : AdListener {
    void OnStarted() override { events += "started "; }
    void OnLoaded(std::string_view unit) override { Record("loaded", unit); }
    // Recorded as "unknown" because the only unit here that fails to load is one that was never
    // passed to Start.
    void OnLoadFailed(std::string_view unit, std::string_view) override { Record("unknown", unit); }
    void OnShown(std::string_view unit) override { Record("shown", unit); }
    void OnShowFailed(std::string_view unit, std::string_view) override { Record("failed", unit); }
    void OnClicked(const AdInfo& ad) override { Record("clicked", ad.unit); }
    void OnRewarded(std::string_view unit) override { Record("rewarded", unit); }
    void OnHidden(std::string_view unit) override { Record("hidden", unit); }
    void OnPaid(const AdInfo& ad) override { Record("paid", ad.unit); }
    static void Record(std::string_view what, std::string_view unit) {
        events += std::string(what) + ":" + std::string(unit) + " ";
    }
};
} // namespace

TEST(AdNetwork, PausesTheAppAndReportsTheResult) {
    TestWorld world;
    world.Spawn<CPauseRecorder>();
    // Held by pointer, so that the test can destroy it while a load is still under way.
    auto viewer = std::make_unique<RecordingListener>();
    AdNetwork& ads = Service<AdNetwork>();
    ads.Start({{"gift", AdFormat::Rewarded}, {"between", AdFormat::Interstitial}}, *viewer);
    world.Run(0.1f);
    struct {
        const char *unit, *answer, *events;
    } cases[] = {
        {"gift", "Watched", "loaded:gift pause shown:gift paid:gift rewarded:gift hidden:gift resume "},
        {"gift", "Closed", "loaded:gift pause shown:gift paid:gift hidden:gift resume "},
        {"gift", "Failed", "loaded:gift pause failed:gift resume "},
        {"between", "Watched", "loaded:between pause shown:between paid:between hidden:between resume "},
        {"other", "", "unknown:other failed:other "},
    };
    for (auto& each : cases) {
        events.clear();
        ads.Load(each.unit);
        world.Run(0.1f);
        ads.Show(each.unit);
        // The unit "other" fails without opening a dialog, so there is nothing to answer.
        if (*each.answer)
            ServicePanel::Answer(each.answer);
        world.Run(0.1f);
        EXPECT_EQ(events, each.events);
        // Showing uses up the loaded ad, even if it failed, so each case has to load again.
        EXPECT_FALSE(ads.IsLoaded(each.unit));
    }
    events.clear();
    ads.Load("gift");
    // The load has been requested but not yet reported. Its result must be dropped rather than
    // sent to the destroyed listener.
    viewer.reset();
    world.Run(0.1f);
    EXPECT_EQ(events, "") << "the listener was destroyed";
}

TEST(AdNetwork, KeepsTheAppPausedWhenTheWindowIsRestored) {
    TestWorld world;
    world.Spawn<CPauseRecorder>();
    RecordingListener viewer;
    AdNetwork& ads = Service<AdNetwork>();
    ads.Start({{"gift", AdFormat::Rewarded}}, viewer);
    ads.Load("gift");
    world.Run(0.1f);
    events.clear();
    ads.Show("gift");
    world.Run(0.1f);
    // Imitates minimising and restoring the window while the ad is open. Neither call may reach
    // the components, since the ad itself still holds the pause.
    App::SetPaused(true);
    App::SetPaused(false);
    EXPECT_EQ(events, "pause ");
    ServicePanel::Answer("Watched");
    world.Run(0.1f);
    // The listener hears of the ad only after the answer, and the resume comes last.
    EXPECT_EQ(events, "pause shown:gift paid:gift rewarded:gift hidden:gift resume ");
}

TEST(RemoteValues, AreReadAgainAtEachFetch) {
    TestWorld world;
    std::string path = world.DataFolder() + "/remote-values.json";
    RemoteValues& values = Service<RemoteValues>();
    // Fetch and Activate each need frames to finish, so the world runs after both before the
    // result is read.
    auto fetch = [&] {
        values.Fetch(0);
        world.Run(0.1f);
        auto activated = values.Activate();
        world.Run(0.1f);
        return activated.Result();
    };
    values.SetDefaults({{"health", "100"}, {"text", "calm"}});
    EXPECT_TRUE(fetch());
    EXPECT_EQ(values.Text("health"), "100") << "without a file";
    Files::Write(path, AsBytes("{ // stronger\n\"health\": 150, \"new\": true}"));
    EXPECT_TRUE(fetch());
    EXPECT_EQ(values.Text("health"), "150");
    EXPECT_EQ(values.Text("text"), "calm");
    // The keys of the defaults and of the file are merged and sorted, and "health" appears once
    // although both have it.
    EXPECT_EQ(values.Keys(), (std::vector<std::string>{"health", "new", "text"}));
    // A fractional number makes the whole fetch fail, and the values activated earlier stay in
    // force.
    Files::Write(path, AsBytes("{\"health\": 1.5}"));
    EXPECT_FALSE(fetch());
    EXPECT_EQ(values.Info().status, FetchStatus::Failure);
    EXPECT_EQ(values.Text("health"), "150");
}

TEST(SignIn, ReturnsASignedToken) {
    TestWorld world;
    SignIn& account = Service<SignIn>();
    auto started = account.Start();
    EXPECT_FALSE(started.IsDone());
    world.Run(0.1f);
    EXPECT_TRUE(started.Result());
    EXPECT_EQ(PlayerToken::Check(account.Token())->id, account.PlayerId());
    // One more character must already invalidate the signed token.
    EXPECT_FALSE(PlayerToken::Check(account.Token() + "A"));

    // This setting makes the next sign-in fail, which must also clear the token of the successful
    // one.
    Files::Write(world.DataFolder() + "/player.json", AsBytes(R"({"signsIn": false})"));
    started = account.Start();
    world.Run(0.1f);
    EXPECT_FALSE(started.Result());
    EXPECT_EQ(account.Token(), "");
}

TEST(Notifications, AppearOnTimeUnlessReplacedOrCancelled) {
    TestWorld world;
    Notifications& notes = Service<Notifications>();
    notes.AddChannel({.id = "all"});
    auto send = [&](int id, const char* title, int seconds) {
        notes.Send(id, {.title = title, .channel = "all"}, Time::LocalNow() + std::chrono::seconds(seconds));
    };
    auto isShown = [](const std::string& title) {
        for (const std::string& line : ServiceLog::Recent())
            if (line.find("shown: " + title) != line.npos)
                return true;
        return false;
    };
    // The second message has the same id and so replaces the first. After 4 seconds it has
    // appeared, due at 3, while the third, due at 5, is still waiting and gets cancelled.
    send(1, "first", 1);
    send(1, "second", 3);
    send(2, "third", 5);
    world.Run(4);
    EXPECT_FALSE(isShown("first"));
    EXPECT_TRUE(isShown("second"));
    notes.CancelAll();
    // Goes on to second 6, past the time of the cancelled message.
    world.Run(2);
    EXPECT_FALSE(isShown("third"));
}

TEST(ServicePanel, IsAnsweredByTouchingAButton) {
    TestWorld world;
    Scenes::Load("services");
    world.Run(0.5f);
    // Finds the label by its exact text, so "Buy" doesn't match "Buy gold", and touches the middle
    // of the label's parent, which is the button.
    auto press = [&](std::string_view label) {
        for (Text* text : Find::All<Text>())
            if (text->GetText() == label) {
                world.Touch(MiddleOf(*text->GetTransform().Parent()));
                world.Run(0.2f);
                return;
            }
        ADD_FAILURE() << "there is no button " << label;
    };
    press("Buy gold");
    EXPECT_TRUE(ServicePanel::IsOpen());
    press("Buy");
    EXPECT_FALSE(ServicePanel::IsOpen());
    EXPECT_EQ(ServiceLog::Recent().back(), "Store: finished vandrel.small_gold_pack");
}
