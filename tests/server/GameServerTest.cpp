#include "net/hits/AdminHits.h"
#include "net/hits/CAcceptPrivacyPolicyRequest.h"
#include "net/hits/CBanResponse.h"
#include "net/hits/CBuyChampionRequest.h"
#include "net/wire/JsonHelper.h"
#include "platform/network/Network.h"
#include "platform/storage/Json.h"
#include "platform/storage/JsonNode.h"
#include "tests/server/ServerRig.h"
#include <sys/stat.h>
#include <thread>

static CStartBattleRequest FirstChapter() { return {false, EChapterId::Chapter1, {}, false, EArenaEvent::Standard}; }

static CEndBattleRequest EndOf(const CStartBattleResponse& battle, int rooms) {
    CEndBattleRequest request;
    request.battleId = battle.battleId;
    request.completedRooms = rooms;
    request.chapter = EChapterId::Chapter1;
    return request;
}

TEST(GameServer, CarriesANewcomerThroughHisFirstHour) {
    ServerRig rig;
    CTransportUserInfo account = rig.SignIn();
    EXPECT_EQ(account.name, "Žofie 🦊");
    EXPECT_EQ(account.energy, 25);
    std::string record = Json::Write(account);
    size_t missing = record.find("null");
    EXPECT_EQ(record.substr(missing - 10, 14), "\"rewards\":null");
    EXPECT_EQ(record.find("null", missing + 1), std::string::npos) << "only the reward may be missing";
    const std::string id = account.identificationId;

    // The run of the tutorial, its crate, and the vest from it.
    rig.Ask<CAcceptPrivacyPolicyResponse>(CAcceptPrivacyPolicyRequest());
    rig.Ask<CSetTutorialStateResponse>(CSetTutorialStateRequest(ETutorialState::FirstIntroCompleted));
    rig.Ask<CSetTutorialStateResponse>(CSetTutorialStateRequest(ETutorialState::IngamePhaseCompleted));
    auto crate = rig.Ask<CGetCrateForScrapResponse>(CGetCrateForScrapRequest());
    EXPECT_EQ(crate.newLootCrateIndex, 0);
    EXPECT_EQ(rig.Account().rewards->guid, crate.reward.guid) << "it waits until it has been seen";
    auto seen = rig.Ask<CRewardSeenResponse>(CRewardSeenRequest(crate.reward.guid, false));
    EXPECT_EQ(seen.newData.softCurrency, 200 + 200);
    EXPECT_EQ(seen.newData.hardCurrency, 100 + 20);
    auto slots = rig.Ask<CUpdateInventorySlotsResponse>(CUpdateInventorySlotsRequest(
        {{EEquipmentSlotId::Torso, EItemId::Armor_ClothVest}, {EEquipmentSlotId::Legs, EItemId::Armor_ClothVest}},
        EChampionId::Champ1YoungPriest, ETutorialState::MenuEquipPhaseCompleted));
    ASSERT_EQ(slots.slots.size(), 9);
    EXPECT_EQ(slots.slots[0].itemId, EItemId::Weapon_Mp5);
    EXPECT_EQ(slots.slots[1].itemId, EItemId::Armor_ClothVest);
    EXPECT_EQ(slots.slots[2].itemId, EItemId::None) << "a vest is no pair of trousers";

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

    // The new level, and the first skill, which is free.
    auto level = rig.Ask<CLevelSeenResponse>(CLevelSeenRequest());
    EXPECT_EQ(level.newData.freeSkillPoints, 3);
    EXPECT_EQ(level.newData.energy, 25);
    EXPECT_EQ(rig.Ask<CLevelSeenResponse>(CLevelSeenRequest()).newData.freeSkillPoints, 3) << "a level counts once";
    auto skills = rig.Ask<CBuySkillsAndPerskResponse>(
        CBuySkillsAndPerskRequest({ESkillId::Damage, ESkillId::Damage, ESkillId::Dodge}, {EPerkId::GodsLove}));
    ASSERT_EQ(skills.skills.size(), 1) << "the others ask for higher levels";
    EXPECT_EQ(skills.skills[0].level, 1);
    EXPECT_EQ(skills.actualSoftCrrency, account.actualSoftCurrency - 400) << "the second level costs silver";

    account = rig.SignIn();
    EXPECT_EQ(account.identificationId, id);
    EXPECT_EQ(account.tutorialState, ETutorialState::MenuSkillPhaseCompleted);
    EXPECT_NE(rig.SignIn("another device").identificationId, id);
}

