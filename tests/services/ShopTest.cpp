/*
 * Buys products through the shop with a local store and a local server, and checks that what was
 * paid for arrives exactly once, whatever fails on the way. Buyer signs in, answers the store
 * dialog and waits until no work is left; the callbacks of an order leave words in results, so
 * their order and number can be compared. A receipt stays among the running purchases until the
 * server settles it, and each new main menu sends the remaining ones again. The last test kills
 * whole sessions during a purchase and lets the next one continue with their data.
 */
#include "account/CLocalUserInfo.h"
#include "app/CBaseGame.h"
#include "app/CBattleHost.h"
#include "app/IRunningBattle.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "app/menus/CUiMenuDialog.h"
#include "app/menus/CUiServerWaitingScreen.h"
#include "data/ids/EChapterId.h"
#include "net/client/CServerHits.h"
#include "net/hits/CEndBattleRequest.h"
#include "net/hits/CHitConnectRequest.h"
#include "net/hits/CStartBattleRequest.h"
#include "net/hits/CUserInfoRequest.h"
#include "net/hits/CValidatePurchaseRequest.h"
#include "net/records/CTransportUserInfo.h"
#include "platform/scene/Scenes.h"
#include "platform/services/ServicePanel.h"
#include "platform/services/Store.h"
#include "platform/storage/Database.h"
#include "platform/text/Text.h"
#include "server/CFaultScript.h"
#include "server/CGameServer.h"
#include "server/CLocalServer.h"
#include "services/CShop.h"
#include "tests/TestWorld.h"
#include "tests/content/account/CFakeMainMenu.h"
#include "tests/platform/storage/KilledProcess.h"

namespace {
constexpr EProductId coins = EProductId::TinyGoldPack, packWithCrate = EProductId::LocationPack3;
constexpr EChampionId champion = EChampionId::Champ11Tony;

// Buys at the local store and server.
class Buyer {
protected:
    // Returns only when the player is signed in, the store is ready and leftover work from an
    // earlier session is done, so a test starts from a settled balance.
    explicit Buyer(const std::string& folder = "") : dataFolder(folder) {
        menu = &world.Spawn<CFakeMainMenu>();
        hits.Init(false);
        hits.StartRoutine(hits.InitServerIp([this](EErrorState) {
            hits.ConnectHit([this](const CHitConnectResponse&) { isSignedIn = true; }, [](EErrorState) {});
        }));
        world.WaitFor([&] { return isSignedIn && game.Purchasing().IsInited(); });
        WaitUntilIdle();
    }

