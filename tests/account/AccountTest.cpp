/*
 * Runs the account code against a local server and a fake main menu, and checks that what the
 * player sees, what the phone holds and what the server stores agree in the end. A typical test
 * opens the menu, signs in, changes the account on the server behind the game's back and fetches a
 * record; the menu writes the differences down as text lines, which the test then counts. The
 * fixture's world, menu pointer and sign-in flag are shared by these steps. Between them a test
 * has to wait until nothing is pending, because responses and their display take many frames.
 */
#include "account/CLocalUserInfo.h"
#include "account/CLocalUserInfoSave.h"
#include "app/CBaseGame.h"
#include "app/CBattleHost.h"
#include "app/config/COverridePlayerInfoPreset.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticItem.h"
#include "data/ids/EChapterId.h"
#include "data/ids/EItemId.h"
#include "net/client/CDeviceId.h"
#include "net/client/CServerHits.h"
#include "net/hits/CClaimDailyRewardRequest.h"
#include "net/hits/CEndBattleRequest.h"
#include "net/hits/CHitConnectRequest.h"
#include "net/hits/CStartBattleRequest.h"
#include "net/hits/CUserInfoRequest.h"
#include "net/records/CTransportUserInfo.h"
#include "platform/content/Content.h"
#include "platform/scene/App.h"
#include "platform/services/StoreToken.h"
#include "platform/storage/Files.h"
#include "platform/storage/Json.h"
#include "platform/text/Format.h"
#include "server/CAccount.h"
#include "server/CFaultScript.h"
#include "server/CGameServer.h"
#include "server/CLocalServer.h"
#include "services/CPurchasing.h"
#include "tests/TestWorld.h"
#include "tests/content/account/CFakeMainMenu.h"
#include <filesystem>

namespace {
// Made by hand for a test that passes it straight to OnUserInfo, without a server. The record is
// consistent in itself: the equipped gun is among the items, the selected champion among the
// champions, and `lastSeenlevel` equals `level`, so that there is no new level to show.
CTransportUserInfo MakeRecord() {
    CTransportUserInfo record;
    record.identificationId = "player";
    record.name = "Vale";
    record.level = record.lastSeenlevel = 3;
    record.xpOnCurrentLevel = 40;
    record.actualHardCurrency = 100;
    record.actualSoftCurrency = 2000;
    record.energy = 20;
    record.tutorialState = ETutorialState::MenuPerkPhaseCompleted;
    record.playerProgress = {EChapterId::Chapter2, EChapterId::Chapter2, 4};
    record.champions = {{EChampionId::Champ1YoungPriest, 0}};
    record.selectedChampion = EChampionId::Champ1YoungPriest;
    record.items = {{EItemId::Weapon_Mp5, 1, 5}};
    record.inventorySlots = {{EEquipmentSlotId::Gun, EItemId::Weapon_Mp5}};
    return record;
}

class AccountTest : public testing::Test {
protected:
    // The members are constructed before this body runs, so the world already exists when the game
    // instance is requested.
    AccountTest() { CBaseGame::Instance(); }

