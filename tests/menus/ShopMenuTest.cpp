/*
 * Plays the main menu's shop against a local server and compares what the client books and shows
 * with what the server holds. Most tests take one path: OpenShop signs in and opens the page,
 * Change edits the server's account, Fetch and WaitUntilIdle bring that edit to the client, then
 * cards are pressed. The client's `account` and the server's `own` are separate states, so a
 * Change without a later Fetch leaves the client with old numbers. Purchases for gold or silver
 * pass through the confirmation dialog, which Agree answers. The last tests check the rules for
 * offers and prices without opening the shop.
 */
#include "app/menus/CMenuManagerPersistent.h"
#include "app/widgets/CUiSwitchableButton.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticItem.h"
#include "data/CConfigStaticStoreSortiment.h"
#include "data/ids/EItemId.h"
#include "menus/guidance/GuidanceRules.h"
#include "menus/main/CMainMenuManager.h"
#include "menus/shop/COfferCardBase.h"
#include "menus/shop/COfferwallClaimMenu.h"
#include "menus/shop/CPurchaseConfirmMenu.h"
#include "menus/shop/CShopMenu.h"
#include "menus/shop/CVandDailyDeal.h"
#include "menus/shop/Offers.h"
#include "platform/content/Content.h"
#include "platform/render/Sprite.h"
#include "platform/services/PriceList.h"
#include "platform/services/ServicePanel.h"
#include "platform/ui/Button.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/Image.h"
#include "platform/ui/PointerEvent.h"
#include "server/CAccount.h"
#include "server/CFaultScript.h"
#include "server/CLocalServer.h"
#include "tests/menus/MainMenuFixture.h"
#include "ui/screens/CMenuCumulativeMarker.h"
#include "ui/screens/CMenuMarkerController.h"
#include <set>

namespace {
class ShopMenuTest : public MainMenuFixture {
protected:
    // The order counts: the player is signed in before the menu opens, and the page is chosen once
    // nothing is pending. The last second lets the page settle before a test looks up cards.
    void OpenShop() {
        SignIn();
        Open();
        WaitUntilIdle();
        Pages().Open(CMainTabs::EPage::Shop);
        world.Run(1);
    }
    // Presses a card, even outside of the screen.
    void Press(std::string_view card) {
        // The name is a path below List/Page, so "Silver/Small" finds List/Page/Silver/Small. If
        // nothing is found, ASSERT_TRUE leaves only this helper, and the calling test goes on with
        // a recorded failure.
        Transform* found = Menu().GetMenu<CShopMenu>()->GetTransform().Find("List/Page/" + std::string(card));
        ASSERT_TRUE(found) << card;
        // The click goes straight to the widget with a default event, so neither scrolling nor
        // anything lying on top of the card matters. Tests of real taps use world.Touch instead.
        PointerEvent click;
        found->GetObject().Get<CUiSwitchableButton>()->OnClick(click);
    }
    void Agree() {
        // The dialog needs a moment to become active. Without this wait the assertion would look
        // too early.
        world.Run(0.5f);
        ASSERT_TRUE(Menu().MainMenuManager()->IsMenuActive(EMenuMain::PurchaseConfirm));
        CPurchaseConfirmMenu::Current().Confirm();
        CPurchaseConfirmMenu::Current().Confirm(); // a second tap while it closes
    }
    // Returns the gold in the fetched record, not the client's own count, so a test can tell
    // whether both sides agree. The wait afterwards lets the fetch finish before the test
    // continues.
    int ServerGold() {
        const int gold = Fetch().actualHardCurrency;
        WaitUntilIdle();
        return gold;
    }
};
} // namespace

