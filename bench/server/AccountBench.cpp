#include "bench/Measure.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticChampion.h"
#include "data/CConfigStaticItem.h"
#include "data/CConfigStaticSkills.h"
#include "data/ids/EItemId.h"
#include "net/hits/CUserInfoRequest.h"
#include "net/wire/CClientCrypt.h"
#include "platform/storage/Files.h"
#include "platform/storage/Json.h"
#include "server/CHitDesk.h"
#include "server/CServerCrypt.h"

// A player who owns everything asks for his account; the disk aside.
static void FullAccount(benchmark::State& state) {
    Files::SetDataFolder("/tmp/vandrel-bench");
    const KLC& keys = KLC::Instance();
    const CClientCrypt game(keys.r1, keys.r2, keys.r3, keys.r4);
    const CServerCrypt server(keys);
    CAccount account = CAccount::New("Somebody", 1'800'000'000);
    for (EItemId id : CConfigGameValues::items().allItemIds)
        account.info.items.push_back({id, 10, 100});
    for (ESkillId id : CConfigGameValues::skills().skillIds)
        account.info.skills.push_back({id, 10});
    for (const CChampionData* champion : CConfigGameValues::champions().allChampions())
        account.info.champions.push_back({champion->id, 10});
    const std::string stored = Json::Write(account);
    CSubtractiveRandom random(1);
    Server::SMoment moment{1'800'000'100, random};

    Measure(state, [&] {
        std::string request = *server.GetDecrypted(*game.GetCrypted(Json::Write(CUserInfoRequest())));
        CUserInfoRequest asked;
        Json::Fill(asked, request);
        CAccount own;
        Json::Fill(own, stored);
        own.BringUpToDate(moment.now);
        auto answer = Server::Serve(own, asked, moment);
        benchmark::DoNotOptimize(Json::Write(own));
        CUserInfoResponse got;
        Json::Fill(got, *game.GetDecrypted(*server.GetCrypted(Json::Write(*answer))));
        benchmark::DoNotOptimize(got.userInfo.items.data());
    });
}
BENCHMARK(FullAccount)->Unit(benchmark::kMicrosecond);