    // Replaces the current menu, if there is one. The step after Destroy separates the end of the
    // old menu from the start of the new one. The lines belong to the menu object, so a test must
    // read them before it opens the next menu.
    void OpenMenu(float pace = 0.3f) {
        if (menu) {
            Destroy(&menu->GetObject());
            world.Step();
        }
        menu = &world.Spawn<CFakeMainMenu>({{"pace", pace}});
        world.Step();
    }
    // Joins the lines and empties the menu's list, so the next call returns only what was shown
    // since. Streamed into a check, it runs only if that check fails.
    std::string TakeLines() {
        std::string all;
        // The exchanged list is a temporary, which the loop keeps alive until it ends.
        for (const std::string& line : std::exchange(menu->lines, {}))
            all += (all.empty() ? "" : "; ") + line;
        return all;
    }
    // All four conditions must hold in the same frame. One alone isn't enough, because one
    // activity starts another: a shown reward leads to a claim, the claim is a hit, and its
    // response can bring something new to show.
    void WaitUntilIdle() {
        world.WaitFor([&] {
            return !Account().IsResolving() && !Account().rewardsToClaim.claimingInProgress() &&
                   Hits().HitsInQueue() == 0 && Hits().ProcessingHits() == 0;
        });
        Account().Cleanup(false, false);
    }
    // By default as a player with an advanced account.
    void SignIn(bool isAdvanced = true) {
        // A test with crashes signs in repeatedly. Without the reset, the wait below would end at
        // once because of the earlier session.
        isSignedIn = false;
        Hits().Init(false);
        // The account is made advanced after the server has been found, but before ConnectHit, so
        // that the data received on connecting already belongs to the advanced account.
        Hits().StartRoutine(Hits().InitServerIp([=, this](EErrorState state) {
            // A failed ASSERT leaves only this callback. ConnectHit isn't called then, and the
            // wait below can't be fulfilled.
            ASSERT_EQ(state, EErrorState::Ok);
            if (isAdvanced)
                Change([](CAccount& own) { own.MakeAdvanced(); });
            Hits().ConnectHit([this](const CHitConnectResponse&) { isSignedIn = true; }, &Fail);
        }));
        world.WaitFor([&] { return isSignedIn; });
    }
    // Waits for the response, but not until its changes are shown. Several tests drop the result
    // and call this only to make the game receive a new record.
    CTransportUserInfo ServerRecord() {
        std::optional<CTransportUserInfo> record;
        Hits().UserInfoHit([&](const CUserInfoResponse& response) { record = response.userInfo; }, &Fail);
        world.WaitFor([&] { return record.has_value(); });
        return *record;
    }
    // The local account must equal the server's.
    void ExpectEqualAccounts() {
        // The local text is complete before the record is requested. Otherwise the new record
        // could correct the local account first and hide the difference. Both texts list the items
        // in their own order, so a different order counts as a difference too.
        std::string here, there;
        for (const auto* item : Account().items.GetAllItems())
            here += Format("{0} {1}/{2}, ", item->Id, item->Level, item->Parts);
        here += Format("gold {0}, silver {1}, energy {2}, water {3}, level {4}, experience {5}, scrap {6}",
                       Account().Gold(), Account().Silver(), Account().Energy(), Account().HolyWater(),
                       Account().playerLevel, Account().exp, Account().scrap);
        const CTransportUserInfo record = ServerRecord();
        for (const STransportItem& item : record.items)
            there += Format("{0} {1}/{2}, ", item.id, item.level, item.partsOnCurrentLevel);
        there += Format("gold {0}, silver {1}, energy {2}, water {3}, level {4}, experience {5}, scrap {6}",
                        record.actualHardCurrency, record.actualSoftCurrency, record.energy, record.holyWater,
                        record.level, record.xpOnCurrentLevel, record.scrap);
        EXPECT_EQ(here, there);
        // The request above is an ordinary one, so the game may have started to show its record.
        WaitUntilIdle();
    }
    // For requests that have to succeed. It marks the test as failed, but doesn't end it.
    static void Fail(EErrorState state) { ADD_FAILURE() << EnumName(state); }
    // Edits the account stored for this device directly on the server, without a hit. The game
    // learns of the change only from a later response.
    static void Change(const std::function<void(CAccount&)>& change) {
        CLocalServer::Running()->Dispatcher().Change(ELoginService::DeviceId, CDeviceId().UserId(), change);
    }

    // Gives experience, coins and two rewards that aren't shown yet.
    static void AddGains() {
        Change([](CAccount& own) {
            own.AddXp(300);
            own.info.actualHardCurrency += 10;
            own.info.actualSoftCurrency += 500;
            own.info.scrap += 1;
            // The two rewards hold 10 gold and 140 silver together. These amounts are separate
            // from the 10 gold and 500 silver above, which is why a test can look for exactly "2
            // Gold 10" and "2 Silver 500".
            for (ERewardVisualId visual : {ERewardVisualId::FreeCrate, ERewardVisualId::CurrencyGain}) {
                CTransportReward reward;
                // A new id for each one keeps the two rewards apart, also from those of earlier
                // rounds.
                reward.guid = CAccount::NewId();
                reward.rewardVisualVisual = visual;
                reward.reward.hardCurrency = 5;
                reward.reward.softCurrency = 70;
                own.unseenRewards.push_back({reward, {}, false});
            }
        });
    }
    // Simulates a crash: discards everything that isn't on the disk.
    void Crash() {
        namespace fs = std::filesystem;
        // These two files are read before the teardown, since the game may still save while it is
        // shut down, which a real crash wouldn't allow. Later the bytes replace the copies in the
        // new folder. The rest of the folder is copied as the teardown leaves it.
        const std::string before = Files::DataFolder(), after = before + "+";
        std::vector<std::pair<std::string, Bytes>> written;
        for (const char* file : {"/save/LocalUserInfoSave", "/preferences.json"})
            if (std::optional<Bytes> bytes = Files::Read(before + file))
                written.emplace_back(file, *bytes);
        App::Reset();
        CSingletonBase::ForgetAll();
        // The menu's object ended with the app. OpenMenu would otherwise try to destroy it again.
        menu = nullptr;
        fs::copy(before, after, fs::copy_options::recursive);
        for (auto& [file, bytes] : written)
            Files::Write(after + file, bytes);
        // The next session works in a folder whose name is one "+" longer, so repeated crashes in
        // a test never share a folder.
        Files::SetDataFolder(after);
        phones.folders.push_back(after);
    }