TEST_F(ShopMenuTest, RepeatedPressesBuySilverOnce) {
    OpenShop();
    // The price is 50, so one purchase leaves 0 gold, and a second booking would show as a wrong
    // balance.
    Change([](CAccount& own) { own.info.actualHardCurrency = 50; }); // just enough
    Fetch();
    WaitUntilIdle();
    const int gold = account.Gold(), silver = account.Silver();
    ASSERT_EQ(gold, 50);
    // Two presses before the dialog is answered must still lead to one question and one purchase.
    Press("Silver/Small");
    Press("Silver/Small");
    EXPECT_EQ(CPurchaseConfirmMenu::Current().GetTransform().Find("Sheet/Buy/Icon")->Get<Image>()->GetSprite(),
              Content::Load<Sprite>("icon:two-coins"))
        << "it costs gold";
    Agree();
    // Agree lets no time pass after confirming, so this holds only if the client books the
    // purchase at once. The same check a second later shows that the server's answer doesn't
    // charge it again.
    EXPECT_EQ(account.Gold(), gold - 50);
    EXPECT_GT(account.Silver(), silver);
    world.Run(1);
    WaitUntilIdle();
    EXPECT_EQ(account.Gold(), gold - 50);
    EXPECT_EQ(ServerGold(), gold - 50);
}

TEST_F(ShopMenuTest, ExplainsTheItemOfADealAndNothingElse) {
    OpenShop();
    CPurchaseConfirmMenu& question = CPurchaseConfirmMenu::Current();
    // Both references stay bound to the same text objects while the dialog is used for two
    // different questions, so text left over from the first would be noticed.
    const Text& title = *question.GetTransform().Find("Sheet/Nameplate/Title")->Get<Text>();
    const Text& effect = *question.GetTransform().Find("Sheet/Effect")->Get<Text>();
    question.SetItem(100, 0, nullptr, 20, EItemId::Attachment_Flask);
    EXPECT_EQ(title.GetText(), "Apothecary's flask");
    EXPECT_EQ(effect.GetText(), "Companions' damage +20%\nHealing from first-aid kits +20%");
    // The first question has to be closed before a card may open the next one.
    question.Exit();
    world.Run(1);
    Press("Silver/Small");
    // Silver has no item to explain: the title returns to the general question, and the effect is
    // hidden instead of keeping the flask's text.
    EXPECT_EQ(title.GetText(), "Buy this?");
    EXPECT_FALSE(effect.GetObject().IsActive());
}

TEST_F(ShopMenuTest, SellsEnergyForFourAdsADay) {
    OpenShop();
    // The second round proves that the limit starts anew with the next day.
    for (int day = 0; day < 2; day++) {
        Fetch(); // with the new day's ads
        // Energy is set to 0 after the day's first fetch, so what is counted below comes from this
        // round's ads. The second fetch hands the 0 to the client.
        Change([](CAccount& own) { own.info.energy = 0; });
        Fetch();
        WaitUntilIdle();
        for (int ad = 1; ad <= 5; ad++) {
            Press("Energy/ForAd");
            ExpectEqualBalances();
            // Four ads give 5, 10, 15 and 20 energy, and the fifth leaves it at 20. The tolerance
            // of 1 leaves room for a point that regenerates meanwhile.
            EXPECT_NEAR(account.Energy(), 5 * std::min(ad, 4), 1) << "ad " << ad << " of day " << day;
        }
        Skip(24 * 3600);
    }
}