    // A purchase passes through the store, the server and the reward queue, so all of them must be
    // at rest. Looking at the hits alone would stop too early, while rewards are still being
    // claimed.
    void WaitUntilIdle() {
        world.WaitFor([&] {
            return !account.IsResolving() && !account.rewardsToClaim.claimingInProgress() && hits.HitsInQueue() == 0 &&
                   hits.ProcessingHits() == 0 && !menus.InAppWaitingScreen()->IsActive();
        });
        // Applies balances that were held back while rewards were pending.
        account.Cleanup(false, false);
    }
    CShop::SOrder Order() {
        return {.onStoreValidation = [this] { results += "charged "; },
                .onServerValidation =
                    [this](const CValidatePurchaseResponse* response) {
                        // No response object means a champion. A response without rewards means
                        // that the server already knew the receipt, which must not count again.
                        results += !response ? "champion " : response->rewards ? "sold " : "known ";
                    },
                .onFail = [this] { results += "failed "; },
                .applyReward = true};
    }
    // Returns the callbacks in the order of their calls. For example, "charged failed " means that
    // the store took the money but the server gave no usable answer.
    std::string Buy(EProductId product, const char* pressed) {
        results.clear();
        ServicePanel::Answer(pressed);
        game.Shop().BuyForRealMoney(product, Order());
        WaitUntilIdle();
        return results;
    }
    // Returns to the main menu with a new record.
    void ReturnToMenu() {
        // The old menu must be unloaded before the new one starts, as on a change of scene.
        menu->OnUnload();
        menu = &world.Spawn<CFakeMainMenu>();
        ExpectEqualAccounts();
    }
    // Fetches a new record and compares the gold shown in the game with the server's. The two may
    // differ for a while during a purchase, but not once everything is idle.
    void ExpectEqualAccounts() {
        std::optional<CTransportUserInfo> record;
        hits.UserInfoHit([&](const CUserInfoResponse& response) { record = response.userInfo; }, [](EErrorState) {});
        world.WaitFor([&] { return record.has_value(); });
        WaitUntilIdle();
        WaitUntilIdle(); // leftover rewards are shown after the record
        EXPECT_EQ(account.Gold(), ServerGold());
        EXPECT_TRUE(menu->isInputFree);
    }
    int ServerGold() {
        // Stands for a missing answer. A balance of 0 is valid and ends the wait too.
        int gold = -1;
        hits.UserInfoHit([&](const CUserInfoResponse& response) { gold = response.userInfo.actualHardCurrency; },
                         [](EErrorState) {});
        world.WaitFor([&] { return gold >= 0; });
        WaitUntilIdle();
        return gold;
    }
    // The server still handles the hit, and just its answer is replaced by an error. The game
    // can't tell this from a hit that never arrived.
    static void Lose(EHit hit) {
        CLocalServer::SetFaults(
            {{.hit = hit, .fault = EFault::error, .value = static_cast<int64_t>(EErrorState::InternalServerError)}});
    }
    // Unlike in Lose, the server doesn't handle the hit, so sending the receipt again is the first
    // time it counts.
    static void Refuse(int times, EErrorState why = EErrorState::InternalServerError) {
        CLocalServer::SetFaults({{.hit = EHit::ValidatePurchaseRequest,
                                  .times = times,
                                  .fault = EFault::error,
                                  .value = static_cast<int64_t>(why),
                                  .handled = false}});
    }

    // Members are constructed in this order, and it matters: the world comes first, then the
    // folder of the last session replaces its data folder, and only then does the game start and
    // read its files.
    TestWorld world;
    // The data folder of the last session, if there was one
    struct SDataFolder {
        explicit SDataFolder(const std::string& folder) {
            if (!folder.empty())
                Files::SetDataFolder(folder);
        }
    } dataFolder;
    CBaseGame& game = *CBaseGame::Instance();
    CLocalUserInfo& account = game.LocalUserInfo();
    CServerHits& hits = game.ServerHits();
    CMenuManagerPersistent& menus = game.PersistentMenuManager();
    // Points to an object that belongs to the world, and is replaced whenever the menu is
    // reloaded.
    CFakeMainMenu* menu = nullptr;
    bool isSignedIn = false;
    std::string results;
};

class ShopTest : public testing::Test, protected Buyer {};
} // namespace

TEST_F(ShopTest, CallsBackOnceForEachStoreResult) {
    const int gold = account.Gold();
    EXPECT_EQ(Buy(coins, "Cancel"), "failed ");
    EXPECT_EQ(Buy(coins, "Decline"), "failed ");
    menus.CloseAllMenus();
    // The shop must refuse this product itself, since no button of the store is pressed.
    EXPECT_EQ(Buy(EProductId::SmallSilverPack, ""), "failed ") << "it isn't sold for real money";
    EXPECT_FALSE(CPurchasing::HaveSomePurchasesToProcess());
    EXPECT_EQ(account.Gold(), gold);

    EXPECT_EQ(Buy(coins, "Buy"), "charged sold ");
    EXPECT_FALSE(CPurchasing::HaveSomePurchasesToProcess());
    EXPECT_GT(account.Gold(), gold);
    ExpectEqualAccounts();
}

