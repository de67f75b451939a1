#include "app/CLocalBattleHost.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "app/widgets/CUiSwitchableButton.h"
#include "data/ids/EItemId.h"
#include "menus/main/CMainMenuManager.h"
#include "menus/shop/COfferwallClaimMenu.h"
#include "menus/shop/CPurchaseConfirmMenu.h"
#include "menus/shop/CShopMenu.h"
#include "menus/shop/CVandDailyDeal.h"
#include "menus/shop/Offers.h"
#include "net/hits/CUserInfoRequest.h"
#include "platform/interface/Button.h"
#include "platform/interface/PointerEvent.h"
#include "platform/maths/Random.h"
#include "platform/scene/Scenes.h"
#include "platform/services/ServicePanel.h"
#include "platform/text/Format.h"
#include "server/CAccount.h"
#include "server/CFaultScript.h"
#include "server/CLocalServer.h"
#include "services/CPurchasing.h"
#include "tests/menus/MenuStand.h"
#include <set>

namespace {
class ShopMenuTest : public MenuStand {
protected:
    void OpenShop() {
        Open();
        SignIn();
        Rest();
        Pages().Open(CMainTabs::EPage::Shop);
        world.Run(1);
    }
    // As a finger does, wherever the card lies.
    void Press(std::string_view card) {
        Transform* found = Menu().GetMenu<CShopMenu>()->GetTransform().Find("Roll/Page/" + std::string(card));
        ASSERT_TRUE(found) << card;
        Press(*found->GetObject().Get<Button>());
    }
    static void Press(Button& button) {
        PointerEvent click;
        if (auto* card = button.Get<CUiSwitchableButton>())
            card->OnClick(click);
        else
            button.Press();
    }
    void Agree() {
        world.Run(0.5f);
        ASSERT_TRUE(Menu().MainMenuManager()->IsMenuActive(EMenuMain::PurchaseConfirm));
        CPurchaseConfirmMenu::Current().Confirm();
        CPurchaseConfirmMenu::Current().Confirm(); // a second tap while it closes
    }
    static bool IsAnErrorShown() {
        return CBaseGame::Instance()->PersistentMenuManager().IsMenuActive(EMenuPersistent::Dialog);
    }
    int ServerGold() {
        int gold = -1;
        CBaseGame::Instance()->ServerHits().UserInfoHit(
            [&](const CUserInfoResponse& answer) { gold = answer.userInfo.actualHardCurrency; }, [](EErrorState) {});
        world.WaitFor([&] { return gold >= 0; });
        Rest();
        return gold;
    }
};
} // namespace

TEST_F(ShopMenuTest, SellsSilverOnceHoweverOftenOnePresses) {
    OpenShop();
    const int gold = account.Gold(), silver = account.Silver();
    ASSERT_GE(gold, 50);
    Press("Silver/Small");
    Press("Silver/Small");
    Agree();
    EXPECT_EQ(account.Gold(), gold - 50);
    EXPECT_GT(account.Silver(), silver);
    world.Run(1);
    Rest();
    EXPECT_EQ(account.Gold(), gold - 50);
    EXPECT_EQ(ServerGold(), gold - 50);
}

// Presses whatever there is, while store, ads and server refuse and lose answers.
TEST_F(ShopMenuTest, LeavesAHastyShopperWithWhatTheServerHolds) {
    class CMoodyHost final : public CLocalBattleHost {
        void TryPlayRewarded(EAdSources source, std::function<void()> watched, std::function<void()> failed) override {
            if (Random::Range(0, 3) > 0)
                CLocalBattleHost::TryPlayRewarded(source, std::move(watched), std::move(failed));
            else
                failed();
        }
    };
    SetBattleHost(std::make_unique<CMoodyHost>());
    SignIn();
    Change([](CAccount& own) {
        own.Advance(ETutorialState::MenuSkillPhaseCompleted);
        own.info.playerProgress = {EChapterId::Chapter5, EChapterId::Chapter5, 4};
        own.info.level = own.info.lastSeenlevel = 30;
        own.info.actualHardCurrency = 9000;
        own.info.actualSoftCurrency = 90000;
        own.info.energy = 3;
        own.info.churnPredictionState = EChurnPredictionState::Active;
        own.bonusPackTime = ServerNow() + 86400; // no pack covers the shop
    });
    // As the connecting screen does, to which each error leads.
    auto start = [&] {
        CBaseGame::Instance()->PersistentMenuManager().Clear();
        if (!CMainMenu::IsNull())
            Menu().OnUnload();
        Scenes::Load("_Blank");
        world.Run(0.1f);
        Fetch();
        Open();
        Pages().Open(CMainTabs::EPage::Shop, false);
        world.Run(0.5f);
    };
    start();
    const char* const answers[] = {"Buy", "Buy", "Cancel", "Decline"};
    const std::set<std::string_view> leadAway = {"Try", "Meet", "Journey", "Info", "Reload"};
    int gold = account.Gold(), changes = 0;
    for (int round = 0; round < 25; round++) {
        const int mood = Random::Range(0, 5); // 0: the request is lost, 1: its answer
        CLocalServer::SetFaults({{.skip = Random::Range(0, 2),
                                  .times = mood < 2 ? 1 : 0,
                                  .fault = EFault::error,
                                  .value = static_cast<int64_t>(EErrorState::InternalServerError),
                                  .handled = mood == 1}});
        std::string pressed;
        for (int press = 0; press < (mood < 2 ? 1 : 3) && !Menu().MainMenuManager()->IsActive(); press++) {
            const std::vector<Button*> all = Menu().GetMenu<CShopMenu>()->AllInChildren<Button>();
            Button* button = all[static_cast<size_t>(Random::Range(0, static_cast<int>(all.size())))];
            if (leadAway.contains(button->GetObject().Name()))
                continue;
            pressed +=
                Format("{0}/{1} ", button->GetTransform().Parent()->GetObject().Name(), button->GetObject().Name());
            Press(*button);
            world.Run(0.4f);
            if (Menu().MainMenuManager()->IsMenuActive(EMenuMain::PurchaseConfirm))
                Random::Range(0, 3) > 0 ? CPurchaseConfirmMenu::Current().Confirm()
                                        : CPurchaseConfirmMenu::Current().Exit();
        }
        SCOPED_TRACE(pressed + std::to_string(mood));
        for (Rest(); ServicePanel::IsOpen(); Rest()) {
            ServicePanel::Answer(answers[Random::Range(0, 4)]);
            world.Run(0.2f);
        }
        CLocalServer::SetFaults({});
        if (IsAnErrorShown())
            start();
        ExpectEqualPurses();
        EXPECT_FALSE(CPurchasing::HaveSomePurchasesToProcess());
        Menu().MainMenuManager()->CloseAllMenus(); // such as come after a crate
        changes += std::exchange(gold, account.Gold()) != account.Gold();
    }
    EXPECT_GT(changes, 5);
    SetBattleHost(nullptr);
}