// The pack's next reward then waits on the server, and no older total may remove its gold.
TEST_F(ShopMenuTest, KeepsTheGoldOfAPackIfItsNextRewardFails) {
    OpenShop();
    // The active churn state makes the free pack appear. The 9000 gold is the mark that the pack's
    // gold must lift the balance above.
    Change([](CAccount& own) {
        own.info.actualHardCurrency = 9000;
        own.info.churnPredictionState = EChurnPredictionState::Active;
    });
    Fetch();
    WaitUntilIdle();
    world.Run(1);
    // Only the claim of the queued reward is made to fail. The purchase of the pack itself goes
    // through, so its gold is already booked when the error comes.
    CLocalServer::SetFaults({{.hit = EHit::ClaimQueuedRewardRequest,
                              .fault = EFault::error,
                              .value = static_cast<int64_t>(EErrorState::InternalServerError),
                              .handled = false}});
    world.Expect("Server error while claiming rewards");
    // The silver costs 50 gold, which leaves 8950. That is the older total which must not win: the
    // balance ends above 9000 only if the pack's gold was added and kept.
    Press("Silver/Small");
    Agree();
    Menu().GetMenu<CShopMenu>()->GetTransform().Find("List/Page/FreePack/Free")->GetObject().Get<Button>()->Press();
    WaitUntilIdle();
    world.Run(3);
    // Here Change only reads the server's account. Both balances must match, and the reward that
    // failed must still be in the server's queue.
    Change([&](const CAccount& own) {
        EXPECT_EQ(account.Gold(), own.info.actualHardCurrency);
        EXPECT_EQ(account.Silver(), own.info.actualSoftCurrency);
        EXPECT_GT(account.Gold(), 9000);
        EXPECT_FALSE(own.unseenRewards.empty());
    });
}

TEST_F(ShopMenuTest, OffersTheFreePackUntilItWasClaimed) {
    OpenShop();
    Change([](CAccount& own) { own.info.churnPredictionState = EChurnPredictionState::Active; });
    Fetch();
    WaitUntilIdle();
    world.Run(1);
    const Transform& pack = *Menu().GetMenu<CShopMenu>()->GetTransform().Find("List/Page/FreePack");
    // The refusal comes first, because a successful claim removes the pack and would leave nothing
    // to press.
    for (bool isRefused : {true, false}) {
        if (isRefused)
            CLocalServer::SetFaults({{.hit = EHit::ValidatePurchaseRequest,
                                      .fault = EFault::error,
                                      .value = static_cast<int64_t>(EErrorState::InternalServerError),
                                      .handled = false}});
        pack.Find("Free")->GetObject().Get<Button>()->Press();
        WaitUntilIdle();
        world.Run(3);
        // The card's state is decided again from the account, so a pack that was merely hidden for
        // the moment would reappear here.
        Menu().GetMenu<CShopMenu>()->Refresh();
        // Active after the refused claim, gone after the accepted one.
        EXPECT_EQ(pack.GetObject().IsActive(), isRefused);
    }
}

// With all parts, only silver is missing. From the next day on, the deals sell that instead.
TEST_F(ShopMenuTest, SellsNoPartsForItemsThatHaveAll) {
    OpenShop();
    // Each edit has to be fetched and given a second to reach the cards before these are looked
    // up.
    auto change = [this](const std::function<void(CAccount&)>& what) {
        Change(what);
        Fetch();
        WaitUntilIdle();
        world.Run(1);
    };
    // Looks up the card anew on each call, since other deals come with other Guids and a kept
    // pointer would belong to the old ones.
    auto card = [this](size_t index) {
        return Menu().GetMenu<CShopMenu>()->GetDailyDeal(account.dailyDeals.Deals.at(index).Guid);
    };
    change([](CAccount& own) {
        const auto& items = CConfigGameValues::items();
        // Each item is put one below its maximum level and gets exactly the parts which that last
        // step takes, so further parts would be of no use.
        for (EItemId id : items.allItemIds) {
            const int level = items.GetMaxLevelItem(id) - 1;
            own.OwnItem(id) = {id, level, items.GetLevelUpThreshold(level).amount};
        }
        own.info.actualHardCurrency = own.info.actualSoftCurrency = 100'000;
    });
    // Starts at 1 because the first deal is the free one, which other tests take without a dialog.
    for (size_t i = 1; i < account.dailyDeals.Deals.size(); i++)
        EXPECT_FALSE(card(i)->canBuy()) << i;
    // Emptying the deals stands in for the change of day: the fetch brings a new set, drawn for an
    // account that needs no parts. Its second card then takes gold and gives silver.
    change([](CAccount& own) { own.info.dailyDeals = {}; });
    const int gold = account.Gold(), silver = account.Silver();
    card(1)->Btn()->Press();
    Agree();
    EXPECT_LT(account.Gold(), gold);
    EXPECT_GT(account.Silver(), silver);
    ExpectEqualBalances();
    EXPECT_TRUE(GuidanceRules::Deals(false).empty()) << "the tutorial points at no deal";
}

