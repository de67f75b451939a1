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
constexpr EChampionId hunter = EChampionId::Champ11Tony;

// Buys at the server inside the game, through the store of this machine.
class Buyer {
protected:
    explicit Buyer(const std::string& folder = "") : home(folder) {
        menu = &world.Spawn<CFakeMainMenu>();
        hits.Init(false);
        hits.StartRoutine(hits.InitServerIp([this](EErrorState) {
            hits.ConnectHit([this](const CHitConnectResponse&) { isSignedIn = true; }, [](EErrorState) {});
        }));
        world.WaitFor([&] { return isSignedIn && game.Purchasing().IsInited(); });
        Rest();
    }
    ~Buyer() { hits.DeleteCommToken(); }

    void Rest() {
        world.WaitFor([&] {
            return !account.IsResolving() && !account.rewardsToClaim.claimingInProgress() && hits.HitsInQueue() == 0 &&
                   hits.ProcessingHits() == 0 && !menus.InAppWaitingScreen()->IsActive();
        });
        account.Cleanup(false, false);
    }
    CShop::SOrder Order() {
        return {.onStoreValidation = [this] { heard += "charged "; },
                .onServerValidation =
                    [this](const CValidatePurchaseResponse* answer) {
                        heard += !answer ? "hunter " : answer->rewards ? "sold " : "known ";
                    },
                .onFail = [this] { heard += "failed "; },
                .applyReward = true};
    }
    std::string Buy(EProductId product, const char* pressed) {
        heard.clear();
        ServicePanel::Answer(pressed);
        game.Shop().BuyForRealMoney(product, Order());
        Rest();
        return heard;
    }
    // Home from somewhere else, with a new record.
    void ComeBack() {
        menu->OnUnload();
        menu = &world.Spawn<CFakeMainMenu>();
        ExpectEqualAccounts();
    }
    void ExpectEqualAccounts() {
        std::optional<CTransportUserInfo> record;
        hits.UserInfoHit([&](const CUserInfoResponse& answer) { record = answer.userInfo; }, [](EErrorState) {});
        world.WaitFor([&] { return record.has_value(); });
        Rest();
        Rest(); // what was left over begins after the record
        EXPECT_EQ(account.Gold(), ServerGold());
        EXPECT_TRUE(menu->isInputFree);
    }
    int ServerGold() {
        int gold = -1;
        hits.UserInfoHit([&](const CUserInfoResponse& answer) { gold = answer.userInfo.actualHardCurrency; },
                         [](EErrorState) {});
        world.WaitFor([&] { return gold >= 0; });
        Rest();
        return gold;
    }
    static void Lose(EHit hit) {
        CLocalServer::SetFaults(
            {{.hit = hit, .fault = EFault::error, .value = static_cast<int64_t>(EErrorState::InternalServerError)}});
    }
    static void Refuse(int times, EErrorState why = EErrorState::InternalServerError) {
        CLocalServer::SetFaults({{.hit = EHit::ValidatePurchaseRequest,
                                  .times = times,
                                  .fault = EFault::error,
                                  .value = static_cast<int64_t>(why),
                                  .handled = false}});
    }

    TestWorld world;
    // Where he goes on, if he has lived before
    struct SHome {
        explicit SHome(const std::string& folder) {
            if (!folder.empty())
                Files::SetDataFolder(folder);
        }
    } home;
    CBaseGame& game = *CBaseGame::Instance();
    CLocalUserInfo& account = game.LocalUserInfo();
    CServerHits& hits = game.ServerHits();
    CMenuManagerPersistent& menus = game.PersistentMenuManager();
    CFakeMainMenu* menu = nullptr;
    bool isSignedIn = false;
    std::string heard;
};

class ShopTest : public testing::Test, protected Buyer {};
} // namespace