    // Declared before `world` and therefore destroyed after it: the folders are deleted only when
    // the world that used them is gone. Only Crash adds folders here, so the first one isn't in
    // the list.
    struct SPhones { // data folders of earlier sessions
        std::vector<std::string> folders;
        ~SPhones() {
            for (const std::string& folder : folders)
                std::filesystem::remove_all(folder);
        }
    } phones;
    TestWorld world;
    // Points into the scene and doesn't own the menu. It is null before the first OpenMenu and
    // directly after a Crash.
    CFakeMainMenu* menu = nullptr;
    bool isSignedIn = false;
};
} // namespace

TEST_F(AccountTest, ShowsEachGainOnceAndInOrder) {
    OpenMenu();
    CTransportUserInfo record = MakeRecord();
    Account().OnUserInfo(record);
    WaitUntilIdle();
    EXPECT_EQ(Account().Gold(), 100);
    // The first record is only the starting point, so its lines are dropped.
    TakeLines();

    record.actualHardCurrency = 130;
    record.actualSoftCurrency = 2500;
    record.energy = 15;
    record.xpOnCurrentLevel = 90;
    record.playerProgress.completedRoomsInChapter = 9;
    record.scrap = 30;
    record.trophies = 12;
    Account().OnUserInfo(record);
    WaitUntilIdle();
    // The lines contain differences to the first record: 130 - 100 = 30 gold, 2500 - 2000 = 500
    // silver and 15 - 20 = -5 energy.
    EXPECT_EQ(TakeLines(), "1 opens None; 2 level 3, experience 40 to 90; 2 Gold 30; 2 Silver 500; 2 Energy -5; "
                           "3 chapter 2, room 9, scrap 30; 6 input blocked; 7 home, 12 trophies");
    EXPECT_EQ(Account().Gold(), 130);

    // The same record again changes nothing, so the lines that begin with 2 are missing. Room 9
    // and scrap 30 appear again because they are totals, but the trophies are a difference, now 12
    // - 12 = 0.
    Account().OnUserInfo(record);
    WaitUntilIdle();
    EXPECT_EQ(TakeLines(), "1 opens None; 3 chapter 2, room 9, scrap 30; 6 input blocked; 7 home, 0 trophies");
}

// The presets hold values of their own, while the other loadout is calculated from a new account.
// If the balance is changed in only one of these places, this test fails. As texts, the loadouts
// show all their values in one message.
TEST_F(AccountTest, AuthoredLoadoutsEqualANewPlayers) {
    Account().OnUserInfo(CAccount::New("Vale", 0).info);
    Account().GenerateInitialPlayerInfo();
    auto describe = [](const CInitialPlayerInfo& hero) {
        // `at` throws if a loadout has no weapon, so the test fails instead of reading past the
        // end.
        const CInventoryPlayerWeapon& gun = hero.weapons.at(0);
        return Format("speed {0}, health {1}, {2} damage every {3} s, critical {4}, dodge {5}, {6}: {7} shots, {8} s",
                      hero.moveSpeed.CombinedValue(), hero.health.CombinedValue(), hero.damage.CombinedValue(),
                      hero.attackSpeed.CombinedValue(), hero.critChance, hero.dodgeChance, gun.WeaponId(),
                      gun.MagazineSize(), gun.ReloadDuration());
    };
    const std::string own = describe(*Account().GetPlayerInfoForBattle());
    for (const char* preset : {"presets/newcomer", "presets/tutorial"})
        EXPECT_EQ(describe(Content::Load<COverridePlayerInfoPreset>(preset)->overridePlayerInfo), own) << preset;
}

