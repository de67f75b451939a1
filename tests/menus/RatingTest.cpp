#include "app/menus/CMenuManagerPersistent.h"
#include "menus/rating/CRateUsMenu.h"
#include "platform/maths/Random.h"
#include "platform/scene/App.h"
#include "platform/services/Analytics.h"
#include "platform/services/Review.h"
#include "tests/menus/MainMenuFixture.h"

namespace {
class Rating : public MainMenuFixture {
protected:
    class Counting final : public Analytics {
    public:
        explicit Counting(std::string& told) : told(told) {}
        void Event(AnalyticsSink sink, std::string_view name, const Values& values) override {
            if (sink == AnalyticsSink::Cloud && name == "RateUsSuccess")
                for (const auto& [key, value] : values)
                    told += std::get<std::string>(value) + " ";
        }
        void SetProperty(std::string_view, std::string_view) override {}
        void SetUser(std::string_view) override {}
        std::string& told;
    };
    class Phone final : public Review {
    public:
        explicit Phone(int& asked) : asked(asked) {}
        Task<int> Request() override { co_return 0; }
        Task<int> Launch() override {
            asked++;
            co_return 0;
        }
        int& asked;
    };
    Rating() {
        Replace<Review>(std::make_unique<Phone>(askedByPhone));
        Replace<Analytics>(std::make_unique<Counting>(told));
        Open();
    }
    CRateUsMenu& Popup() { return static_cast<CRateUsMenu&>(*Menu().MainMenuManager()->GetMenu(EMenuMain::RateUs)); }
    std::string told;
    int askedByPhone = 0;
};
} // namespace

TEST_F(Rating, IsAskedForAfterAChapterAndEachTwentiethRun) {
    using enum EChapterId;
    const struct {
        const char* deed;
        EChapterId chapter;
        int rooms, runs;
        bool asks, phoneAsks;
    } evenings[] = {
        {"reaches another room", Chapter3, 20, 1, false, false},
        {"opens the fourth chapter", Chapter4, 0, 2, false, true},
        {"and the fifth", Chapter5, 0, 3, true, false},
        {"falls there at once", Chapter5, 0, 4, false, false},
        {"comes home the twentieth time", Chapter5, 7, 20, true, false},
        {"has played far ahead on another phone", Chapter12, 0, 61, false, false},
        {"wins the last chapter", Chapter12, 50, 62, false, true},
        {"wins it again", Chapter12, 50, 63, false, false},
    };
    for (const auto& [deed, chapter, rooms, runs, asks, phoneAsks] : evenings) {
        CTransportUserInfo home = HuntersRecord();
        home.playerProgress = {chapter, chapter, rooms};
        home.playedGamesCount = runs;
        account.OnUserInfo(home);
        WaitUntilIdle();
        EXPECT_EQ(std::exchange(account.rateUs.ReadyToShow, false), asks) << "Somebody " << deed;
        EXPECT_EQ(std::exchange(askedByPhone, 0), phoneAsks) << "Somebody " << deed;
    }
}

// Three ways lead to the store's page, and one judgement back: who looks for a moment has not rated.
TEST_F(Rating, CountsWhoStaysAtTheStore) {
    using enum ERateUsSuccessSource;
    auto visit = [&](float seconds) {
        App::SetFocus(false);
        world.Run(seconds);
        App::SetFocus(true);
        return std::exchange(told, "");
    };
    Popup().button_Rate(PopupAfterCrate);
    EXPECT_EQ(visit(3), "");
    EXPECT_EQ(visit(60), "") << "the click is forgotten";
    EXPECT_FALSE(account.rateUs.HasRated);
    Popup().button_Rate(TrayIconMainMenu);
    EXPECT_EQ(visit(7), "TrayIconMainMenu ");
    EXPECT_TRUE(account.rateUs.HasRated);
    account.rateUs.OpenStore(SettingsMenuButton);
    EXPECT_EQ(visit(7), "") << "once is enough";
}

TEST_F(Rating, TakesWhoeverNeverCameBackAtHisWord) {
    account.rateUs.OpenStore(ERateUsSuccessSource::SettingsMenuButton);
    Open();
    EXPECT_EQ(told, "SettingsMenuButton ");
    EXPECT_TRUE(account.rateUs.HasRated);
}

TEST_F(Rating, LeavesWhoClosedTheQuestionWithBackAloneForTwoDays) {
    account.rateUs.SetReady(true);
    account.rateUs.LastShowedTime = ServerNow() - 3 * 24 * 60 * 60;
    account.tutorialState = ETutorialState::MenuPerkPhaseCompleted;
    account.totalGamesPlayed = 30;
    ASSERT_TRUE(Menu().IsRateUsReady());
    Menu().ShowOfferAfterCrate();
    world.Run(0.5f);
    world.Press(Key::Escape);
    world.Run(1);
    EXPECT_FALSE(Menu().MainMenuManager()->IsMenuActive(EMenuMain::RateUs));
    account.totalGamesPlayed++;
    EXPECT_FALSE(Menu().IsRateUsReady());
    account.rateUs.LastShowedTime -= 2 * 24 * 60 * 60;
    EXPECT_TRUE(Menu().IsRateUsReady());
}