// An ad for the next parts replaces it immediately.
TEST_F(ShopMenuTest, RepeatedTapsOnAFreeDealStartNoAd) {
    OpenShop();
    CShopMenu& shop = *Menu().GetMenu<CShopMenu>();
    shop.ScrollTo(0.9f, nullptr, 0); // or the task bar would cover the deal
    world.Run(0.1f);
    // A reference, so BoughtCount below is the current number and not the one from before the
    // taps.
    const auto& deal = account.dailyDeals.Deals.front();
    // Measured after scrolling, as the touches go to a place on the screen and not to the card
    // itself.
    const Vec2 card = MiddleOf(shop.GetDailyDeal(deal.Guid)->GetTransform());
    // The six taps span 1.5 seconds, and only the first may count. The next one follows 0.9
    // seconds after the sixth and is accepted as a wish for the ad.
    for (int tap = 0; tap < 6; tap++) {
        world.Touch(card);
        world.Run(0.3f);
    }
    EXPECT_EQ(deal.BoughtCount, 1);
    world.Run(0.6f);
    world.Touch(card);
    world.Run(0.3f);
    EXPECT_EQ(deal.BoughtCount, 2) << "after a pause the ad is meant";
}

TEST_F(ShopMenuTest, ReplacesDealsAtMidnightEvenWhileClosed) {
    OpenShop();
    Fetch();
    // The same course runs once with the shop visible and once with the map in front, where the
    // shop still has to notice the time.
    for (CMainTabs::EPage page : {CMainTabs::EPage::Shop, CMainTabs::EPage::Map}) {
        Pages().Open(page, false);
        auto* shop = Menu().GetMenu<CShopMenu>();
        // Calculated afresh on each call, since the clock moves on and ValidUntil changes with the
        // new deals.
        auto left = [&] { return account.dailyDeals.ValidUntil - ServerNow(); };
        // Copied, because the deal it belongs to is replaced before the last check.
        const std::string guid = account.dailyDeals.Deals.front().Guid;
        // Leaves about 124 seconds after the extra second, which still counts as valid. Another 11
        // seconds later, with about 113 left, the shop must treat the offers as expired, so it
        // closes them somewhat before ValidUntil.
        Skip(left() - 125);
        world.Run(1);
        EXPECT_FALSE(shop->OffersExpired());
        Skip(10);
        world.Run(1);
        EXPECT_TRUE(shop->OffersExpired());
        const int bought = account.dailyDeals.Deals.front().BoughtCount;
        shop->GetDailyDeal(guid)->Btn()->Press();
        world.Run(0.5f);
        EXPECT_EQ(account.dailyDeals.Deals.front().BoughtCount, bought) << "the deal has expired";
        Skip(left() + 1);
        Fetch();
        WaitUntilIdle();
        world.Run(1);
        EXPECT_FALSE(shop->OffersExpired());
        // The old Guid no longer has a card, which proves that the deals were exchanged and not
        // just extended.
        EXPECT_EQ(shop->GetDailyDeal(guid), nullptr);
    }
}

