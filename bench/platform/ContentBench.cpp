#include "bench/Measure.h"
#include "platform/content/AssetPack.h"
#include "platform/storage/Files.h"

// Opens the pack and loads each asset once, as at the start of the game.
static void ReadAllContent(benchmark::State& state) {
    std::optional<Bytes> packed = Files::Read(Files::PackageFolder() + "/content.pack");
    if (!packed)
        return state.SkipWithError("the content is not packed");
    size_t assets = 0;
    Measure(state, [&] {
        std::unique_ptr<AssetPack> pack = AssetPack::Open(*packed, "");
        std::vector<std::string> paths = pack->Paths("");
        for (const std::string& path : paths)
            benchmark::DoNotOptimize(pack->Find(path));
        assets = paths.size();
    });
    state.counters["assets"] = static_cast<double>(assets);
}
BENCHMARK(ReadAllContent)->Unit(benchmark::kMillisecond);