TEST_F(ShopTest, EndsEachPurchaseOnceWhateverTheStoreSays) {
    const int gold = account.Gold();
    EXPECT_EQ(Buy(coins, "Cancel"), "failed ");
    EXPECT_EQ(Buy(coins, "Decline"), "failed ");
    menus.CloseAllMenus();
    EXPECT_EQ(Buy(EProductId::SmallSilverPack, ""), "failed ") << "it isn't sold for money";
    EXPECT_FALSE(CPurchasing::HaveSomePurchasesToProcess());
    EXPECT_EQ(account.Gold(), gold);

    EXPECT_EQ(Buy(coins, "Buy"), "charged sold ");
    EXPECT_FALSE(CPurchasing::HaveSomePurchasesToProcess());
    EXPECT_GT(account.Gold(), gold);
    ExpectEqualAccounts();
}

TEST_F(ShopTest, SellsOneThingAtATime) {
    game.Shop().BuyForRealMoney(coins, Order()); // the panel asks
    game.Shop().BuyForRealMoney(packWithCrate, Order());
    EXPECT_EQ(heard, "failed ");
    ServicePanel::Answer("Buy");
    Rest();
    EXPECT_EQ(heard, "failed charged sold ");
}

// The server has done it, but its answer never came: the receipt goes again with the next visit, and counts once.
TEST_F(ShopTest, DeliversWhatWasChargedWhenAnAnswerIsLost) {
    const int gold = account.Gold();
    Lose(EHit::ValidatePurchaseRequest);
    EXPECT_EQ(Buy(coins, "Buy"), "charged failed ");
    EXPECT_EQ(account.Gold(), gold);
    EXPECT_TRUE(CPurchasing::HaveSomePurchasesToProcess());

    Lose(EHit::BuyChampionRequest);
    heard.clear();
    ServicePanel::Answer("Buy");
    game.Shop().BuyChampForRealMoney(hunter, Order());
    Rest();
    EXPECT_EQ(heard, "charged failed ");
    EXPECT_EQ(CPurchasing::GetRunningPurchases().size(), 2u);

    ComeBack();
    EXPECT_FALSE(CPurchasing::HaveSomePurchasesToProcess());
    EXPECT_GT(account.Gold(), gold);
    EXPECT_TRUE(account.champs.HasChamp(hunter));
}

// He was away for long, and the game has begun anew behind the store's question.
TEST_F(ShopTest, DeliversWhatIsChargedAfterItsMenuHasGone) {
    const int gold = account.Gold();
    game.Shop().BuyForRealMoney(coins, Order());
    menu->OnUnload();
    menu = &world.Spawn<CFakeMainMenu>();
    ServicePanel::Answer("Buy");
    Rest();
    EXPECT_GT(account.Gold(), gold);
}

// It goes again with each visit. Meanwhile the others arrive, and he can play.
TEST_F(ShopTest, GoesOnWithoutAReceiptThatTheServerCannotRead) {
    const int points = account.FreeSkillPoints();
    Refuse(2);
    EXPECT_EQ(Buy(coins, "Buy"), "charged failed ");
    EXPECT_EQ(Buy(EProductId::SkillsPerksSpecialPack1, "Buy"), "charged failed ");
    menus.Clear(); // he knows

    Refuse(1);
    ComeBack();
    EXPECT_FALSE(menus.IsMenuActive(EMenuPersistent::Dialog));
    EXPECT_EQ(CPurchasing::GetRunningPurchases().size(), 1u);
    EXPECT_EQ(account.FreeSkillPoints(), points + 20);
    ComeBack();
    EXPECT_FALSE(CPurchasing::HaveSomePurchasesToProcess());
}

// He was charged, and must ask the store for his money.
TEST_F(ShopTest, TellsOfAReceiptThatTheServerRefusesWhateverCameBefore) {
    Refuse(1);
    EXPECT_EQ(Buy(coins, "Buy"), "charged failed ");
    menus.Clear();
    Refuse(1, EErrorState::InvalidPurchaseValidation);
    ComeBack();
    EXPECT_TRUE(menus.IsMenuActive(EMenuPersistent::Dialog));
    EXPECT_FALSE(CPurchasing::HaveSomePurchasesToProcess());
}