TEST_F(ShopTest, HandlesOneStorePurchaseAtATime) {
    game.Shop().BuyForRealMoney(coins, Order()); // opens the store dialog
    game.Shop().BuyForRealMoney(packWithCrate, Order());
    // The second order fails at once. The first one is still open and must keep its callbacks.
    EXPECT_EQ(results, "failed ");
    ServicePanel::Answer("Buy");
    WaitUntilIdle();
    EXPECT_EQ(results, "failed charged sold ");
}

// The server has handled the purchase, but the response was lost. The receipt is sent again with the next visit of the
// menu, and counts once.
TEST_F(ShopTest, DeliversAPaidPurchaseAfterALostResponse) {
    const int gold = account.Gold();
    Lose(EHit::ValidatePurchaseRequest);
    EXPECT_EQ(Buy(coins, "Buy"), "charged failed ");
    // The server has already added the gold, but the game must not guess that.
    EXPECT_EQ(account.Gold(), gold);
    EXPECT_TRUE(CPurchasing::HaveSomePurchasesToProcess());

    // Champions use a hit of their own, so the loss is tested for it separately.
    Lose(EHit::BuyChampionRequest);
    results.clear();
    ServicePanel::Answer("Buy");
    game.Shop().BuyChampForRealMoney(champion, Order());
    WaitUntilIdle();
    EXPECT_EQ(results, "charged failed ");
    // Both receipts wait side by side; the second must not replace the first.
    EXPECT_EQ(CPurchasing::GetRunningPurchases().size(), 2u);

    ReturnToMenu();
    EXPECT_FALSE(CPurchasing::HaveSomePurchasesToProcess());
    EXPECT_GT(account.Gold(), gold);
    EXPECT_TRUE(account.champs.HasChamp(champion));
}

// The main menu was reloaded while the store dialog was open.
TEST_F(ShopTest, DeliversAPurchaseThatIsPaidAfterItsMenuClosed) {
    const int gold = account.Gold();
    game.Shop().BuyForRealMoney(coins, Order());
    // The dialog has no answer yet, so the purchase has to outlive the menu that started it.
    menu->OnUnload();
    menu = &world.Spawn<CFakeMainMenu>();
    ServicePanel::Answer("Buy");
    WaitUntilIdle();
    EXPECT_GT(account.Gold(), gold);
}

// Each visit of the menu sends the receipt again. Other purchases still work.
TEST_F(ShopTest, ContinuesIfTheServerFailsToReadAReceipt) {
    const int points = account.FreeSkillPoints();
    // One refusal for each of the two purchases.
    Refuse(2);
    EXPECT_EQ(Buy(coins, "Buy"), "charged failed ");
    EXPECT_EQ(Buy(EProductId::SkillsPerksSpecialPack1, "Buy"), "charged failed ");
    menus.Clear(); // closes the error dialog

    // The next visit sends two receipts and one is refused. The points arrive, so it is the coins
    // that fail, and their error must not hold up the other receipt.
    Refuse(1);
    ReturnToMenu();
    // Errors of receipts that the menu sends by itself don't bother the player with a dialog.
    EXPECT_FALSE(menus.IsMenuActive(EMenuPersistent::Dialog));
    EXPECT_EQ(CPurchasing::GetRunningPurchases().size(), 1u);
    EXPECT_EQ(account.FreeSkillPoints(), points + 20);
    ReturnToMenu();
    EXPECT_FALSE(CPurchasing::HaveSomePurchasesToProcess());
}

// The player was charged, and has to ask the store for a refund.
TEST_F(ShopTest, ReportsARefusedReceiptAfterEarlierErrors) {
    Refuse(1);
    EXPECT_EQ(Buy(coins, "Buy"), "charged failed ");
    menus.Clear();
    // An internal error keeps the receipt for another try. This state is final: the receipt is
    // dropped and the player is told.
    Refuse(1, EErrorState::InvalidPurchaseValidation);
    ReturnToMenu();
    EXPECT_TRUE(menus.IsMenuActive(EMenuPersistent::Dialog));
    EXPECT_FALSE(CPurchasing::HaveSomePurchasesToProcess());
}

