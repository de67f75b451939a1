#include "agents/player/CPlayer.h"
#include "agents/player/CPlayerReference.h"
#include "app/CBaseGame.h"
#include "app/CTimeHandler.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "app/menus/EMenuPersistent.h"
#include "battle/CGameController.h"
#include "battle/CLevelController.h"
#include "battle/CLocalBattleHost.h"
#include "battle/run/CPlayerInfo.h"
#include "hud/menus/CMenuManagerIngame.h"
#include "hud/menus/CUiMenuEscapeAbility.h"
#include "hud/menus/CUiMenuRevive.h"
#include "net/hits/CEndBattleRequest.h"
#include "platform/interface/RectTransform.h"
#include "platform/interface/Text.h"
#include "platform/scene/Find.h"
#include "platform/scene/Scenes.h"
#include "tests/TestWorld.h"
#include <thread>

// An account and an ad network that wait to be told how they answer.
class CToldHost final : public CLocalBattleHost {
public:
    int Gold() const override { return gold; }
    void AddGold(int amount, ECurrencyModificationSource) override { gold += amount; }
    void TryPlayRewarded(EAdSources, std::function<void()> watched, std::function<void()> failed) override {
        onWatched = std::move(watched);
        onFailed = std::move(failed);
    }
    void TryPlayInterstitial(EAdSources, std::function<void()> then) override { answers.push_back(std::move(then)); }
    void EndBattle(const CEndBattleRequest& request, std::function<void(const CEndBattleResponse&)>,
                   std::function<void(EErrorState)>) override {
        requests.push_back(request.source);
        last = request;
    }

    int gold = 40;
    std::function<void()> onWatched, onFailed;
    std::vector<std::function<void()>> answers;
    std::vector<std::string> requests;
    CEndBattleRequest last;
};

// A run that stands in its first room.
class RunMenus : public testing::Test {
protected:
    RunMenus() {
        auto own = std::make_unique<CToldHost>();
        host = own.get();
        SetBattleHost(std::move(own));
        Scenes::Load("start");
        for (int i = 0; i < 2000 && !IsReady(); i++) {
            world.Step();
            std::this_thread::sleep_for(std::chrono::milliseconds(1)); // bundles are read beside
        }
        game = CSingleton<CGameController>::Instance();
        menus = game->MenuManager();
        world.Run(0.2f);
    }
    ~RunMenus() override { SetBattleHost(nullptr); }

    static bool IsReady() {
        return !CSingleton<CGameController>::IsNull() &&
               CSingleton<CGameController>::Instance()->PlayerReference().Player;
    }
    CMenuBase& Open(EMenuIngame menu) {
        menus->OpenMenu(static_cast<int>(menu));
        world.Run(0.5f);
        EXPECT_TRUE(IsOpen(menu));
        return *menus->GetMenu(static_cast<int>(menu));
    }
    bool IsOpen(EMenuIngame menu) const { return menus->IsMenuActive(static_cast<int>(menu)); }
    // Presses what stands under this path of the menu.
    void Tap(EMenuIngame menu, std::string_view path) {
        Transform* element = menus->GetMenu(static_cast<int>(menu))->GetTransform().Find(path);
        ASSERT_TRUE(element) << path;
        auto corners = RectTransform::Of(element)->Corners();
        world.Touch({(corners[0].x + corners[2].x) / 2, (corners[0].y + corners[2].y) / 2});
    }
    std::string TextOf(EMenuIngame menu, std::string_view path) const {
        return menus->GetMenu(static_cast<int>(menu))->GetTransform().Find(path)->Get<Text>()->GetText();
    }
    static bool IsStopped() { return CBaseGame::Instance()->TimeHandler().IsBlocked(); }

    TestWorld world;
    CToldHost* host = nullptr;
    CGameController* game = nullptr;
    CMenuManagerIngame* menus = nullptr;
};

TEST_F(RunMenus, AFallenHeroRisesForGoldOnce) {
    game->LevelController->TryEndMission(false, false);
    world.Run(1.6f);
    ASSERT_TRUE(IsOpen(EMenuIngame::Revive) && IsStopped());
    Tap(EMenuIngame::Revive, "Safe/Sheet/Content/Ad");
    Tap(EMenuIngame::Revive, "Safe/Sheet/Content/Gold"); // does not wait for the ad
    Tap(EMenuIngame::Revive, "Safe/Sheet/Content/Gold");
    world.Run(0.5f);
    EXPECT_FALSE(IsOpen(EMenuIngame::Revive) || IsStopped());
    EXPECT_EQ(host->gold, 10);
    EXPECT_EQ(game->PlayerInfo->RevivesCount(), 0);
    EXPECT_TRUE(game->PlayerInfo->RevivedForCurrency());
    host->onWatched(); // the late answer is only counted
    EXPECT_EQ(game->PlayerInfo->RewardedsSeen(), 1);
    EXPECT_EQ(game->PlayerInfo->RevivesCount(), 0);
}