// A card shows one offer after another, and disappears after the last.
TEST_F(ShopMenuTest, SellsAllOffersOfACard) {
    OpenShop();
    Change([](CAccount& own) {
        // Chapter 5 has two guns on offer for the first card, and the two special offers below
        // fill the second.
        own.info.playerProgress = {EChapterId::Chapter5, EChapterId::Chapter5, 4};
        own.info.avalibleSpecialOffers = {{EProductId::LocationPack2, ServerNow() + 3600},
                                          {EProductId::LocationPack3, ServerNow() + 3600}};
    });
    Fetch();
    WaitUntilIdle();
    for (const char* name : {"Gun", "Pack"}) {
        Transform& card = *Menu().GetMenu<CShopMenu>()->GetTransform().Find("List/Page/" + std::string(name));
        std::set<std::string> sold;
        // Ends when the card hides or a title comes up again. The second condition prevents an
        // endless loop if a purchase doesn't take effect. The card is then still active, and the
        // check after the loop fails.
        while (card.GetObject().IsActive() && sold.insert(TextOf(card, "Offer/Title")).second) {
            // The panel's answer is set before each purchase. The second tap on the price must not
            // be charged, which the comparison of balances would show.
            ServicePanel::Answer("Buy");
            for (int tap = 0; tap < 2; tap++)
                card.Find("Offer/Price")->GetObject().Get<Button>()->Press();
            ExpectEqualBalances();
            world.Run(1); // until the next offer is shown
        }
        EXPECT_GE(sold.size(), 2u) << name;
        EXPECT_FALSE(card.GetObject().IsActive()) << name;
    }
}

TEST_F(ShopMenuTest, ArrowsAppearWithASecondOfferAndSwitchToIt) {
    OpenShop();
    const Transform& card = *Menu().GetMenu<CShopMenu>()->GetTransform().Find("List/Page/Pack");
    const CTransportSpecialOffer packs[] = {{EProductId::LocationPack2, ServerNow() + 3600},
                                            {EProductId::LocationPack3, ServerNow() + 3600}};
    for (size_t count : {1, 2}) {
        // Passes the first `count` packs as a range, straight into the client's account, so no
        // server is involved. With one pack the arrows stay invisible, with two they show.
        account.specialOffers.Replace({packs, packs + count});
        Menu().GetMenu<CShopMenu>()->Refresh();
        EXPECT_EQ(card.Find("Arrows")->Get<CanvasGroup>()->Alpha() > 0, count > 1);
    }
    // Kept as a copy, because the label's text changes when the arrow is pressed.
    const std::string first = TextOf(*card.Get<COfferCardBase>(), "Offer/Title");
    card.Find("Arrows/Right")->Get<Button>()->Press();
    world.Run(1);
    EXPECT_NE(TextOf(*card.Get<COfferCardBase>(), "Offer/Title"), first);
}

TEST_F(ShopMenuTest, BadgeCountsFreeOffers) {
    OpenShop();
    const auto* badge = Menu().MarkerController()->GetStaticMarker(EMarkerStaticId::ShopMainButton);
    const int free = badge->Value();
    // The first deal is free, so taking it must lower the badge by exactly one.
    Menu().GetMenu<CShopMenu>()->GetDailyDeal(account.dailyDeals.Deals.front().Guid)->Btn()->Press();
    world.Run(1);
    EXPECT_EQ(badge->Value(), free - 1);
}

