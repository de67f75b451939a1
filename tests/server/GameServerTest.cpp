#include "data/ids/EItemId.h"
#include "net/hits/AdminHits.h"
#include "net/hits/CAcceptPrivacyPolicyRequest.h"
#include "net/hits/CBanResponse.h"
#include "net/hits/CBuyChampionRequest.h"
#include "net/hits/CBuySkillsAndPerskRequest.h"
#include "net/hits/CClaimQueuedRewardRequest.h"
#include "net/hits/CGetCrateForScrapRequest.h"
#include "net/hits/CLevelSeenRequest.h"
#include "net/hits/CProcessIngamePurchasesRequest.h"
#include "net/hits/CRefreshTokenRequest.h"
#include "net/hits/CRewardSeenRequest.h"
#include "net/hits/CServiceLoginInfoRequest.h"
#include "net/hits/CServiceLoginMigrationRequest.h"
#include "net/hits/CSetTutorialStateRequest.h"
#include "net/hits/CUpdateInventorySlotsRequest.h"
#include "net/hits/CUpgradeItemRequest.h"
#include "net/wire/JsonHelper.h"
#include "platform/services/PlayerToken.h"
#include "platform/storage/Database.h"
#include "platform/storage/Json.h"
#include "platform/storage/JsonNode.h"
#include "tests/server/ServerRig.h"
#include "tests/server/accounts/Fighter.h"

TEST(GameServer, ServesTheFirstHourOfANewPlayer) {
    ServerRig rig;
    CTransportUserInfo account = rig.SignIn();
    EXPECT_EQ(account.name, "Žofie 🦊");
    EXPECT_EQ(account.energy, 25);
    std::string record = Json::Write(account);
    size_t missing = record.find("null");
    EXPECT_EQ(record.substr(missing - 10, 14), "\"rewards\":null");
    EXPECT_EQ(record.find("null", missing + 1), std::string::npos) << "only the reward may be missing";
    const std::string id = account.identificationId;

    // The first battle of the tutorial, its crate, and the vest from it.
    rig.Ask<CAcceptPrivacyPolicyResponse>(CAcceptPrivacyPolicyRequest());
    rig.Ask<CSetTutorialStateResponse>(CSetTutorialStateRequest(ETutorialState::FirstIntroCompleted));
    rig.Ask<CSetTutorialStateResponse>(CSetTutorialStateRequest(ETutorialState::IngamePhaseCompleted));
    auto crate = rig.Ask<CGetCrateForScrapResponse>(CGetCrateForScrapRequest());
    EXPECT_EQ(crate.newLootCrateIndex, 0);
    EXPECT_EQ(rig.Account().rewards->guid, crate.reward.guid) << "sent again until it was seen";
    auto seen = rig.Ask<CRewardSeenResponse>(CRewardSeenRequest(crate.reward.guid, false));
    EXPECT_EQ(seen.newData.softCurrency, 200 + 200);
    EXPECT_EQ(seen.newData.hardCurrency, 100 + 20);
    auto slots = rig.Ask<CUpdateInventorySlotsResponse>(CUpdateInventorySlotsRequest(
        {{EEquipmentSlotId::Torso, EItemId::Armor_ClothVest}, {EEquipmentSlotId::Legs, EItemId::Armor_ClothVest}},
        EChampionId::Champ1YoungPriest, ETutorialState::MenuEquipPhaseCompleted));
    ASSERT_EQ(slots.slots.size(), 9);
    EXPECT_EQ(slots.slots[0].itemId, EItemId::Weapon_Mp5);
    EXPECT_EQ(slots.slots[1].itemId, EItemId::Armor_ClothVest);
    EXPECT_EQ(slots.slots[2].itemId, EItemId::None) << "wrong slot";

    // Ten rooms, with silver from a wheel, two ads and a revive.
    auto battle = rig.Ask<CStartBattleResponse>(FirstChapter());
    CEndBattleRequest end = EndOf(battle, 10);
    end.softCurrency = 50;
    end.scrap = 30;
    end.hardCurrency = 10;
    end.doubleCoinsReward = end.doubleScrapReward = true;
    end.ingamePurchases = {0, 0, true, battle.battleId};
    rig.Ask<CEndBattleResponse>(end);
    account = rig.Account();
    constexpr int coinsOfRooms = 7 + 8 + 8 + 9 + 9 + 10 + 11 + 11 + 12;
    EXPECT_EQ(account.actualSoftCurrency, 400 + 3 * (50 + coinsOfRooms));
    EXPECT_EQ(account.actualHardCurrency, 120 + 10 - 30);
    EXPECT_EQ(account.scrap, 2 * 30);
    EXPECT_EQ(account.energy, 20);
    EXPECT_EQ(account.level, 2);
    EXPECT_EQ(account.xpOnCurrentLevel, 112 - 33);
    EXPECT_EQ(account.playerProgress.completedRoomsInChapter, 10);

    // The level-up, and the first skill, which is free.
    auto level = rig.Ask<CLevelSeenResponse>(CLevelSeenRequest());
    EXPECT_EQ(level.newData.freeSkillPoints, 3);
    EXPECT_EQ(level.newData.energy, 25);
    EXPECT_EQ(rig.Ask<CLevelSeenResponse>(CLevelSeenRequest()).newData.freeSkillPoints, 3) << "a level counts once";
    auto skills = rig.Ask<CBuySkillsAndPerskResponse>(
        CBuySkillsAndPerskRequest({ESkillId::Damage, ESkillId::Damage, ESkillId::Dodge}, {EPerkId::GodsLove}));
    ASSERT_EQ(skills.skills.size(), 1) << "the others need a higher level";
    EXPECT_EQ(skills.skills[0].level, 1);
    EXPECT_EQ(skills.actualSoftCrrency, account.actualSoftCurrency - 400) << "the second level costs silver";

    account = rig.SignIn();
    EXPECT_EQ(account.identificationId, id);
    EXPECT_EQ(account.tutorialState, ETutorialState::MenuSkillPhaseCompleted);
    EXPECT_NE(rig.SignIn("another device").identificationId, id);
}