TEST_F(ShopTest, StopsWaitingForACrateAfterAnError) {
    Lose(EHit::ValidatePurchaseRequest);
    EXPECT_EQ(Buy(packWithCrate, "Buy"), "charged failed ");
    // The crate was announced when the purchase began. If the account went on waiting for it,
    // later balances would be held back.
    EXPECT_FALSE(account.rewardsToClaim.WaitingForCrate());
    const int total = account.HolyWater() + 5; // only applied if no reward is pending
    account.SetFinalHolyWater(total);
    account.Cleanup(false, false);
    EXPECT_EQ(account.HolyWater(), total);
    ReturnToMenu();
    // The crate comes with the repeated receipt, and opens once although the receipt was sent
    // twice.
    EXPECT_EQ(std::ranges::count_if(menu->lines, [](auto& line) { return line.starts_with("4 opens"); }), 1);
}

TEST_F(ShopTest, DoesNotConfirmAPurchaseThatCannotBeSaved) {
    const std::string notes = world.DataFolder() + "/preferences.json";
    std::filesystem::remove(notes);
    // A folder that isn't empty takes the place of the file, so it can be neither written nor
    // replaced.
    std::filesystem::create_directories(notes + "/in the way");
    world.Expect("Cannot write");
    EXPECT_EQ(Buy(coins, "Buy"), "charged sold ") << "the receipt is sent anyway";
    // The store still lists the purchase as unconfirmed and can deliver it again, which makes up
    // for the note that couldn't be saved.
    EXPECT_NE(AsText(*Files::Read(world.DataFolder() + "/store-journal.json")), "[]");
    std::filesystem::remove_all(notes);
}

// It must not end the running purchase.
TEST_F(ShopTest, IgnoresAnOldPurchaseDuringANewOne) {
    game.Shop().BuyForRealMoney(coins, Order());
    // Has no receipt, only an id, so the game can't tell what was bought.
    StoreProduct old{.id = "vandrel.small_gold_pack"};
    world.Expect("can't be read");
    StoreListener& listener = game.Purchasing();
    // Complete takes the purchase off the store's list. Otherwise it would be delivered again and
    // again.
    EXPECT_EQ(listener.OnBought(old), StoreAnswer::Complete);
    EXPECT_EQ(results, "");
    ServicePanel::Answer("Buy");
    WaitUntilIdle();
    EXPECT_EQ(results, "charged sold ");
}

// There is no reward queue during a run. Rewards that couldn't be confirmed come in the main menu.
TEST_F(ShopTest, CreditsGoldThatWasBoughtInARun) {
    const int gold = ServerGold();
    menu->OnUnload();
    EXPECT_EQ(Buy(coins, "Buy"), "charged sold ");
    // Measured instead of fixed, because the first purchase may bring twice the usual amount.
    const int pack = ServerGold() - gold;
    EXPECT_GT(pack, 0);
    // The gold is credited, but the server doesn't learn that the player has seen the reward, or
    // the game doesn't learn that it did.
    Lose(EHit::RewardSeenRequest);
    EXPECT_EQ(Buy(coins, "Buy"), "charged sold ");
    menu = &world.Spawn<CFakeMainMenu>();
    ExpectEqualAccounts();
    // If the first pack was doubled to 1000, the second brings 500, and the limit is 2000 - 500 =
    // 1500 more than before. Without doubling both bring 500, and the limit of 750 is met as well.
    EXPECT_GE(ServerGold(), gold + 2 * pack - pack / 2) << "the first purchase may be doubled";
}