TEST_F(AccountTest, StoresTheEquipmentOnTheServer) {
    OpenMenu();
    SignIn();
    WaitUntilIdle();
    const EItemId before = Account().loadout[EEquipmentSlotId::Gun];
    // The gun must differ from the equipped one. Otherwise the last check would succeed even if
    // nothing had been stored.
    const EItemId first = before == EItemId::Weapon_Mp5 ? EItemId::Weapon_Stg44 : EItemId::Weapon_Mp5;
    Account().loadout.Equip(first);
    Account().loadout.SendToServer();
    Account().loadout.SelectChamp(EChampionId::Champ2Artemis); // before the first response arrives
    WaitUntilIdle();
    EXPECT_EQ(Account().loadout.Champ, EChampionId::Champ2Artemis);
    // The first request was sent before the champion was chosen. Its response must not undo the
    // choice, and this second request has to store it.
    Account().loadout.SendToServer();
    WaitUntilIdle();
    const CTransportUserInfo record = ServerRecord();
    EXPECT_EQ(record.selectedChampion, EChampionId::Champ2Artemis);
    EXPECT_EQ(std::ranges::find(record.inventorySlots, EEquipmentSlotId::Gun, &STransportSlotInfo::id)->itemId, first);
}

// The purchase was paid in an earlier session, but never validated.
TEST_F(AccountTest, CreditsAPaidPurchaseOnce) {
    const StoreToken gold{"vandrel.tiny_gold_pack", "first"};
    ASSERT_TRUE(CPurchasing::AddRunningPurchase({gold.Sign(), gold.product}));
    OpenMenu();
    SignIn();
    WaitUntilIdle();
    EXPECT_FALSE(CPurchasing::HaveSomePurchasesToProcess());
    // The reference for the second half: neither the repeated nor the forged receipt may change
    // this amount.
    const int owned = Account().Gold();
    EXPECT_GT(owned, 1'000'000);
    ExpectEqualAccounts();

    // One receipt is already validated, the other is forged.
    ASSERT_TRUE(CPurchasing::AddRunningPurchase({gold.Sign(), gold.product}));
    ASSERT_TRUE(CPurchasing::AddRunningPurchase({"forged", gold.product}));
    for (int visit = 0; visit < 2; visit++) {
        // Ends the visit as if the player left the menu. OpenMenu then replaces the object.
        menu->OnUnload();
        OpenMenu();
        ServerRecord();
        WaitUntilIdle();
        EXPECT_TRUE(menu->isInputFree);
    }
    EXPECT_FALSE(CPurchasing::HaveSomePurchasesToProcess());
    EXPECT_EQ(Account().Gold(), owned);
}

// The pack contains coins and a crate; the crate is queued behind the coins.
TEST_F(AccountTest, ShowsQueuedRewards) {
    const StoreToken pack{"vandrel.starter_pack", "pack"};
    ASSERT_TRUE(CPurchasing::AddRunningPurchase({pack.Sign(), pack.product}));
    OpenMenu();
    SignIn();
    WaitUntilIdle();
    // The coins and the crate are confirmed one after the other, which gives two lines, but only
    // the crate is opened.
    EXPECT_EQ(std::ranges::count(menu->lines, "4 confirmed"), 2) << TakeLines();
    EXPECT_EQ(std::ranges::count(menu->lines, "4 opens ChurchCrate"), 1) << TakeLines();
    ExpectEqualAccounts();
}

// The player claims a reward while the record's changes are shown. Its response contains the rewards queued behind it.
TEST_F(AccountTest, DoesNotRequestRewardsTwice) {
    OpenMenu();
    SignIn(false);
    WaitUntilIdle();
    AddGains();
    ServerRecord();
    // ServerRecord has returned with the response, but the gains are still being shown, so this
    // claim falls into the middle of the display.
    Hits().ClaimDailyRewardRequest(
        true, false,
        [](const CClaimDailyRewardResponse& response) {
            Account().rewardsToClaim.ApplyReward(response.rewards, "", ECurrencyModificationSource::None, true);
        },
        &Fail);
    WaitUntilIdle();
    ExpectEqualAccounts();
    // The daily reward and the two from AddGains make three. A fourth line would mean that a
    // queued reward was requested once more.
    EXPECT_EQ(std::ranges::count(menu->lines, "4 confirmed"), 3) << TakeLines();
}