TEST(GameServer, CreditsAndChargesOnceWhenResponsesAreLost) {
    ServerRig rig;
    rig.SignIn();
    auto lose = [&](EHit hit) { rig.server.Faults().Set({{.hit = hit, .fault = EFault::close, .value = 3}}); };

    CEndBattleRequest end = EndOf(rig.Ask<CStartBattleResponse>(FirstChapter()), 0);
    end.softCurrency = 1000;
    end.scrap = 500;
    lose(EHit::EndBattleRequest);
    EXPECT_EQ(rig.StateOf(end), EErrorState::ConnectionTimeout);
    EXPECT_EQ(rig.StateOf(end), EErrorState::BattleNotFound);
    EXPECT_EQ(rig.Account().actualSoftCurrency, 1200);

    CRewardSeenRequest seen(rig.Ask<CGetCrateForScrapResponse>(CGetCrateForScrapRequest()).reward.guid, true);
    lose(EHit::RewardSeenRequest);
    EXPECT_EQ(rig.StateOf(seen), EErrorState::ConnectionTimeout);
    const int silver = rig.Account().actualSoftCurrency;
    EXPECT_GT(silver, 1200);
    EXPECT_EQ(rig.Ask<CRewardSeenResponse>(seen).newData.softCurrency, silver);

    auto battle = rig.Ask<CStartBattleResponse>(FirstChapter());
    CProcessIngamePurchasesRequest purchases({1, 1, false, battle.battleId});
    lose(EHit::ProcessIngamePurchasesRequest);
    EXPECT_EQ(rig.StateOf(purchases), EErrorState::ConnectionTimeout);
    EXPECT_EQ(rig.Ask<CProcessIngamePurchasesResponse>(purchases).hardCurrency, 100 - 40 - 25);
    EXPECT_EQ(rig.StateOf(EndOf(battle, 40)), EErrorState::BattleNotFound) << "paying has closed the battle";

    rig.server.Faults().Set({{.hit = EHit::StartBattleRequest, .fault = EFault::close, .handled = false}});
    const int energy = rig.Account().energy;
    EXPECT_EQ(rig.StateOf(FirstChapter()), EErrorState::ConnectionTimeout);
    EXPECT_EQ(rig.Account().energy, energy) << "the request itself was lost";
    lose(EHit::StartBattleRequest);
    EXPECT_EQ(rig.StateOf(FirstChapter()), EErrorState::ConnectionTimeout);
    EXPECT_EQ(rig.Account().energy, energy) << "refunded, because the start wasn't confirmed";

    CStartBattleRequest battleToCome = FirstChapter();
    battleToCome.LoadToken();
    Server::OnDelivery onDelivery;
    EXPECT_EQ(rig.server.Dispatcher().Serve(battleToCome, &onDelivery)->error, EErrorState::Ok);
    EXPECT_EQ(rig.Account().energy, energy) << "refunded by a request for the account, before the confirmation fails";
    onDelivery(false);
    EXPECT_EQ(rig.Account().energy, energy) << "refunded only once";
    EXPECT_EQ(rig.server.Dispatcher().Serve(battleToCome, &onDelivery)->error, EErrorState::Ok);
    onDelivery(false);
    EXPECT_EQ(rig.Account().energy, energy) << "refunded when the confirmation fails";

    EXPECT_EQ(rig.server.Dispatcher().Serve(battleToCome, &onDelivery)->error, EErrorState::Ok);
    CHitDispatcher later(
        rig.folder.Path("accounts.db"), [&] { return rig.now.load(); }, 7);
    CHitConnectRequest connect;
    connect.deviceId = "device";
    const auto again = later.Serve(connect);
    EXPECT_EQ(dynamic_cast<CHitConnectResponse&>(*again).userInfo.energy, energy)
        << "refunded after a restart of the server";
}