TEST_F(ShopTest, LeavesNoMarkForACrateThatDoesNotCome) {
    Lose(EHit::ValidatePurchaseRequest);
    EXPECT_EQ(Buy(packWithCrate, "Buy"), "charged failed ");
    EXPECT_FALSE(account.rewardsToClaim.WaitingForCrate());
    const int total = account.HolyWater() + 5; // is only taken while nothing is awaited
    account.SetFinalHolyWater(total);
    account.Cleanup(false, false);
    EXPECT_EQ(account.HolyWater(), total);
    ComeBack();
    EXPECT_EQ(std::ranges::count_if(menu->lines, [](auto& line) { return line.starts_with("4 opens"); }), 1);
}

TEST_F(ShopTest, LeavesWithTheStoreWhatTheDiskRefuses) {
    const std::string notes = world.DataFolder() + "/preferences.json";
    std::filesystem::remove(notes);
    std::filesystem::create_directories(notes + "/in the way");
    world.Expect("Cannot write");
    EXPECT_EQ(Buy(coins, "Buy"), "charged sold ") << "the receipt is sent either way";
    EXPECT_NE(AsText(*Files::Read(world.DataFolder() + "/store-journal.json")), "[]");
    std::filesystem::remove_all(notes);
}

// It must not end the purchase that the player is just making.
TEST_F(ShopTest, KeepsApartWhatAnEarlierStartHasLeftBehind) {
    game.Shop().BuyForRealMoney(coins, Order());
    StoreProduct old{.id = "vandrel.small_gold_pack"};
    world.Expect("can't be read");
    StoreListener& listener = game.Purchasing();
    EXPECT_EQ(listener.OnBought(old), StoreAnswer::Complete);
    EXPECT_EQ(heard, "");
    ServicePanel::Answer("Buy");
    Rest();
    EXPECT_EQ(heard, "charged sold ");
}

// Nobody queues rewards there. What the server didn't hear of in the run waits at home.
TEST_F(ShopTest, CreditsAtHomeTheGoldThatWasBoughtInARun) {
    const int gold = ServerGold();
    menu->OnUnload();
    EXPECT_EQ(Buy(coins, "Buy"), "charged sold ");
    const int pack = ServerGold() - gold;
    EXPECT_GT(pack, 0);
    Lose(EHit::RewardSeenRequest);
    EXPECT_EQ(Buy(coins, "Buy"), "charged sold ");
    menu = &world.Spawn<CFakeMainMenu>();
    ExpectEqualAccounts();
    EXPECT_GE(ServerGold(), gold + 2 * pack - pack / 2) << "the first one may have been doubled";
}

TEST_F(ShopTest, FindsAtHomeWhatWasBoughtAndSpentInARun) {
    constexpr int pack = 500, revival = 30;
    const int gold = ServerGold();
    menu->OnUnload();
    SetBattleHost(std::make_unique<CBattleHost>());
    CEndBattleRequest run;
    run.chapter = EChapterId::Chapter1;
    run.ingamePurchases.revivedForCurrency = true;
    auto failed = [](EErrorState state) { ADD_FAILURE() << EnumName(state); };
    hits.StartBattleRequestHit(
        run.chapter, false, {}, false, EArenaEvent::Standard,
        [&](const CStartBattleResponse& started) { run.battleId = started.battleId; }, failed);
    Rest();

    CShop::SOrder order = Order();
    order.applyReward = false;
    order.onServerValidation = [](const CValidatePurchaseResponse* answer) { // as the shop of a run does
        BattleHost().AddGold(answer->rewards->reward.hardCurrency, ECurrencyModificationSource::IngameShopGoldOffer);
    };
    ServicePanel::Answer("Buy");
    game.Shop().BuyForRealMoney(coins, order);
    Rest();
    EXPECT_EQ(BattleHost().Gold(), gold + 2 * pack) << "the first one is doubled";
    BattleHost().AddGold(-revival, ECurrencyModificationSource::IngameRevive);
    BattleHost().EndBattle(
        run, [](const CEndBattleResponse&) {}, failed);
    Rest();
    SetBattleHost(nullptr);
    menu = &world.Spawn<CFakeMainMenu>();
    ExpectEqualAccounts();
    EXPECT_EQ(ServerGold(), gold + 2 * pack - revival);
}