// Whether one looks at them or not.
TEST_F(ShopMenuTest, HasOtherDealsAfterMidnight) {
    OpenShop();
    Fetch();
    for (CMainTabs::EPage page : {CMainTabs::EPage::Shop, CMainTabs::EPage::Map}) {
        Pages().Open(page, false);
        auto* shop = Menu().GetMenu<CShopMenu>();
        auto left = [&] { return account.dailyDeals.ValidUntil - ServerNow(); };
        const std::string guid = account.dailyDeals.Deals.front().Guid;
        Skip(left() - 125);
        world.Run(1);
        EXPECT_FALSE(shop->OffersExpired());
        Skip(10);
        world.Run(1);
        EXPECT_TRUE(shop->OffersExpired());
        const int bought = account.dailyDeals.Deals.front().BoughtCount;
        shop->GetDailyDeal(guid)->Btn()->Press();
        world.Run(0.5f);
        EXPECT_EQ(account.dailyDeals.Deals.front().BoughtCount, bought) << "it is over";
        Skip(left() + 1);
        Fetch();
        Rest();
        world.Run(1);
        EXPECT_FALSE(shop->OffersExpired());
        EXPECT_EQ(shop->GetDailyDeal(guid), nullptr);
    }
}

// One after the other, until none waits or one is refused: that one waits for the next evening.
TEST_F(ShopMenuTest, PaysOutWhatOffersOfOtherAppsHaveEarned) {
    OpenShop();
    for (const bool isRefused : {true, false}) {
        int gold = 0;
        Change([&](CAccount& own) {
            own.info.offerwall.rewards = {{120, 1, "first"}, {25, 2, "second"}};
            gold = own.info.actualHardCurrency;
        });
        Fetch();
        auto& menu = static_cast<COfferwallClaimMenu&>(*Menu().MainMenuManager()->GetMenu(EMenuMain::OfferwallClaim));
        if (isRefused)
            CLocalServer::SetFaults({{.hit = EHit::ClaimOfferwallRequest,
                                      .skip = 1,
                                      .fault = EFault::error,
                                      .value = static_cast<int64_t>(EErrorState::InternalServerError),
                                      .handled = false}});
        for (const char* earned : {"120", "12"}) {
            world.WaitFor([&] { return menu.IsActive() && menu.MenuState() == EMenuState::Opened; });
            EXPECT_EQ(TextOf(menu, "Safe/Amount"), earned);
            menu.OnButtonClaim();
            menu.OnButtonClaim();
            world.Run(1);
        }
        Rest();
        EXPECT_FALSE(menu.IsOfferwallLoopRunning());
        Change([&](const CAccount& own) { EXPECT_EQ(own.info.actualHardCurrency, gold + (isRefused ? 120 : 145)); });
        if (!isRefused)
            ExpectEqualPurses();
    }
}

TEST(OffersTest, GoToThoseWhoHaveComeFarEnoughAndLackThem) {
    using enum EProductId;
    const struct {
        EChapterId chapter;
        EItemId owned;
        std::vector<EProductId> guns;
        size_t hunters;
    } cases[] = {
        {EChapterId::Chapter2, EItemId::None, {PremiumWeaponCommandoPlasmaRifle}, 0},
        {EChapterId::Chapter2, EItemId::Weapon_CommandoPlasmaRifle, {}, 0},
        {EChapterId::Chapter5, EItemId::None, {PremiumWeaponDragonPlasmaRifle, PremiumWeaponWidowMakerLaserRifle}, 3},
        {EChapterId::Chapter5, EItemId::Weapon_DragonPlasmaRifle, {PremiumWeaponWidowMakerLaserRifle}, 3},
    };
    for (const auto& each : cases) {
        std::vector<int> guns, hunters;
        Offers::FindGuns(
            each.chapter, [&](EItemId id) { return id == each.owned; }, guns);
        Offers::FindHunters(
            each.chapter, [](EChampionId) { return false; }, hunters);
        std::vector<int> wanted;
        for (EProductId gun : each.guns)
            wanted.push_back(static_cast<int>(gun));
        EXPECT_EQ(guns, wanted) << EnumName(each.chapter);
        EXPECT_EQ(hunters.size(), each.hunters) << EnumName(each.chapter);
    }
}