// A run is saved on one phone while the player uses another.
TEST(GameServer, CreditsBattlesOnTwoPhonesOfAPlayer) {
    ServerRig rig;
    rig.SignIn();
    rig.server.Dispatcher().Change(ELoginService::DeviceId, "device", [](CAccount& own) { own.info.scrapBoost = 2; });
    CTransportUserInfo before = rig.Account();
    const auto first = rig.Ask<CStartBattleResponse>(FirstChapter());
    rig.SignIn();
    const auto second = rig.Ask<CStartBattleResponse>(FirstChapter());
    for (const auto& battle : {second, first}) {
        CEndBattleRequest end = EndOf(battle, 0);
        end.softCurrency = 1000;
        end.scrap = 30;
        EXPECT_EQ(rig.StateOf(end), EErrorState::Ok);
        EXPECT_EQ(rig.StateOf(end), EErrorState::BattleNotFound);
    }
    const CTransportUserInfo after = rig.Account();
    EXPECT_EQ(after.actualSoftCurrency, before.actualSoftCurrency + 2 * 1000);
    EXPECT_EQ(after.scrap, before.scrap + 2 * 30 + 30) << "the doubled scrap counts once";
    EXPECT_EQ(after.energy, before.energy - 2 * 5);
}

// The connection was interrupted until the game had stopped waiting and the player had pressed "Restart".
TEST(GameServer, IgnoresADelayedRequestAfterANewerOneOfItsSession) {
    ServerRig rig;
    rig.SignIn();
    constexpr EItemId gun = EItemId::Weapon_Mp5;
    auto change = [&](auto work) { rig.server.Dispatcher().Change(ELoginService::DeviceId, "device", work); };
    change([](CAccount& own) {
        own.OwnItem(gun) = {gun, 1, 1000};
        own.info.actualSoftCurrency = 100'000;
    });
    CUpgradeItemRequest upgrade(gun, 1);
    auto connect = [&] {
        NetError error;
        return TcpStream::Connect(IpAddress::Loopback(), rig.server.Port(), 5, error);
    };
    auto accountAfter = [&](TcpStream& delayed, CHitRequestTokenBased& request) {
        CPeerBase& game = *rig.socket;
        const CBufferManager::CUser user(game.bufferManager);
        COutPacket packet(game.bufferManager);
        request.LoadToken();
        game.outDataPreparer.PrepareOutgoingData(request, packet, true, false);
        EXPECT_EQ(game.Write(delayed, packet), EErrorState::Ok);
        CInPacket response(game.bufferManager);
        EXPECT_EQ(game.ReadClientInput(delayed, response), EErrorState::Ok);
        CAccount after;
        change([&](const CAccount& own) { after = own; });
        return after;
    };
    auto levelAfter = [&](TcpStream& delayed) { return accountAfter(delayed, upgrade).OwnItem(gun).level; };
    TcpStream first = connect(), second = connect(), third = connect();
    const auto otherPhone = CBaseRequestData::Token();
    rig.SignIn();
    rig.Account();
    EXPECT_EQ(levelAfter(first), 1);
    CUpdateInventorySlotsRequest equipment({{EEquipmentSlotId::Gun, gun}}, EChampionId::Champ1YoungPriest,
                                           ETutorialState::None);
    EXPECT_EQ(accountAfter(third, equipment).info.inventorySlots.front().itemId, gun) << "it is sent only once";
    CBaseRequestData::SetToken(otherPhone);
    EXPECT_EQ(levelAfter(second), 2) << "another session has sent nothing newer";

    CHitDispatcher restarted(
        rig.folder.Path("accounts.db"), [&] { return rig.now.load(); }, 7);
    EXPECT_EQ(restarted.Serve(upgrade, nullptr, 1)->error, EErrorState::Ok) << "a restarted server counts anew";
}