// A restart would end it, for a fallen hero for good. The receipt goes again at home.
TEST_F(ShopTest, LeavesHimInHisRunWhenAPurchaseIsNotConfirmed) {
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
            static_cast<CUiMenuDialog*>(menus.GetMenu(EMenuPersistent::Dialog))->button_Confirm();
            world.Run(1);
            EXPECT_FALSE(menus.IsActive());
            EXPECT_EQ(Scenes::Active().Name(), here);
        }
    }
    ComeBack();
    EXPECT_FALSE(CPurchasing::HaveSomePurchasesToProcess());
    EXPECT_GT(ServerGold(), gold);
}

// --- The game dies ---------------------------------------------------------------------------------------------------

namespace {
// One of his lives. It begins with what the last one has left open, and may end at any moment of a purchase.
class Mortal : Buyer {
public:
    explicit Mortal(const std::string& folder) : Buyer(folder) {}

    // A purchase that the store has handed over late is sent with the next visit of the menu.
    void ExpectAllThatWasPaidFor() {
        for (int visits = 0; visits < 3 && CPurchasing::HaveSomePurchasesToProcess(); visits++)
            ComeBack();
        ExpectEqualAccounts();
        EXPECT_FALSE(CPurchasing::HaveSomePurchasesToProcess());
        const auto journal = Files::Read(Files::DataFolder() + "/store-journal.json");
        EXPECT_EQ(journal ? AsText(*journal) : "[]", "[]");

        const std::string events = ReadEvents();
        int sold = 0, redeemed = 0, spins = 0;
        for (size_t at = 0; (at = events.find("Store: sold", at)) != events.npos; at++)
            sold++;
        auto accounts = Database::Open(CGameServer::DefaultPath());
        bool hasHunter = false;
        for (Statement all = accounts->Prepare("SELECT answer FROM receipts"); all.Next(); redeemed++) {
            const auto answer = Json::Read<CValidatePurchaseResponse>(all.Text(0));
            if (answer && answer->rewards)
                spins += answer->rewards->reward.luckyWheelSpins;
            hasHunter |= all.Text(0).empty();
        }
        EXPECT_GE(redeemed, sold) << "something that was charged is lost";
        EXPECT_EQ(account.LuckyWheelRemainingSpins(), spins) << "each counts once";
        EXPECT_EQ(account.champs.HasChamp(hunter), hasHunter);
    }
    void Buy(int what) {
        ServicePanel::Answer("Buy");
        MayDieNow();
        if (what == 0)
            game.Shop().BuyForRealMoney(EProductId::LuckyWheelsBonusPack, Order());
        else if (what == 1)
            game.Shop().BuyForRealMoney(EProductId::LocationPack5, Order());
        else if (what == 2)
            game.Shop().BuyChampForRealMoney(hunter, Order());
        Rest();
    }

private:
    static std::string ReadEvents() {
        const auto file = Files::Read(Files::DataFolder() + "/events.log");
        return file ? std::string(AsText(*file)) : "";
    }
};
} // namespace

// Gold, a pack with a crate and a hunter are bought, and the game dies with its server before its changes of a file,
// one after the other.
TEST(Money, IsNeverLostWhoeverDies) {
    constexpr int nothing = 3;
    if (const char* life = std::getenv("LIFE")) {
        Mortal player(life + 1);
        player.ExpectAllThatWasPaidFor();
        if (const int what = *life - '0'; what != nothing)
            player.Buy(what);
        _exit(testing::Test::HasFailure());
    }
    constexpr int step = 53; // each purchase changes files about a hundred times
    ScratchFolder folder;
    const std::string home = folder.Path("");
    for (int what = 0; what < nothing; what++)
        for (int last = what;; last += step) {
            const int end = LiveUntilChange(ToText(what) + home, last);
            ASSERT_LE(end, 0);
            if (end == 0)
                break;
        }
    EXPECT_EQ(LiveUntilChange(ToText(nothing) + home, 0), 0);
}
