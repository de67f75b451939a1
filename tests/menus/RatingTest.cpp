#include "app/menus/CMenuManagerPersistent.h"
#include "menus/rating/CRateUsMenu.h"
#include "platform/maths/Random.h"
#include "platform/scene/App.h"
#include "platform/services/Analytics.h"
#include "tests/menus/MenuStand.h"

namespace {
class Rating : public MenuStand {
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
    Rating() {
        Replace<Analytics>(std::make_unique<Counting>(told));
        Open();
    }
    CRateUsMenu& Popup() { return static_cast<CRateUsMenu&>(*Menu().MainMenuManager()->GetMenu(EMenuMain::RateUs)); }
    std::string told;
};
} // namespace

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

TEST_F(Rating, AsksNobodyAgainWhoClosedTheQuestionWithBack) {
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
}