// Players also link a new phone first, where the game has just created an account.
TEST(GameServer, MovesALoginFromAnUnusedAccount) {
    ServerRig rig;
    const PlayerToken player{"player", "Player"};
    auto link = [&](const std::string& phone) {
        const std::string account = rig.SignIn(phone).identificationId;
        rig.Ask<CServiceLoginMigrationResponse>(
            CServiceLoginMigrationRequest(player.Sign(), player.id, {}, ELoginService::GooglePlay));
        return account;
    };
    auto linked = [&] {
        CHitConnectRequest signIn;
        signIn.service = ELoginService::GooglePlay;
        signIn.deviceId = player.id;
        signIn.serviceToken = player.Sign();
        return rig.Ask<CHitConnectResponse>(signIn).userInfo.identificationId;
    };
    for (const char* phone : {"old", "other"}) {
        rig.SignIn(phone);
        rig.Ask<CEndBattleResponse>(EndOf(rig.Ask<CStartBattleResponse>(FirstChapter()), 1));
    }

    const std::string unused = link("new");
    EXPECT_EQ(linked(), unused);
    const auto session = CBaseRequestData::Token();
    const std::string old = link("old");
    EXPECT_EQ(linked(), old);
    CBaseRequestData::SetToken(session);
    EXPECT_EQ(rig.StateOf(CUserInfoRequest()), EErrorState::InvalidCommunicationToken) << "it must sign in again";
    CRefreshTokenRequest refresh(player.id, ELoginService::GooglePlay, player.Sign(), {});
    refresh.identificationId = unused;
    EXPECT_EQ(rig.StateOf(refresh), EErrorState::InvalidCommunicationToken) << "it still shows the unused account";
    refresh.identificationId = old;
    rig.Ask<CRefreshTokenResponse>(refresh);
    for (const char* phone : {"new", "other"}) {
        EXPECT_NE(link(phone), old) << "only the player's sign-in may lead to his account, not a phone he has used";
        EXPECT_EQ(linked(), old);
    }
    EXPECT_EQ(rig.SignIn("new").identificationId, unused);
}

