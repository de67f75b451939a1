/*
 * Compares the game's JSON reader and writer with nlohmann's library on an account of a thousand
 * items. Both benchmarks hand MeasureAgainst two pieces of work: first the game's own, then the
 * library's check of the same text as a yardstick.
 */
#include "bench/Measure.h"
#include "platform/storage/Json.h"
#include <nlohmann/json.hpp>

// About the size of a complete account.
struct SItem {
    DESCRIBED(SItem)
    int32_t itemId = 1204;
    int32_t level = 17;
    int64_t boughtAt = 1715688000;
    float durability = 0.85f;
    bool isNew = false;
    std::vector<float> bonuses{1, 0.25f, 0.5f};
};
struct SAccount {
    DESCRIBED(SAccount)
    std::string name = "Ann of the lanterns";
    std::vector<SItem> items;
};
DESCRIBE(SItem)
    FIELDS(itemId, level, boughtAt, durability, isNew, bonuses)
END
DESCRIBE(SAccount)
    FIELDS(name, items)
END

static SAccount Account() {
    SAccount account;
    // The new items take the default values above, so all thousand are equal and the text is the
    // same in each run.
    account.items.resize(1000);
    return account;
}

static void ReadAccount(benchmark::State& state) {
    std::string text = Json::Write(Account());
    SAccount account;
    // nlohmann's accept only checks the syntax and builds no values, which makes it a strict
    // yardstick for code that also fills a structure.
    MeasureAgainst(
        state, [&] { benchmark::DoNotOptimize(Json::Fill(account, text)); },
        [&] { benchmark::DoNotOptimize(nlohmann::json::accept(text)); });
}
BENCHMARK(ReadAccount)->UseManualTime()->Unit(benchmark::kMicrosecond);

static void WriteAccount(benchmark::State& state) {
    SAccount account = Account();
    std::string text = Json::Write(account);
    // Writing is compared with checking the finished text, not with the library's own writer. The
    // text is made beforehand, so that it costs nothing here.
    MeasureAgainst(
        state, [&] { benchmark::DoNotOptimize(Json::Write(account)); },
        [&] { benchmark::DoNotOptimize(nlohmann::json::accept(text)); });
}
BENCHMARK(WriteAccount)->UseManualTime()->Unit(benchmark::kMicrosecond);
