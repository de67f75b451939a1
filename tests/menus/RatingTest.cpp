#include "app/menus/CMenuManagerPersistent.h"
#include "data/ids/EChapterId.h"
#include "menus/rating/CRateUsMenu.h"
#include "platform/maths/Random.h"
#include "platform/scene/App.h"
#include "platform/services/Analytics.h"
#include "platform/services/Review.h"
#include "tests/menus/MainMenuFixture.h"

namespace {
class Rating : public MainMenuFixture {
protected:
    class CountingAnalytics final : public Analytics {
    public:
        explicit CountingAnalytics(std::string& reported) : reported(reported) {}
        // Keeps only the cloud's copy of the event, so one sent to several sinks is counted once.
        // The values have to be strings, or std::get throws.
        void Event(AnalyticsSink sink, std::string_view name, const Values& values) override {
            if (sink == AnalyticsSink::Cloud && name == "RateUsSuccess")
                for (const auto& [key, value] : values)
                    reported += std::get<std::string>(value) + " ";
        }
        void SetProperty(std::string_view, std::string_view) override {}
        void SetUser(std::string_view) override {}
        // Refers to the fixture's string, which the test can still read after the object has been
        // handed over to Replace.
        std::string& reported;
    };
    class CountingReview final : public Review {
    public:
        explicit CountingReview(int& asked) : asked(asked) {}
        Task<int> Request() override { co_return 0; }
        // Only launching counts. Request alone shows nothing to the player, so it leaves the
        // number unchanged.
        Task<int> Launch() override {
            asked++;
            co_return 0;
        }
        int& asked;
    };
    Rating() {
        Replace<Review>(std::make_unique<CountingReview>(reviewRequests));
        Replace<Analytics>(std::make_unique<CountingAnalytics>(reported));
        Open();
    }
    CRateUsMenu& Popup() { return static_cast<CRateUsMenu&>(*Menu().MainMenuManager()->GetMenu(EMenuMain::RateUs)); }
    // Sets up everything that the popup waits for: the ready flag, a last showing three days ago,
    // a finished tutorial phase and 30 games. The function returns void because ASSERT_TRUE
    // requires it.
    void OpenPopup() {
        account.rateUs.SetReady(true);
        account.rateUs.LastShowedTime = ServerNow() - 3 * 24 * 60 * 60;
        account.tutorialState = ETutorialState::MenuPerkPhaseCompleted;
        account.totalGamesPlayed = 30;
        ASSERT_TRUE(Menu().IsRateUsReady());
        Menu().ShowOfferAfterCrate();
        world.Run(1);
        ASSERT_TRUE(Menu().MainMenuManager()->IsMenuActive(EMenuMain::RateUs));
    }
    std::string reported;
    int reviewRequests = 0;
};
} // namespace

// The rows form one player's history and build on each other, so their order matters. Chapter 4
// leads to the phone's own dialog, chapter 5 and the twentieth run to the game's popup. Going from
// run 20 to 61 passes 40 and 60 and opens a far chapter, yet asks nothing, as that progress was
// made elsewhere.
TEST_F(Rating, IsRequestedAfterAChapterAndEveryTwentiethRun) {
    using enum EChapterId;
    const struct {
        const char* event;
        EChapterId chapter;
        int rooms, runs;
        bool asks, asksPhone;
    } cases[] = {
        {"reaches another room", Chapter3, 20, 1, false, false},
        {"opens the fourth chapter", Chapter4, 0, 2, false, true},
        {"opens the fifth chapter", Chapter5, 0, 3, true, false},
        {"fails in the first room", Chapter5, 0, 4, false, false},
        {"ends the twentieth run", Chapter5, 7, 20, true, false},
        {"has played far ahead on another phone", Chapter12, 0, 61, false, false},
        {"wins the last chapter", Chapter12, 50, 62, false, true},
        {"wins it again", Chapter12, 50, 63, false, false},
    };
    for (const auto& [event, chapter, rooms, runs, asks, asksPhone] : cases) {
        CTransportUserInfo record = HuntersRecord();
        record.playerProgress = {chapter, chapter, rooms};
        record.playedGamesCount = runs;
        account.OnUserInfo(record);
        WaitUntilIdle();
        // Reads and clears both results, so that a request in one row can't be taken for one in
        // the next.
        EXPECT_EQ(std::exchange(account.rateUs.ReadyToShow, false), asks) << "player " << event;
        EXPECT_EQ(std::exchange(reviewRequests, 0), asksPhone) << "player " << event;
    }
}

// Returning after a moment doesn't count as a rating. The store can be opened in three places.
TEST_F(Rating, CountsOnlyIfThePlayerStaysInTheStore) {
    using enum ERateUsSuccessSource;
    // Plays a visit to the store: the game loses focus, time passes, the focus returns. The result
    // is what was reported since the last call.
    auto visit = [&](float seconds) {
        App::SetFocus(false);
        world.Run(seconds);
        App::SetFocus(true);
        return std::exchange(reported, "");
    };
    Popup().button_Rate(PopupAfterCrate);
    // Three seconds are too short and seven are enough, so the limit lies between them.
    EXPECT_EQ(visit(3), "");
    EXPECT_EQ(visit(60), "") << "the click should be forgotten";
    EXPECT_FALSE(account.rateUs.HasRated);
    Popup().button_Rate(TrayIconMainMenu);
    EXPECT_EQ(visit(7), "TrayIconMainMenu ");
    EXPECT_TRUE(account.rateUs.HasRated);
    account.rateUs.OpenStore(SettingsMenuButton);
    // Uses another source than before, to show that the rating and not the place is remembered.
    EXPECT_EQ(visit(7), "") << "a rating counts only once";
}

TEST_F(Rating, CountsIfTheGameWasClosedInTheStore) {
    account.rateUs.OpenStore(ERateUsSuccessSource::SettingsMenuButton);
    // A new menu opens without the focus ever returning, so the rating has to come from the stored
    // click.
    Open();
    EXPECT_EQ(reported, "SettingsMenuButton ");
    EXPECT_TRUE(account.rateUs.HasRated);
}

TEST_F(Rating, IsNotRequestedForTwoDaysAfterBack) {
    // The game never loses focus here, so this click stays pending. It must not make the later
    // Back look like a visit to the store.
    Popup().button_Rate(ERateUsSuccessSource::TrayIconMainMenu); // the store didn't open
    OpenPopup();
    world.Press(Key::Escape);
    world.Run(1);
    EXPECT_FALSE(Menu().MainMenuManager()->IsMenuActive(EMenuMain::RateUs));
    // Another game is played, so only the time since the last showing can hold the popup back.
    account.totalGamesPlayed++;
    EXPECT_FALSE(Menu().IsRateUsReady());
    // Moving the last showing back by two days has the same effect as waiting that long.
    account.rateUs.LastShowedTime -= 2 * 24 * 60 * 60;
    EXPECT_TRUE(Menu().IsRateUsReady());
}

TEST_F(Rating, IsRequestedAgainAfterAMomentInTheStore) {
    OpenPopup();
    Popup().button_Rate(ERateUsSuccessSource::PopupAfterCrate);
    world.Run(1);
    App::SetFocus(false);
    // No time passes between losing and regaining focus, so it isn't a rating. Unlike Back, it
    // doesn't start the wait of two days either: one more game is enough.
    App::SetFocus(true);
    account.totalGamesPlayed++;
    EXPECT_TRUE(Menu().IsRateUsReady());
}