TEST(GameServer, KeepsALoginWithAUsedAccount) {
    ServerRig rig;
    const struct {
        const char* name;
        std::function<void()> use;
        bool isKept;
    } cases[] = {
        {"tutorial",
         [&] {
             rig.Ask<CSetTutorialStateResponse>(CSetTutorialStateRequest(ETutorialState::IngamePhaseCompleted));
             rig.Ask<CRewardSeenResponse>(
                 CRewardSeenRequest(rig.Ask<CGetCrateForScrapResponse>(CGetCrateForScrapRequest()).reward.guid, false));
         },
         false},
        {"unfinished run", [&] { rig.Ask<CStartBattleResponse>(FirstChapter()); }, true},
        {"purchase",
         [&] {
             rig.server.Dispatcher().Change(ELoginService::DeviceId, "purchase",
                                            [](CAccount& own) { own.info.realMoneySpendedForIaps = 1; });
         },
         true},
        {"damaged record, which may be repaired",
         [&] {
             auto file = Database::Open(rig.folder.Path("accounts.db"));
             EXPECT_TRUE(file->Run("UPDATE accounts SET record = '{' WHERE id = (SELECT max(id) FROM accounts)"));
         },
         true},
    };
    for (const auto& one : cases) {
        const PlayerToken player{one.name, "Player"};
        const CServiceLoginInfoRequest ask(player.Sign(), player.id, {}, ELoginService::GooglePlay);
        const CServiceLoginMigrationRequest link(player.Sign(), player.id, {}, ELoginService::GooglePlay);
        rig.SignIn(one.name);
        rig.Ask<CServiceLoginMigrationResponse>(link);
        one.use();
        const std::string old = rig.SignIn("old phone").identificationId;
        EXPECT_EQ(rig.Ask<CServiceLoginInfoResponse>(ask).existingPlayerLevel, one.isKept ? 1 : 0) << one.name;
        rig.Ask<CServiceLoginMigrationResponse>(link);
        CHitConnectRequest signIn;
        signIn.service = ELoginService::GooglePlay;
        signIn.deviceId = player.id;
        signIn.serviceToken = player.Sign();
        EXPECT_EQ(rig.Ask<CHitConnectResponse>(signIn).userInfo.identificationId != old, one.isKept) << one.name;
    }
}

TEST(GameServer, DamagesResponsesAsScripted) {
    ServerRig rig;
    rig.SignIn();
    std::pair<const char*, EErrorState> cases[] = {
        {R"({"fault": "delay", "value": 3})", EErrorState::ConnectionTimeout},
        {R"({"fault": "close"})", EErrorState::ConnectionTimeout},
        {R"({"fault": "length", "value": 5})", EErrorState::DataTransferError},
        {R"({"fault": "length", "value": 90000})", EErrorState::ConnectionTimeout},
        {R"({"fault": "size", "value": 300000})", EErrorState::Ok},
        {R"({"fault": "size", "value": 2400000})", EErrorState::TooLongData},
        {R"({"fault": "text"})", EErrorState::InvalidCrypting},
        {R"({"fault": "gzip"})", EErrorState::ConnectionRejected},
        {R"({"fault": "type", "value": 200})", EErrorState::ParseUnkownHitName},
        {R"({"fault": "error", "value": 7})", EErrorState::PlannedShutdown},
    };
    for (auto [script, state] : cases) {
        std::string why;
        auto faults = CFaultScript::Read("[" + std::string(script) + "]", why);
        ASSERT_TRUE(faults) << why;
        rig.server.Faults().Set(*faults);
        EXPECT_EQ(rig.StateOf(CUserInfoRequest()), state) << script;
        EXPECT_EQ(rig.StateOf(CUserInfoRequest()), EErrorState::Ok) << "after " << script;
    }
    rig.server.Faults().Set({{.hit = EHit::UserInfoRequest, .skip = 1, .fault = EFault::ban, .value = 99}});
    rig.Account();
    EXPECT_EQ(rig.Ask<CBanResponse>(CUserInfoRequest()).expirationTime, 99);
}

