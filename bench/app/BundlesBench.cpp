/*
 * Measures the loading of asset bundles through a manager that is built without the rest of the
 * game. One benchmark looks for the longest single frame while the start-up bundles load, the
 * other compares the computing time of the last chapter with that of the first. Both start the
 * loading routine, step the application until the progress object reports success or failure, and
 * unload the bundles afterwards so that the next load begins anew.
 */
#include "app/bundles/CBundleManager.h"
#include "app/bundles/CChapterDownloader.h"
#include "bench/Measure.h"
#include "data/ids/EBundleId.h"
#include "data/ids/EChapterId.h"
#include "data/ids/ESceneBundleId.h"
#include "platform/content/Content.h"
#include "platform/scene/App.h"
#include "platform/scene/Scenes.h"
#include <thread>

// Fills the manager's two lists of records through its type information, and only then calls
// Init(). The names given to FindField() must match the registered field names exactly, including
// the spelling "sceneBudnles".
static CBundleManager& MakeManager() {
    App::Reset();
    auto* manager = SceneObject::Create("Bundles").Add<CBundleManager>();
    auto* records = manager->GetType().FindField("bundles");
    auto* sceneRecords = manager->GetType().FindField("sceneBudnles");
    // append() adds an empty element to the list inside this manager, and refer() makes that
    // element point to the loaded record.
    for (auto [field, folder] : {std::pair(records, "tables/bundles"), std::pair(sceneRecords, "tables/scene-bundles")})
        for (auto* record : Content::LoadFolder<CAssetBundleBase>(folder))
            field->type->element->refer(field->type->append(field->In(manager)), record);
    manager->Init();
    return *manager;
}

// Limit: reading, checking and unpacking run in the background, so no frame becomes noticeably longer.
static void LoadStartUpBundles(benchmark::State& state) {
    const std::vector<int> ids = {
        int(ESceneBundleId::Tutorial), int(EBundleId::TutorialCore), int(EBundleId::OrwynEngine),
        int(EBundleId::FontsCore),     int(EBundleId::Equpment),     int(ESceneBundleId::Chapter1),
        int(EBundleId::MainMenuCore),  int(EBundleId::Chapter1Core), int(EBundleId::NotoSansCJKJp)};
    BestTime ofLoads; // the longest frame of each load
    CBundleManager* manager = &MakeManager();
    for (auto _ : state) {
        double longest = 0;
        auto progress = std::make_shared<CLoadingProgressData>();
        manager->StartRoutine(manager->HandleLoadBundles(progress, ids));
        while (!progress->BundleUnpackSuccess && !progress->LoadProcessFailed) {
            // Only the step is measured. The sleep below stays outside and gives the background
            // threads time to get on.
            const double begin = MillisecondsWorked();
            App::Step(1 / 60.0f);
            longest = std::max(longest, MillisecondsWorked() - begin);
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
        if (progress->LoadProcessFailed)
            state.SkipWithError("the bundles are not there");
        // One value for each load, its worst frame: a load with frames of 0.02, 0.09 and 0.03 ms
        // adds 0.09.
        ofLoads.Add(longest);
        for (int id : manager->GetLoadedBundleIds())
            manager->Unload(id, true);
        App::Step(1 / 60.0f);
    }
    TimeAtMost(state, "longest frame ms", ofLoads, 0.1);
    App::Reset();
}
BENCHMARK(LoadStartUpBundles)->Unit(benchmark::kMillisecond)->Iterations(5);

// Loads the chapter's bundles and everything in its scene. Returns the computing time without the frames in between.
static double Load(CBundleManager& manager, const Scenes::Reader& read, EChapterId chapter) {
    auto progress = std::make_shared<CLoadingProgressData>();
    // The clock covers the bundles and the scene, and is read again before unloading, so that the
    // cleanup doesn't count.
    const double begin = MillisecondsOfAll();
    manager.StartRoutine(manager.HandleLoadBundles(progress, CChapterDownloader::GetBundlesForChapter(chapter)));
    while (!progress->BundleUnpackSuccess && !progress->LoadProcessFailed) {
        App::Step(1 / 60.0f);
        std::this_thread::sleep_for(std::chrono::milliseconds(2));
    }
    {
        // Calls advance() until it reports 1, without frames in between. The inner block releases
        // the scene before the time is taken and before its bundles are unloaded.
        auto scene = read(EnumName(chapter));
        while (scene && scene->advance && scene->advance() < 1) {
        }
    }
    const double cost = MillisecondsOfAll() - begin;
    for (int id : manager.GetLoadedBundleIds())
        manager.Unload(id, true);
    return cost;
}

// Limit: the last chapter, which needs the bundles of all chapters before it, takes at most six times as long as the
// first.
static void LoadLastChapter(benchmark::State& state) {
    CBundleManager& manager = MakeManager();
    // SetReader() hands back the reader that was set before, so an empty one is put in for a
    // moment to get hold of it, and the next line restores it.
    const Scenes::Reader read = Scenes::SetReader({});
    Scenes::SetReader(read);
    Load(manager, read, EChapterId::Chapter12); // warm-up: classes are registered only once
    BestTime last, first;
    for (auto _ : state) {
        // Both chapters are loaded in every iteration, so that slow phases of the machine affect
        // both sides of the ratio.
        last.Add(Load(manager, read, EChapterId::Chapter12));
        first.Add(Load(manager, read, EChapterId::Chapter1));
    }
    state.counters["ms"] = static_cast<double>(last);
    AtMost(state, "times the first chapter", last / first, 6);
    App::Reset();
}
BENCHMARK(LoadLastChapter)->Unit(benchmark::kMillisecond)->Iterations(10);
