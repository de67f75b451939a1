/*
 * Compares the time the account needs to take over a veteran's record with the time needed to read
 * the same record from JSON text. The record is filled once with the configured items, skills and
 * champions. Both timed steps then start from that one record, directly or through its text.
 */
#include "account/CLocalUserInfo.h"
#include "app/CBaseGame.h"
#include "bench/Measure.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticChampion.h"
#include "data/CConfigStaticItem.h"
#include "data/CConfigStaticSkills.h"
#include "data/ids/EChapterId.h"
#include "data/ids/EItemId.h"
#include "net/records/CTransportUserInfo.h"
#include "platform/scene/App.h"
#include "platform/storage/Json.h"

// Limit: applying an advanced player's record takes at most 1.5 times as long as parsing it.
static void AdvancedPlayerRecord(benchmark::State& state) {
    App::Reset();
    CBaseGame::Instance();
    CTransportUserInfo record;
    record.identificationId = "veteran";
    record.level = record.lastSeenlevel = 90;
    record.playerProgress = {EChapterId::Chapter12, EChapterId::Chapter12, 4};
    record.selectedChampion = EChampionId::Champ1YoungPriest;
    for (EItemId id : CConfigGameValues::items().allItemIds)
        record.items.push_back({id, 10, 100});
    for (ESkillId id : CConfigGameValues::skills().skillIds)
        record.skills.push_back({id, 10});
    for (const CChampionData* champion : CConfigGameValues::champions().allChampions())
        record.champions.push_back({champion->id, 10});
    // Written once, outside the timed steps, so that the baseline contains only the parsing.
    const std::string text = Json::Write(record);
    MeasureAgainst(
        state, [&] { Account().OnUserInfo(record); },
        [&] {
            // A new record for each reading, so that no lists are left over from the one before.
            CTransportUserInfo read;
            Json::Fill(read, text);
            benchmark::DoNotOptimize(read.items.data());
        },
        {.timesBare = 1.5});
    App::Reset();
}
BENCHMARK(AdvancedPlayerRecord)->UseManualTime()->Unit(benchmark::kMicrosecond);