TEST(GameServer, RefusesInvalidRequests) {
    ServerRig rig;
    EXPECT_EQ(rig.StateOf(CUserInfoRequest()), EErrorState::InvalidCommunicationToken) << "not signed in";
    CRefreshTokenRequest refresh("device", ELoginService::DeviceId, {}, {});
    EXPECT_EQ(rig.StateOf(refresh), EErrorState::InvalidServiceValidation);
    CHitConnectRequest other;
    other.deviceId = "somebody";
    other.service = ELoginService::GooglePlay;
    EXPECT_EQ(rig.StateOf(other), EErrorState::InvalidServiceValidation);

    rig.SignIn("device'); DROP TABLE accounts; --");
    rig.SignIn();
    EXPECT_EQ(rig.StateOf(CDeleteUserRequest()), EErrorState::InternalServerError);
    EXPECT_EQ(rig.StateOf(CBuyChampionRequest()), EErrorState::InternalServerError);
    EXPECT_EQ(rig.StateOf(CGetCrateForScrapRequest()), EErrorState::InternalServerError) << "no scrap";
    EXPECT_EQ(rig.StateOf(CClaimQueuedRewardRequest("none")), EErrorState::InternalServerError) << "no reward";
    CStartBattleRequest far = FirstChapter();
    far.chapter = EChapterId::Chapter2;
    EXPECT_EQ(rig.StateOf(far), EErrorState::InternalServerError);
    for (int i = 0; i < 5; i++) {
        rig.Ask<CStartBattleResponse>(FirstChapter());
        for (bool isUnheard = true; isUnheard;) // wait until the start is confirmed, or it would be refunded
            rig.server.Dispatcher().Change(ELoginService::DeviceId, "device",
                                           [&](const CAccount& own) { isUnheard = own.battle->isUnheard; });
    }
    EXPECT_EQ(rig.StateOf(FirstChapter()), EErrorState::InternalServerError) << "no energy";
    for (int i = 0; i < 3; i++) {
        rig.now += 18 * 60;
        rig.Account();
    }
    rig.Ask<CStartBattleResponse>(FirstChapter());
    rig.now += 20 * 60 + 1;
    EXPECT_EQ(rig.StateOf(CUserInfoRequest()), EErrorState::InvalidCommunicationToken) << "the session has expired";
    CBaseRequestData::SetToken(rig.Ask<CRefreshTokenResponse>(refresh).communicationToken);
    rig.Account();
}

TEST(GameServer, ServesGamesOfItsOwnVersion) {
    ServerRig rig("2.0");
    CHitConnectRequest request;
    request.deviceId = "device";
    request.gameVersion = "1.9";
    EXPECT_EQ(rig.StateOf(request), EErrorState::BadGameVersion);
    request.gameVersion = "2.1";
    EXPECT_EQ(rig.StateOf(request), EErrorState::ServerOffline) << "an update wouldn't help";
    request.gameVersion = "2.0";
    EXPECT_EQ(rig.StateOf(request), EErrorState::Ok);
}

#ifdef VANDREL_DEVELOPMENT
TEST(GameServer, LetsDevelopersStartWithAnAdvancedAccount) {
    ServerRig rig;
    CHitConnectRequest request;
    request.deviceId = "developer";
    request.likeABoss = true;
    request.likeABossMaxChapter = EChapterId::Chapter4;
    CTransportCheatUserInfo& wish = request.userInfo.emplace();
    wish.actualSoftCurrency = 7;
    wish.level = 33;
    CTransportUserInfo account = rig.Ask<CHitConnectResponse>(request).userInfo;
    EXPECT_EQ(account.playerProgress.maxUnlockedChapter, EChapterId::Chapter4);
    EXPECT_EQ(account.champions.size(), 15);
    EXPECT_EQ(account.actualSoftCurrency, 7);
    EXPECT_EQ(account.level, 33);
}
#endif

TEST(GameServer, AcceptsOnlyLocalConnections) {
    ServerRig rig;
    NetError error;
    const IpAddress other{false, {127, 0, 0, 2}}; // also this machine
    EXPECT_FALSE(TcpStream::Connect(other, rig.server.Port(), 1, error).IsOpen());
    // A silent connection doesn't block others.
    TcpStream silent = TcpStream::Connect(IpAddress::Loopback(), rig.server.Port(), 1, error);
    ASSERT_TRUE(silent.IsOpen());
    rig.SignIn();
}

TEST(GameServer, EscapesNamesInUnencryptedMessages) {
    std::string json = R"({"name":"Žofie 🦊"})", plain = JsonHelper::Escaped(json);
    EXPECT_EQ(plain, R"({"name":"\u017dofie \ud83e\udd8a"})");
    EXPECT_EQ(ParseJson(plain)->Find("name")->Text(), "Žofie 🦊");
}