TEST_F(ShopTest, KeepsTheBalanceOfGoldBoughtAndSpentInARun) {
    constexpr int pack = 500, revival = 30;
    const int gold = ServerGold();
    menu->OnUnload();
    SetBattleHost(std::make_unique<CBattleHost>());
    CEndBattleRequest run;
    run.chapter = EChapterId::Chapter1;
    // Tells the server that a revival was paid for, so it takes the price off its own balance at
    // the end of the run.
    run.ingamePurchases.revivedForCurrency = true;
    auto failed = [](EErrorState state) { ADD_FAILURE() << EnumName(state); };
    hits.StartBattleRequestHit(
        run.chapter, false, {}, false, EArenaEvent::Standard,
        [&](const CStartBattleResponse& started) { run.battleId = started.battleId; }, failed);
    WaitUntilIdle();

    CShop::SOrder order = Order();
    // The shop must leave the reward to the callback, or the gold would be added twice.
    order.applyReward = false;
    order.onServerValidation = [](const CValidatePurchaseResponse* response) { // like the ingame shop
        BattleHost().AddGold(response->rewards->reward.hardCurrency, ECurrencyModificationSource::IngameShopGoldOffer);
    };
    ServicePanel::Answer("Buy");
    game.Shop().BuyForRealMoney(coins, order);
    WaitUntilIdle();
    EXPECT_EQ(BattleHost().Gold(), gold + 2 * pack) << "the first purchase is doubled";
    // The server hears of this expense only through the record of the run.
    BattleHost().AddGold(-revival, ECurrencyModificationSource::IngameRevive);
    BattleHost().EndBattle(
        run, [](const CEndBattleResponse&) {}, failed);
    WaitUntilIdle();
    // The run has to be over before the menu starts.
    SetBattleHost(nullptr);
    menu = &world.Spawn<CFakeMainMenu>();
    ExpectEqualAccounts();
    // With a pack of 500 and a revival for 30, exactly 970 more than before.
    EXPECT_EQ(ServerGold(), gold + 2 * pack - revival);
}

// A restart would interrupt the run. The main menu sends the receipt again.
TEST_F(ShopTest, AFailedPurchaseDoesNotEndTheRun) {
    // Nothing takes this object as an argument; its lifetime alone stands for the run, which is
    // why it has a block of its own.
    struct SRun final : IRunningBattle {
        int CurrentRound() const override { return 0; }
        std::string DescribeEvent() const override { return ""; }
        std::string DescribeRoom() const override { return ""; }
    };
    const int gold = ServerGold();
    const std::string here(Scenes::Active().Name());
    menu->OnUnload();
    {
        SRun run;
        for (EErrorState why : {EErrorState::InternalServerError, EErrorState::ServerOffline}) {
            Refuse(1, why);
            EXPECT_EQ(Buy(coins, "Buy"), "charged failed ");
            ASSERT_TRUE(menus.IsMenuActive(EMenuPersistent::Dialog));
            // Confirming such an error can restart the game outside a run. Here it may only close
            // the dialog, and the scene must stay the same.
            static_cast<CUiMenuDialog*>(menus.GetMenu(EMenuPersistent::Dialog))->button_Confirm();
            world.Run(1);
            EXPECT_FALSE(menus.IsActive());
            EXPECT_EQ(Scenes::Active().Name(), here);
        }
    }
    // Sends both receipts that the loop left behind.
    ReturnToMenu();
    EXPECT_FALSE(CPurchasing::HaveSomePurchasesToProcess());
    EXPECT_GT(ServerGold(), gold);
}

// --- Crashes ---------------------------------------------------------------------------------------------------------

namespace {
// A session that continues with the data of the last one, and may crash at any moment of a purchase.
class CrashingBuyer : Buyer {
public:
    explicit CrashingBuyer(const std::string& folder) : Buyer(folder) {}