// One after another. If one fails, it is paid out in the next session.
TEST_F(ShopMenuTest, PaysGoldEarnedByOffersOfOtherApps) {
    OpenShop();
    for (const bool isRefused : {true, false}) {
        int gold = 0;
        Change([&](CAccount& own) {
            // Rewards of 120 and 25 gold are set anew in each round, as the refused claim of the
            // first round would otherwise mix with the second.
            own.info.offerwall.rewards = {{120, 1, "first"}, {25, 2, "second"}};
            CTransportReward silver; // flies first
            // Each round has its own guid, so the second silver isn't mistaken for the first.
            silver.guid = isRefused ? "silver" : "more silver";
            silver.reward.softCurrency = 50;
            own.unseenRewards.push_back({silver, EServerCurrencyModificationSource::None, false});
            gold = own.info.actualHardCurrency;
        });
        Fetch();
        auto& menu = static_cast<COfferwallClaimMenu&>(*Menu().MainMenuManager()->GetMenu(EMenuMain::OfferwallClaim));
        // skip = 1 lets the first claim pass and makes the second fail.
        if (isRefused)
            CLocalServer::SetFaults({{.hit = EHit::ClaimOfferwallRequest,
                                      .skip = 1,
                                      .fault = EFault::error,
                                      .value = static_cast<int64_t>(EErrorState::InternalServerError),
                                      .handled = false}});
        for (const char* earned : {"120", "12"}) {
            // Waits until the menu has fully opened, since the same menu object is used for both
            // rewards and may still be closing from the one before.
            world.WaitFor([&] { return menu.IsActive() && menu.MenuState() == EMenuState::Opened; });
            EXPECT_EQ(TextOf(menu, "SafeArea/Amount"), earned);
            EXPECT_NE(Menu().WhoseTurn(), ETurn::Gains) << "it hides them";
            // The second call stands for a double tap and must not claim anything more.
            menu.OnButtonClaim();
            menu.OnButtonClaim();
            world.Run(1);
        }
        world.Run(1);
        WaitUntilIdle();
        EXPECT_FALSE(menu.IsOfferwallLoopRunning());
        // With the refusal only the first 120 are paid. Without it the sum is 120 + 25 = 145.
        Change([&](const CAccount& own) { EXPECT_EQ(own.info.actualHardCurrency, gold + (isRefused ? 120 : 145)); });
        if (!isRefused)
            ExpectEqualBalances();
        CBaseGame::Instance()->PersistentMenuManager().Clear(); // nothing appears behind the error
    }
}

// Compared with the doubled first purchase of every other pack.
TEST_F(ShopMenuTest, BestValuePackHasTheCheapestGold) {
    // Gold per unit of money, so the larger number is the better bargain.
    const auto goldForMoney = [](EProductId id) {
        const CProductStore& pack = Offers::PackOf(id);
        return Offers::ContentOf(pack).gains.hardCurrency / PriceList::Find({pack.productId}).at(0).price;
    };
    for (EProductId id : CConfigStaticStoreSortiment::offersWithDoubleRewardOnFirstPurchase) {
        EXPECT_TRUE(Offers::IsDoubled(id));
        EXPECT_LT(goldForMoney(id), goldForMoney(EProductId::BestValueOfGoldCoins)) << EnumName(id);
    }
}

TEST(OffersTest, DependOnChapterAndOwnedItems) {
    using enum EProductId;
    const struct {
        EChapterId chapter;
        EItemId owned;
        std::vector<EProductId> guns;
        size_t champions;
    } cases[] = {
        {EChapterId::Chapter2, EItemId::None, {PremiumWeaponCommandoPlasmaRifle}, 0},
        {EChapterId::Chapter2, EItemId::Weapon_CommandoPlasmaRifle, {}, 0},
        {EChapterId::Chapter5, EItemId::None, {PremiumWeaponDragonPlasmaRifle, PremiumWeaponWidowMakerLaserRifle}, 3},
        {EChapterId::Chapter5, EItemId::Weapon_DragonPlasmaRifle, {PremiumWeaponWidowMakerLaserRifle}, 3},
    };
    for (const auto& each : cases) {
        // Both lists start empty for each case, as the functions write their finds into them.
        std::vector<int> guns, champions;
        Offers::FindGuns(
            each.chapter, [&](EItemId id) { return id == each.owned; }, guns);
        // No champion is owned here, so their number depends on the chapter alone: none in chapter
        // 2, three in chapter 5.
        Offers::FindChampions(
            each.chapter, [](EChampionId) { return false; }, champions);
        std::vector<int> wanted;
        for (EProductId gun : each.guns)
            wanted.push_back(static_cast<int>(gun));
        // Compares the order as well as the content, so the dragon rifle has to come before the
        // laser rifle.
        EXPECT_EQ(guns, wanted) << EnumName(each.chapter);
        EXPECT_EQ(champions.size(), each.champions) << EnumName(each.chapter);
    }
}