TEST(GameServer, CreditsAndChargesOnceWhenAnswersAreLost) {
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
    EXPECT_EQ(rig.StateOf(EndOf(battle, 40)), EErrorState::BattleNotFound) << "paying has closed it";

    rig.server.Faults().Set({{.hit = EHit::StartBattleRequest, .fault = EFault::close, .handled = false}});
    const int energy = rig.Account().energy;
    EXPECT_EQ(rig.StateOf(FirstChapter()), EErrorState::ConnectionTimeout);
    EXPECT_EQ(rig.Account().energy, energy) << "the request itself was lost";
}

TEST(GameServer, SpoilsAnswersByItsScript) {
    ServerRig rig;
    rig.SignIn();
    std::pair<const char*, EErrorState> cases[] = {
        {R"({"fault": "delay", "value": 1})", EErrorState::ConnectionTimeout},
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

TEST(GameServer, RefusesWhatItDoesNotKnowOrServe) {
    ServerRig rig;
    EXPECT_EQ(rig.StateOf(CUserInfoRequest()), EErrorState::InvalidCommunicationToken) << "nobody has signed in";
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
    EXPECT_EQ(rig.StateOf(CClaimQueuedRewardRequest()), EErrorState::InternalServerError) << "no reward";
    CStartBattleRequest far = FirstChapter();
    far.chapter = EChapterId::Chapter2;
    EXPECT_EQ(rig.StateOf(far), EErrorState::InternalServerError);
    for (int i = 0; i < 5; i++)
        rig.Ask<CStartBattleResponse>(FirstChapter());
    EXPECT_EQ(rig.StateOf(FirstChapter()), EErrorState::InternalServerError) << "no energy";
    for (int i = 0; i < 3; i++) {
        rig.now += 18 * 60;
        rig.Account();
    }
    rig.Ask<CStartBattleResponse>(FirstChapter());
    rig.now += 20 * 60 + 1;
    EXPECT_EQ(rig.StateOf(CUserInfoRequest()), EErrorState::InvalidCommunicationToken) << "not used for too long";
    CBaseRequestData::SetToken(rig.Ask<CRefreshTokenResponse>(refresh).communicationToken);
    rig.Account();
}

#ifdef VANDREL_DEVELOPMENT
TEST(GameServer, LetsDevelopersBeginFarAhead) {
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

TEST(GameServer, AnswersOnThisMachineAlone) {
    ServerRig rig;
    for (const IpAddress& own : Network::OwnAddresses()) {
        if (own.isV6 || own.bytes[0] == 127)
            continue;
        NetFault fault;
        EXPECT_FALSE(TcpStream::Connect(own, rig.server.Port(), 1, fault).IsOpen()) << own.Text();
    }
    // Somebody who says nothing holds up nobody.
    NetFault fault;
    TcpStream silent = TcpStream::Connect(IpAddress::Loopback(), rig.server.Port(), 1, fault);
    ASSERT_TRUE(silent.IsOpen());
    rig.SignIn();
}

TEST(GameServer, WritesNamesInAsciiWhereNothingIsEnciphered) {
    std::string json = R"({"name":"Žofie 🦊"})", plain = JsonHelper::Escaped(json);
    EXPECT_EQ(plain, R"({"name":"\u017dofie \ud83e\udd8a"})");
    EXPECT_EQ(ParseJson(plain)->Find("name")->Text(), "Žofie 🦊");
}

// --- The file of accounts --------------------------------------------------------------------------------------------

// Signs in and fights battles, each worth 10 silver.
class Fighter {
public:
    explicit Fighter(const std::string& path)
        : desk(
              path, [this] { return now += 1100; }, 7) {
        CHitConnectRequest request;
        request.deviceId = "device";
        auto answer = desk.Serve(request);
        auto& connected = dynamic_cast<CHitConnectResponse&>(*answer);
        account = connected.userInfo;
        token = connected.communicationToken;
    }

    template <class R> Server::Answer Serve(R request) {
        request.communicationToken = token;
        return desk.Serve(request);
    }
    bool Fight() {
        auto battle = Serve(FirstChapter());
        if (battle->error != EErrorState::Ok)
            return false;
        CEndBattleRequest end = EndOf(dynamic_cast<CStartBattleResponse&>(*battle), 0);
        end.softCurrency = 10;
        bool isWon = Serve(end)->error == EErrorState::Ok;
        Serve(CUserInfoRequest()); // energy needs its time
        return isWon;
    }

    CTransportUserInfo account; // as it was at the beginning

private:
    int64_t now = 1'800'000'000;
    CHitDesk desk;
    std::string token;
};

TEST(Accounts, KeepEveryAnsweredHitWhenTheServerIsKilled) {
    ScratchFolder folder;
    const std::string path = folder.Path("accounts.db");
    int answered = 0;
    for (int round = 0; round < 12; round++) {
        int pipe[2];
        ASSERT_EQ(::pipe(pipe), 0);
        pid_t child = fork();
        if (child == 0) {
            Fighter fighter(path);
            while (fighter.Fight())
                if (write(pipe[1], "+", 1) != 1)
                    break;
            _exit(1);
        }
        close(pipe[1]);
        char won = 0;
        for (int i = 0; i < 3 + round && read(pipe[0], &won, 1) == 1; i++)
            answered++;
        usleep(static_cast<useconds_t>(round * 300));
        kill(child, SIGKILL);
        waitpid(child, nullptr, 0);
        while (read(pipe[0], &won, 1) == 1)
            answered++;
        close(pipe[0]);

        const CTransportUserInfo account = Fighter(path).account;
        EXPECT_GE(account.playedGamesCount, answered);
        EXPECT_LE(account.playedGamesCount, answered + 1) << "one answer may have been on its way";
        EXPECT_EQ(account.actualSoftCurrency, 200 + 10 * account.playedGamesCount);
        answered = account.playedGamesCount;
    }
    EXPECT_GT(answered, 12 * 3);
}

TEST(Accounts, AreSharedByTwoServers) {
    ScratchFolder folder;
    const std::string path = folder.Path("accounts.db");
    constexpr int battles = 15;
    std::vector<std::thread> threads;
    std::atomic<int> won = 0;
    for (int i = 0; i < 2; i++)
        threads.emplace_back([&] {
            Fighter fighter(path);
            for (int battle = 0; battle < battles; battle++)
                won += fighter.Fight();
        });
    for (std::thread& thread : threads)
        thread.join();
    // A battle that the other one's has closed earns nothing.
    const CTransportUserInfo account = Fighter(path).account;
    EXPECT_GT(won, 0);
    EXPECT_EQ(account.playedGamesCount, won);
    EXPECT_EQ(account.actualSoftCurrency, 200 + 10 * won);
}

TEST(Accounts, LieInAPrivateFileAndADamagedOneIsKept) {
    ScratchFolder folder;
    const std::string path = folder.Path("accounts.db");
    Files::Write(path, AsBytes("no accounts any more, but somebody may still find them in here"));
    EXPECT_EQ(Fighter(path).account.level, 1);
    EXPECT_TRUE(Fighter(path).Fight());
    EXPECT_EQ(Fighter(path).account.playedGamesCount, 1);
    struct stat about {};
    ASSERT_EQ(stat(path.c_str(), &about), 0);
    EXPECT_EQ(about.st_mode & 0777, 0600);
    int kept = 0;
    for (const auto& file : std::filesystem::directory_iterator(folder.Path("")))
        kept += file.path().filename().string().starts_with("accounts.db.damaged-");
    EXPECT_EQ(kept, 1);
}