    // If the store delivered a purchase late, the next visit of the menu sends it.
    void ExpectAllThatWasPaidFor() {
        // The limit turns a receipt that is never settled into a failed test instead of an endless
        // loop.
        for (int visits = 0; visits < 3 && CPurchasing::HaveSomePurchasesToProcess(); visits++)
            ReturnToMenu();
        ExpectEqualAccounts();
        EXPECT_FALSE(CPurchasing::HaveSomePurchasesToProcess());
        const auto journal = Files::Read(Files::DataFolder() + "/store-journal.json");
        // A missing journal counts as an empty one, since the first session may die before it is
        // written.
        EXPECT_EQ(journal ? AsText(*journal) : "[]", "[]");

        const std::string events = ReadEvents();
        int sold = 0, redeemed = 0, spins = 0;
        // Moving on by one character makes the next search start behind the match just found.
        for (size_t at = 0; (at = events.find("Store: sold", at)) != events.npos; at++)
            sold++;
        auto accounts = Database::Open(CGameServer::DefaultPath());
        bool hasChampion = false;
        // The server keeps one row for each receipt it has counted, together with its answer. The
        // loop adds up the spins of these answers, and so gets the balance that all sessions
        // together should have led to.
        for (Statement all = accounts->Prepare("SELECT answer FROM receipts"); all.Next(); redeemed++) {
            const auto response = Json::Read<CValidatePurchaseResponse>(all.Text(0));
            if (response && response->rewards)
                spins += response->rewards->reward.luckyWheelSpins;
            // The answer to a champion purchase is stored as an empty text.
            hasChampion |= all.Text(0).empty();
        }
        EXPECT_GE(redeemed, sold) << "a paid purchase is lost";
        // Works because no session spends a spin. A receipt counted twice would raise the balance
        // above the sum, and a lost reward would leave it below.
        EXPECT_EQ(account.LuckyWheelRemainingSpins(), spins) << "each purchase counts once";
        EXPECT_EQ(account.champs.HasChamp(champion), hasChampion);
    }
    void Buy(int what) {
        ServicePanel::Answer("Buy");
        // Comes after the checks and the prepared answer, so only writes of the purchase itself
        // can be fatal.
        MayDieNow();
        if (what == 0)
            game.Shop().BuyForRealMoney(EProductId::LuckyWheelsBonusPack, Order());
        else if (what == 1)
            game.Shop().BuyForRealMoney(EProductId::LocationPack5, Order());
        else if (what == 2)
            game.Shop().BuyChampForRealMoney(champion, Order());
        WaitUntilIdle();
    }

private:
    static std::string ReadEvents() {
        const auto file = Files::Read(Files::DataFolder() + "/events.log");
        return file ? std::string(AsText(*file)) : "";
    }
};
} // namespace

// Buys gold, a pack with a crate, and a champion. Each time the game and its server crash before another write to the
// disk.
TEST(Money, IsNeverLostInACrash) {
    // One more than the last kind of purchase. Such a session checks the data and buys nothing.
    constexpr int nothing = 3;
    // The test starts itself again as a session. LIFE holds one digit for the purchase, followed
    // by the data folder, as put together below.
    if (const char* session = std::getenv("LIFE")) {
        CrashingBuyer player(session + 1);
        player.ExpectAllThatWasPaidFor();
        if (const int what = *session - '0'; what != nothing)
            player.Buy(what);
        // Leaves without destructors, so nothing is tidied up or saved at the end. The exit code
        // is 0 only if all checks passed.
        _exit(testing::Test::HasFailure());
    }
    constexpr int step = 53; // a purchase causes about a hundred writes
    ScratchFolder folder;
    const std::string dataFolder = folder.Path("");
    for (int what = 0; what < nothing; what++)
        for (int last = what;; last += step) {
            // All sessions share one folder, so each first checks what the previous crash left.
            // For the first product the limits are 0, 53, 106 and so on; the next products start
            // at 1 and 2 and thus meet other writes.
            const int end = LiveUntilChange(ToText(what) + dataFolder, last);
            // A positive result is the exit code of a session whose checks failed, a negative one
            // a crash as planned.
            ASSERT_LE(end, 0);
            // The session outlived the whole purchase, so a higher limit would reach nothing new.
            if (end == 0)
                break;
        }
    // The last purchase has had no later session to check it yet.
    EXPECT_EQ(LiveUntilChange(ToText(nothing) + dataFolder, 0), 0);
}