TEST_F(RunMenus, WhoDoesNotAnswerInTimeIsShownTheEnd) {
    auto& revive = static_cast<CUiMenuRevive&>(Open(EMenuIngame::Revive));
    world.Run(3);
    EXPECT_EQ(TextOf(EMenuIngame::Revive, "Safe/Sheet/Countdown/Number"), "5");
    revive.button_WatchVideo();
    world.Run(5);
    EXPECT_EQ(TextOf(EMenuIngame::Revive, "Safe/Sheet/Countdown/Number"), "5") << "an ad stops the clock";
    host->onFailed();
    EXPECT_EQ(TextOf(EMenuIngame::Revive, "Safe/Sheet/Countdown/Number"), "9");
    world.Run(7.9f);
    EXPECT_TRUE(revive.IsCounting());
    world.Run(2);
    EXPECT_FALSE(IsOpen(EMenuIngame::Revive));
    EXPECT_TRUE(IsOpen(EMenuIngame::EndingScreen));
    EXPECT_EQ(host->gold, 40);
}

TEST_F(RunMenus, TheEndCountsWhatWasWonAndTellsTheServerOnce) {
    game->PlayerInfo->AddSoftCurrency(1200, true);
    game->PlayerInfo->AddScrap(105);
    Open(EMenuIngame::EndingScreen);
    auto silver = [this] { return TextOf(EMenuIngame::EndingScreen, "Safe/Sheet/Content/Haul/Silver/Amount"); };
    EXPECT_EQ(silver(), "1 200");
    EXPECT_EQ(TextOf(EMenuIngame::EndingScreen, "Safe/Sheet/Content/Haul/Scrap/Amount"), "105");
    world.Press(Key::Escape);
    Tap(EMenuIngame::EndingScreen, "Safe/Sheet/Content/Ads/Coins");
    host->onWatched();
    world.Run(2.5f);
    EXPECT_EQ(silver(), "3 600");
    Tap(EMenuIngame::EndingScreen, "Safe/Sheet/Content/Home");
    Tap(EMenuIngame::EndingScreen, "Safe/Sheet/Content/Home");
    ASSERT_EQ(host->answers.size(), 1u);
    host->answers[0]();
    host->answers[0]();
    Tap(EMenuIngame::EndingScreen, "Safe/Sheet/Content/Home");
    EXPECT_EQ(host->requests, std::vector<std::string>{"end screen"});
    EXPECT_TRUE(host->last.doubleCoinsReward);
    EXPECT_FALSE(host->last.doubleScrapReward || host->last.doubleXpReward);
    EXPECT_EQ(host->last.softCurrency, 1200) << "the server multiplies";
}

TEST_F(RunMenus, APauseShowsNewGiftsAndAsksBeforeALongRunIsLeft) {
    auto gifts = [&] { return Find::All<CUiMenuEscapeAbility>().size(); };
    CPlayer& hero = *game->PlayerReference().Player;
    hero.AddAbility(EAbilityId::Multishot);
    hero.AddAbility(EAbilityId::Multishot);
    Open(EMenuIngame::Escape);
    EXPECT_TRUE(IsStopped());
    EXPECT_EQ(gifts(), 2u);
    Tap(EMenuIngame::Escape, "Safe/Sheet/Back");
    host->answers.back()();
    world.Run(0.5f);
    EXPECT_FALSE(IsOpen(EMenuIngame::Escape) || IsStopped());
    hero.AddAbility(EAbilityId::Poison);
    Open(EMenuIngame::Escape);
    EXPECT_EQ(gifts(), 3u);

    game->PlayerInfo->SetCurrentRound(3);
    auto& dialogs = CBaseGame::Instance()->PersistentMenuManager();
    constexpr int dialog = static_cast<int>(EMenuPersistent::Dialog);
    for (const char* answer : {"Sheet/Buttons/No", "Sheet/Buttons/Yes"}) {
        Tap(EMenuIngame::Escape, "Safe/Sheet/Buttons/Leave");
        host->answers.back()();
        world.Run(0.5f);
        ASSERT_TRUE(dialogs.IsMenuActive(dialog));
        EXPECT_TRUE(host->requests.empty());
        auto corners = RectTransform::Of(dialogs.GetMenu(dialog)->GetTransform().Find(answer))->Corners();
        world.Touch({(corners[0].x + corners[2].x) / 2, (corners[0].y + corners[2].y) / 2});
        world.Run(0.5f);
    }
    EXPECT_EQ(host->requests, std::vector<std::string>{"escape menu"});
}