// At each step, the game requests another record while the server is still handling an earlier request.
TEST_F(AccountTest, ShowsEachGainOnceWhenAnotherRecordArrives) {
    OpenMenu(0.05f);
    SignIn(false);
    WaitUntilIdle();
    bool isOver = false;
    // Each round sends the second record one line later than the round before. The loop ends after
    // the first round in which everything was shown before that moment came, so the number of
    // steps needn't be known here.
    for (size_t line = 1; !isOver; line++) {
        SCOPED_TRACE(Format("at line {0}", line));
        TakeLines();
        AddGains();
        ServerRecord();
        world.WaitFor([&] {
            isOver = !Account().IsResolving();
            // Enough lines alone don't suffice: a request must also be under way, so that the new
            // record overlaps with it.
            return isOver || (menu->lines.size() >= line && Hits().ProcessingHits() > 0);
        });
        ServerRecord();
        WaitUntilIdle();
        // The list was emptied at the start of the round, so these counts cover one round and both
        // of its records.
        for (const char* gain : {"2 Gold 10", "2 Silver 500", "4 opens FreeCrate", "4 gains CurrencyGain"})
            EXPECT_EQ(std::ranges::count(menu->lines, gain), 1) << gain;
        ExpectEqualAccounts();
    }
}

// The player starts a battle, or the app crashes, at any step. What was shown counts, and the rest is shown next time.
TEST_F(AccountTest, NeitherLosesNorDoublesGainsWhenInterrupted) {
    OpenMenu(0.05f);
    SignIn(false);
    WaitUntilIdle();
    size_t lines = 99;
    for (size_t line = 1; line <= lines; line++)
        for (bool crashes : {false, true}) {
            SCOPED_TRACE(Format("{0} at line {1}", crashes ? "crashed" : "left", line));
            TakeLines();
            AddGains();
            bool isAnswered = false;
            Hits().UserInfoHit([&](const CUserInfoResponse&) { isAnswered = true; }, &Fail);
            // The second condition ends the wait if the display finishes early. It needs
            // `isAnswered`, because nothing is being resolved before the response arrives either.
            world.WaitFor([&] { return menu->lines.size() >= line || (isAnswered && !Account().IsResolving()); });
            lines = std::min(lines, menu->lines.size());
            if (crashes) {
                Crash();
                // The crash has discarded the connection together with the singletons. A player
                // who only leaves the menu stays connected.
                SignIn(false);
            } else {
                menu->OnUnload();
            }
            OpenMenu(0.05f);
            ServerRecord();
            WaitUntilIdle();
            EXPECT_TRUE(menu->isInputFree);
            ExpectEqualAccounts();
        }
}

TEST_F(AccountTest, ShowsTheOtherChangesOnceIfARewardCannotBeShown) {
    OpenMenu(0.05f);
    SignIn(false);
    WaitUntilIdle();
    for (bool rejectsRewards : {true, false}) {
        // The menu is left before the record arrives, so the changes have to wait for the menu
        // that is opened below.
        menu->OnUnload();
        if (rejectsRewards)
            AddGains();
        ServerRecord();
        OpenMenu(0.05f);
        menu->rejectsRewards = rejectsRewards;
        // Only the first round adds rewards and refuses to show them. The second adds nothing and
        // accepts what the first has left over, so the final comparison finds out whether a reward
        // got lost.
        if (rejectsRewards)
            world.Expect("This menu rejects rewards");
        WaitUntilIdle();
        EXPECT_EQ(std::ranges::count(menu->lines, "7 home, 0 trophies"), 1) << TakeLines();
    }
    ExpectEqualAccounts();
}

TEST_F(AccountTest, ContinuesIfTheServerRefusesAClaim) {
    OpenMenu(0.05f);
    SignIn(false);
    WaitUntilIdle();
    world.Expect("Server error while claiming rewards");
    for (EHit hit : {EHit::RewardSeenRequest, EHit::ClaimQueuedRewardRequest, EHit::ValidatePurchaseRequest}) {
        SCOPED_TRACE(EnumName(hit));
        // Each hit needs something that triggers it: a paid purchase for the validation, unseen
        // rewards for the other two.
        if (hit == EHit::ValidatePurchaseRequest) {
            const StoreToken gold{"vandrel.tiny_gold_pack", "refused"};
            CPurchasing::AddRunningPurchase({gold.Sign(), gold.product});
        } else {
            AddGains();
        }
        // With `handled = false` the server answers with the error without executing the request,
        // so the claim remains open.
        CLocalServer::SetFaults({{.hit = hit,
                                  .fault = EFault::error,
                                  .value = static_cast<int64_t>(EErrorState::InternalServerError),
                                  .handled = false}});
        // The fault is set once for both visits. The first one meets the refusal and must still
        // free the input; the second one can claim what is left.
        for (bool isRefused : {true, false}) {
            menu->OnUnload();
            OpenMenu(0.05f);
            ServerRecord();
            WaitUntilIdle();
            EXPECT_TRUE(menu->isInputFree) << isRefused;
        }
        EXPECT_FALSE(CPurchasing::HaveSomePurchasesToProcess());
        ExpectEqualAccounts();
    }
}

