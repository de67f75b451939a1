#include "app/bundles/CBundleManager.h"
#include "app/bundles/CChapterDownloader.h"
#include "bench/Measure.h"
#include "data/ids/EBundleId.h"
#include "data/ids/ESceneBundleId.h"
#include "platform/content/Content.h"
#include "platform/scene/App.h"
#include "platform/scene/Scenes.h"
#include <thread>

using Clock = std::chrono::steady_clock;

static double FrameMilliseconds() {
    auto begin = Clock::now();
    App::Step(1 / 60.0f);
    return std::chrono::duration<double, std::milli>(Clock::now() - begin).count();
}

static CBundleManager& MakeManager() {
    App::Reset();
    auto* manager = SceneObject::Create("Bundles").Add<CBundleManager>();
    auto* records = manager->GetType().FindField("bundles");
    auto* sceneRecords = manager->GetType().FindField("sceneBudnles");
    for (auto [field, folder] : {std::pair(records, "tables/bundles"), std::pair(sceneRecords, "tables/scene-bundles")})
        for (auto* record : Content::LoadFolder<CAssetBundleBase>(folder))
            field->type->element->refer(field->type->append(field->In(manager)), record);
    manager->Init();
    return *manager;
}

// Promised: reading, checking and opening go on beside the frames, so that the longest of them is hardly felt.
static void LoadStartUpBundles(benchmark::State& state) {
    const std::vector<int> ids = {
        int(ESceneBundleId::Tutorial), int(EBundleId::TutorialCore), int(EBundleId::OrwynEngine),
        int(EBundleId::FontsCore),     int(EBundleId::Equpment),     int(ESceneBundleId::Chapter1),
        int(EBundleId::MainMenuCore),  int(EBundleId::Chapter1Core), int(EBundleId::NotoSansCJKJp)};
    double longest = 0, empty = 0;
    CBundleManager* manager = &MakeManager();
    for (int i = 0; i < 100; i++)
        empty = std::max(empty, FrameMilliseconds());
    for (auto _ : state) {
        auto progress = std::make_shared<CLoadingProgressData>();
        manager->StartRoutine(manager->HandleLoadBundles(progress, ids));
        while (!progress->BundleUnpackSuccess && !progress->LoadProcessFailed) {
            longest = std::max(longest, FrameMilliseconds());
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
        if (progress->LoadProcessFailed)
            state.SkipWithError("the bundles are not there");
        state.PauseTiming();
        for (int id : manager->GetLoadedBundleIds())
            manager->Unload(id, true);
        App::Step(1 / 60.0f);
        state.ResumeTiming();
    }
    TimeAtMost(state, "longest frame ms", longest, 4);
    state.counters["empty frame ms"] = empty;
    App::Reset();
}
BENCHMARK(LoadStartUpBundles)->Unit(benchmark::kMillisecond)->Iterations(5);

// Of all threads, in milliseconds.
static double Worked() {
    timespec time{};
    clock_gettime(CLOCK_PROCESS_CPUTIME_ID, &time);
    return static_cast<double>(time.tv_sec) * 1e3 + static_cast<double>(time.tv_nsec) * 1e-6;
}

// Its bundles, and all that its scene holds. What that costs, without the frames in between.
static double Load(CBundleManager& manager, const Scenes::Reader& read, EChapterId chapter) {
    auto progress = std::make_shared<CLoadingProgressData>();
    const double begin = Worked();
    manager.StartRoutine(manager.HandleLoadBundles(progress, CChapterDownloader::GetBundlesForChapter(chapter)));
    while (!progress->BundleUnpackSuccess && !progress->LoadProcessFailed) {
        App::Step(1 / 60.0f);
        std::this_thread::sleep_for(std::chrono::milliseconds(2));
    }
    {
        auto scene = read(EnumName(chapter));
        while (scene && scene->advance && scene->advance() < 1) {
        }
    }
    const double cost = Worked() - begin;
    for (int id : manager.GetLoadedBundleIds())
        manager.Unload(id, true);
    return cost;
}

// Promised: the last chapter brings the bundles of all before it, and costs at most twice what the first one does.
static void LoadLastChapter(benchmark::State& state) {
    CBundleManager& manager = MakeManager();
    const Scenes::Reader read = Scenes::SetReader({});
    Scenes::SetReader(read);
    Load(manager, read, EChapterId::Chapter12); // classes are described once
    double last = 0, first = 0;
    for (auto _ : state) {
        last += Load(manager, read, EChapterId::Chapter12);
        first += Load(manager, read, EChapterId::Chapter1);
    }
    state.counters["ms"] = last / static_cast<double>(state.iterations());
    AtMost(state, "times the first chapter", last / first, 2);
    App::Reset();
}
BENCHMARK(LoadLastChapter)->Unit(benchmark::kMillisecond)->Iterations(10);