TEST_F(AccountTest, CreditsARunThroughTheBattleHost) {
    OpenMenu();
    SignIn();
    WaitUntilIdle();
    CEndBattleRequest run;
    run.chapter = EChapterId::Chapter1;
    Hits().StartBattleRequestHit(
        run.chapter, false, Account().loadout.GetEquipmentForBattle(), false, EArenaEvent::Standard,
        [&](const CStartBattleResponse& response) { run.battleId = response.battleId; }, &Fail);
    // 0 means that no battle has been started yet.
    world.WaitFor([&] { return run.battleId != 0; });
    menu->OnUnload();

    CBattleHost host;
    EXPECT_EQ(host.Gold(), Account().Gold());
    run.completedRooms = 8;
    run.killedEnemies = 40;
    run.scrap = 5;
    // the server ends the battle, but the response is lost
    constexpr EErrorState lost = EErrorState::InternalServerError;
    // Unlike in the test above, `handled` isn't set to false: the server executes the request and
    // only its answer is replaced by the error.
    CLocalServer::SetFaults(
        {{.hit = EHit::EndBattleRequest, .fault = EFault::error, .value = static_cast<int64_t>(lost)}});
    // The first attempt reports the error although the battle is over. The repetition therefore
    // finds no battle, and must not credit the run again.
    for (EErrorState expected : {lost, EErrorState::BattleNotFound}) {
        std::optional<EErrorState> state;
        host.EndBattle(
            run, [&](const CEndBattleResponse&) { state = EErrorState::Ok; },
            [&](EErrorState error) { state = error; });
        world.WaitFor([&] { return state.has_value(); });
        EXPECT_EQ(state, expected);
    }
    // Both attempts ended with an error, so the phone doesn't know the run's silver yet. The
    // increase can only come from the record fetched below.
    const int silver = Account().Silver();
    OpenMenu();
    ServerRecord();
    WaitUntilIdle();
    EXPECT_GT(Account().Silver(), silver);
    ExpectEqualAccounts();
}

TEST(AccountItems, LevelsOfAnotherBuildAreLimited) {
    constexpr EItemId gun = EItemId::Weapon_Mp5;
    // A saved level can lie outside the range this build knows: 5000 becomes the highest level of
    // the gun, and -1 becomes 0.
    EXPECT_EQ(CLocalInfoItems({{gun, 5000, 0}})[gun]->Level, CConfigGameValues::items().GetMaxLevelItem(gun));
    EXPECT_EQ(CLocalInfoItems({{gun, -1, 0}})[gun]->Level, 0);
}

TEST(AccountSave, KeepsAllFields) {
    TestWorld world;
    CLocalUserInfoSave kept;
    int next = 0;
    // Numbers the integer fields 1, 2, 3 and so on, so that two swapped fields are noticed as well
    // as a lost one. Writing a single byte stays inside the field, whatever its width. A new
    // integer field is covered without a change here.
    for (const Field& field : TypeOf<CLocalUserInfoSave>().fields)
        if (field.type->kind == ValueKind::Integer)
            *static_cast<uint8_t*>(field.In(&kept)) = static_cast<uint8_t>(++next);
    // The loop doesn't descend into nested structures and skips other kinds of fields, so these
    // are set by hand, to values that should differ from the defaults.
    kept.PlayerProgress.LevelsInChapter = kept.RateUs.PlayedGamesAtLastShow = kept.CloudSave.LastShowGameCount = 7;
    kept.Id = "player";
    kept.IsFresh = false;
    kept.EquipJustGun = kept.Quests.areNew = true;
    kept.Save();
    // The data goes from the file into CLocalUserInfo and back into the file. A field that is
    // forgotten in either direction makes the two texts differ.
    CLocalUserInfo::Load()->Save();
    EXPECT_EQ(Json::Write(CLocalUserInfoSave::Load()), Json::Write(kept));
}
