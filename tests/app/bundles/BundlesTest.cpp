/*
 * Builds three small bundles from text, offers them in a package and on a local server, and drives
 * the bundle manager through loading, caching, unloading and failure. The fixture writes and packs
 * the content; its Load runs the manager's routine until the shared progress reports success or
 * failure. Mast links to a record in Hull, so loading Mast brings in Hull too, while Deck stands
 * alone. The fixture starts in offline mode, so tests that need the server switch it off before
 * they create their manager. Expected messages are announced before the step that causes them.
 */
#include "app/bundles/CBundleManager.h"
#include "data/ids/EBundleId.h"
#include "data/ids/ESceneBundleId.h"
#include "engine/CConfigOrwyn.h"
#include "engine/bundles/CLoadingBundleLegacy.h"
#include "engine/bundles/CSceneAssetBundleBase.h"
#include "platform/content/builder/ContentBuilder.h"
#include "platform/content/builder/Downloads.h"
#include "platform/scene/Scenes.h"
#include "platform/storage/Compression.h"
#include "platform/storage/Files.h"
#include "tests/TestWorld.h"
#include "tests/app/bundles/BundleHost.h"
#include "tests/engine/FileServer.h"
#include <filesystem>

// Test bundles on a local server.
class CCargo final : public CAssetBundleBase {
    DESCRIBED(CCargo)
public:
    // Static, so that the rows loaded from the table and a cargo created by a test use the same
    // address.
    static inline std::string server, version;
    std::string ManifestName() const override { return ""; }
    std::string bundleServerUrl() const override { return server; }
    std::string gameVersion() const override { return version; }
    int Id() const override { return id; }
    void SetSize(int64_t kilobytes) { sizeInKb = kilobytes; }

private:
    // Filled from the "id" of the table row; a cargo created directly in a test keeps 0.
    int id = 0;
};
DESCRIBE(CCargo, CAssetBundleBase)
    FIELDS(id)
END

class CAnchor final : public Component {
    DESCRIBED(CAnchor)
public:
    int weight = 0;
};
DESCRIBE(CAnchor, Component)
    FIELDS(weight)
END

class CSail final : public Record {
    DESCRIBED(CSail)
public:
    int width = 0;
    Ref<CSail> next;
};
DESCRIBE(CSail, Record)
    FIELDS(width, next)
END

class BundlesTest : public testing::Test {
protected:
    // These values must match the ids in ship.table, which the constructor writes.
    enum : int { Deck = 1, Hull = 2, Mast = 3 };

    // The package folder is remembered before Pack redirects it, so that the destructor can
    // restore it for later tests.
    BundlesTest() : ownPackage(Files::PackageFolder()) {
        Write("ship.table",
              R"({ "class": "CCargo", "rows": { "Deck": { "id": 1 }, "Hull": { "id": 2 }, "Mast": { "id": 3 } } })");
        Write("ConfigDebug/CConfigOrwyn.record", R"({ "class": "CConfigOrwyn" })");
        Write("manager.template", R"({ "CBundleManager": {} })");
        Write("bundles/Deck/Anchor.template", R"({ "CAnchor": { "weight": 7 } })");
        Write("bundles/Deck/Sea.scene", R"({ "children": [{ "from": "Deck:Anchor" }] })");
        Write("bundles/Hull/Jib.record", R"({ "class": "CSail", "width": 3 })");
        Write("bundles/Mast/Main.record", R"({ "class": "CSail", "width": 9, "next": "Hull:Jib" })");
        Pack();
        CCargo::server = web.Address();
        CCargo::version = "1.2";
        CConfigOrwyn::Instance()->BundleOfflineMode = true;
    }
    ~BundlesTest() override {
        Files::SetPackageFolder(ownPackage);
        CConfigOrwyn::Instance()->BundleOfflineMode = true;
        // Content got a bare pointer, so the pack must be taken out before the member frees it.
        // The pack is null if a failed assertion left Pack early.
        if (pack)
            Content::RemoveSource(pack.get());
    }
    void Write(const std::string& name, std::string_view text) {
        Files::Write(world.DataFolder() + "/text/" + name, AsBytes(text));
    }
    // Builds the package and the downloads from the current text files. A test can call it again
    // after changing a text, which replaces the bundles on the server under the same paths.
    void Pack() {
        std::string package = world.DataFolder() + "/package";
        {
            ContentBuilder builder({{world.DataFolder() + "/text"}, package});
            ASSERT_TRUE(builder.Build()) << builder.Errors()[0];
        }
        Files::SetPackageFolder(package);
        const std::string downloads = world.DataFolder() + "/downloads";
        ASSERT_TRUE(Downloads::Make(package, downloads));
        for (std::string name : {"Deck", "Hull", "Mast"})
            web.Put("/1.2/Android/" + name + ".bundle", *Files::Read(downloads + "/Android/" + name + ".bundle"));
        // The old pack must leave Content first, because the assignment below destroys it.
        if (pack)
            Content::RemoveSource(pack.get());
        pack = AssetPack::Open(*Files::Read(package + "/content.pack"), "");
        Content::AddSource(pack.get());
    }
    CBundleManager& Manager() { return *Instantiate(Content::Load<CBundleManager>("manager")); }
    // Starts loading and keeps the world running until the progress reports an end. The progress
    // is shared with the routine, and the caller inspects it for the result.
    std::shared_ptr<CLoadingProgressData> Load(CBundleManager& manager, std::vector<int> ids) {
        auto progress = std::make_shared<CLoadingProgressData>();
        manager.StartRoutine(manager.HandleLoadBundles(progress, std::move(ids)));
        EXPECT_TRUE(progress->BundleLoadProgress); // the first step runs immediately
        float last = 0;
        world.WaitFor([&] {
            EXPECT_GE(progress->BundleDownloadProgress(), last);
            // Progress may not go backwards within an attempt, but a failed attempt can be
            // followed by a new download from 0, so the lower limit is reset then.
            last = progress->BundleLoadProgress->Failed() ? 0 : progress->BundleDownloadProgress();
            return progress->BundleUnpackSuccess || progress->LoadProcessFailed;
        });
        return progress;
    }

    TestWorld world;
    FileServer web;
    std::string ownPackage;
    std::unique_ptr<AssetPack> pack;
};

TEST_F(BundlesTest, LoadFromThePackageAndResolveLinks) {
    BundleHost host(Manager());
    CBundleManager& manager = host.GetBundleManager();
    world.Expect("Object Main typu CSail Nepodařilo se najít bundle");
    EXPECT_EQ(manager.LoadItem<CSail>({Mast, {"Main"}}), nullptr);

    EXPECT_TRUE(Load(manager, {Deck, Mast})->BundleUnpackSuccess);
    EXPECT_EQ(manager.GetLoadedBundleIds(), (std::vector<int>{Deck, Hull, Mast})); // Mast depends on Hull
    // In offline mode the package is enough and the server gets no request.
    EXPECT_EQ(web.Asked(), "");
    CSail* sail = manager.LoadItem<CSail>({Mast, {"Main"}}, EBundleCacheType::Persistent);
    EXPECT_EQ(sail->next->width, 3);
    // The persistent cache returns the same object, not a second copy.
    EXPECT_EQ(manager.LoadItem<CSail>({Mast, {"Main"}}, EBundleCacheType::Persistent), sail);
    EXPECT_EQ(manager.Instantiate<CAnchor>({Deck, {"Anchor"}})->weight, 7);
    world.Expect("Object Main typu CAnchor nebyl nalezen v bundu");
    // Main exists but is a record, so asking for a component gives null.
    EXPECT_EQ(manager.Instantiate<CAnchor>({Mast, {"Main"}}), nullptr);

    Ref<CAnchor> later;
    manager.LoadItemAsync<CAnchor>({Deck, {"Anchor"}}, [&](CAnchor* anchor) { later = anchor; });
    world.WaitFor([&] { return static_cast<bool>(later); });

    manager.Unload(Mast, true);
    EXPECT_FALSE(manager.IsBundleLoaded(Mast));
    Load(manager, {Mast});
    // The record has to be available again after its bundle was unloaded and reloaded, even though
    // it had been cached as persistent.
    EXPECT_EQ(manager.LoadItem<CSail>({Mast, {"Main"}}, EBundleCacheType::Persistent)->width, 9);

    // The scene belongs to Deck, which is still loaded, and its only child comes from the template
    // in the same bundle.
    Scenes::Load("Sea");
    world.Step();
    world.Step();
    EXPECT_EQ(Scenes::Active().Roots().at(0)->Get<CAnchor>()->weight, 7);
}

TEST_F(BundlesTest, AreDownloadedOncePerVersion) {
    CConfigOrwyn::Instance()->BundleOfflineMode = false;
    BundleHost host(Manager());
    CBundleManager& manager = host.GetBundleManager();
    EXPECT_FALSE(manager.IsBundleCached(Mast));
    EXPECT_TRUE(Load(manager, {Mast})->BundleUnpackSuccess);
    // Only the length is compared, so the two requests may arrive in either order. Asked returns
    // what has arrived since its previous call, which is why the check after the second load
    // expects nothing.
    EXPECT_EQ(web.Asked().size(), std::string("/1.2/Android/Mast.bundle /1.2/Android/Hull.bundle ").size());

    manager.Unload(Mast, true);
    EXPECT_TRUE(Load(manager, {Mast})->BundleUnpackSuccess); // from the cache
    EXPECT_EQ(web.Asked(), "");

    manager.Unload(Mast, true);
    manager.Unload(Hull, true);
    // Taken before Pack, since the changed width gives Mast a new hash and the old one is needed
    // to find the old cache entry.
    Hash128 old = Content::Load<CCargo>("ship/Mast")->Hash128();
    Write("bundles/Mast/Main.record", R"({ "class": "CSail", "width": 10, "next": "Hull:Jib" })");
    Pack();
    // Set again after packing, because the configuration is itself a record in the package.
    CConfigOrwyn::Instance()->BundleOfflineMode = false;
    BundleHost next(Manager());
    EXPECT_FALSE(next.GetBundleManager().IsBundleCached(Mast));
    EXPECT_TRUE(Load(next.GetBundleManager(), {Mast})->BundleUnpackSuccess);
    EXPECT_EQ(next.GetBundleManager().LoadItem<CSail>({Mast, {"Main"}})->width, 10);
    EXPECT_TRUE(Bundles::IsCached("Mast.bundle", old));
    const std::string newest = Content::Load<CCargo>("ship/Mast")->Hash128().Text();
    const std::string halfWritten = Files::DataFolder() + "/bundles/Mast.bundle/" + newest + ".new";
    Files::Write(halfWritten, {}); // an interrupted download of the last session
    // Cleaning goes by hash: the entry with the old hash disappears, while the finished file and
    // the unfinished ".new" file of the current hash stay.
    next.GetBundleManager().ClearOldBundles();
    EXPECT_TRUE(Files::Exists(halfWritten));
    EXPECT_FALSE(Bundles::IsCached("Mast.bundle", old));
    EXPECT_TRUE(next.GetBundleManager().IsBundleCached(Mast));
}

TEST_F(BundlesTest, AreDownloadedAgainIfTheCacheIsDamaged) {
    CConfigOrwyn::Instance()->BundleOfflineMode = false;
    BundleHost host(Manager());
    CBundleManager& manager = host.GetBundleManager();
    EXPECT_TRUE(Load(manager, {Hull})->BundleUnpackSuccess);
    manager.Unload(Hull, true);
    std::string hash = Content::Load<CCargo>("ship/Hull")->Hash128().Text();
    // The file keeps the name of the right hash, so the bundle still counts as cached and the
    // damage only shows when it is opened.
    Files::Write(world.DataFolder() + "/bundles/Hull.bundle/" + hash, AsBytes("rust"));
    world.Expect("A bundle cannot be opened: damaged");
    EXPECT_TRUE(Load(manager, {Hull})->BundleUnpackSuccess); // with the second attempt
}

TEST_F(BundlesTest, FailIfTheyCannotBeCached) {
    CConfigOrwyn::Instance()->BundleOfflineMode = false;
    BundleHost host(Manager());
    // A file with the name of the cache folder makes it impossible to create that folder, so the
    // download has nowhere to go.
    Files::Write(world.DataFolder() + "/bundles", AsBytes("a file where the cache should be"));
    world.Expect("Cannot create the folder");
    world.Expect("A bundle cannot be opened: cannot write");
    EXPECT_TRUE(Load(host.GetBundleManager(), {Hull})->LoadProcessFailed);
}

TEST_F(BundlesTest, DownloadSequentiallyOrInParallel) {
    CConfigOrwyn::Instance()->BundleOfflineMode = false;
    BundleHost host(Manager());
    for (bool oneAfterAnother : {true, false}) {
        // While the server holds its answers, the number of requests shows how many downloads are
        // open at once: 1 in sequence, 3 in parallel.
        web.Hold(true);
        auto request = host.GetBundleManager().LoadBundles({Mast, Deck, Hull}, oneAfterAnother);
        std::string order; // Mast depends on Hull
        for (auto& loader : request->BundlesToLoad)
            order += loader->OrwynBundle()->Filename() + " ";
        // Hull is placed right behind Mast, which needs it, and is not repeated although it is
        // also requested by itself.
        EXPECT_EQ(order, "Mast.bundle Hull.bundle Deck.bundle ");
        size_t questions = oneAfterAnother ? 1 : 3;
        std::string asked;
        // Adds the new requests to those already seen and counts the spaces, one after each path,
        // so the total grows across calls.
        auto count = [&] { return static_cast<size_t>(std::ranges::count(asked += web.Asked(), ' ')); };
        world.WaitFor([&] { return count() >= questions; });
        // Gives a surplus request time to arrive; without this, the check would pass as soon as
        // the expected number was reached.
        world.Run(0.2f);
        EXPECT_EQ(count(), questions);
        web.Hold(false);
        world.WaitFor([&] { return !request->IsProcessing(); });
        EXPECT_EQ(count(), 3u);
        EXPECT_FALSE(request->Failed());
        EXPECT_EQ(request->DownloadProgress(), 1);
        // Empties the cache, so that the second pass has to download all three again.
        std::filesystem::remove_all(world.DataFolder() + "/bundles");
    }
}

TEST_F(BundlesTest, RetryADownloadOnce) {
    CConfigOrwyn::Instance()->BundleOfflineMode = false;
    BundleHost host(Manager());
    world.Expect("Error when loading bundle from " + web.Address() + "/1.2/Android/");
    // One broken answer is made good by the second attempt. Two use up both attempts, so the load
    // of Hull below fails.
    web.Break(1);
    EXPECT_TRUE(Load(host.GetBundleManager(), {Deck})->BundleUnpackSuccess);
    web.Break(2);
    EXPECT_TRUE(Load(host.GetBundleManager(), {Hull})->LoadProcessFailed);
    CBundleManager::ShowBundleError(EBundleLoadResult::InvalidBundle);
    EXPECT_EQ(host.dialogs, "Dialog.Error.BundleLoadError 6 Dialog.Error.Restart ");

    world.Expect("A bundle cannot be opened: the download is damaged");
    // The first is not packed at all; the others are packed blocks of 300 and 16,777,216 bytes
    // that hold no bundle. Each must be refused without leaving an entry in the cache.
    for (const Bytes& other :
         {ToBytes("not a bundle at all"), Compression::Pack(Bytes(300)), Compression::Pack(Bytes(1 << 24))}) {
        web.Put("/1.2/Android/Hull.bundle", other);
        EXPECT_EQ(Load(host.GetBundleManager(), {Hull})->BundleLoadProgress->Error(), EBundleLoadResult::UnpackFailed);
        EXPECT_FALSE(host.GetBundleManager().IsBundleCached(Hull));
    }
    world.Expect("Bundle 77 není v databázi");
    // The server still has the damaged Hull, yet the error reported is that of the unknown id.
    EXPECT_EQ(Load(host.GetBundleManager(), {Hull, 77})->BundleLoadProgress->Error(), EBundleLoadResult::InvalidBundle);
}

TEST_F(BundlesTest, AreNamedByTheirEnumerations) {
    BundleHost host(Manager());
    EXPECT_EQ(host.GetBundleManager().GetBundleName(int(ESceneBundleId::CrateOpening)), "CrateOpening");
    EXPECT_EQ(host.GetBundleManager().GetBundleName(int(EBundleId::OrwynEngine)), "OrwynEngine");
    // An id found in neither enumeration is named by its number.
    EXPECT_EQ(host.GetBundleManager().GetBundleName(1000), "1000");
    CCargo cargo;
    EXPECT_EQ(cargo.DownloadPath(), web.Address() + "/1.2/Android/");
    // Kilobytes are divided by 1000 and rounded to one decimal. 1.25 and 1.75 are exact halves and
    // go to the even digit, 1.2 and 1.8. As floats, 1.05 lies just below the half and 2.45 just
    // above, which gives 1.0 and 2.5.
    struct {
        int kilobytes;
        float megabytes;
    } cases[] = {{1250, 1.2f}, {1750, 1.8f}, {1050, 1.0f}, {2450, 2.5f}, {0, 0}};
    for (auto& [kilobytes, megabytes] : cases) {
        cargo.SetSize(kilobytes);
        EXPECT_EQ(cargo.CachedSizeInMb(), megabytes);
    }
}

// Reports a fixed progress.
class HalfLoaded final : public CLoadingBundleBase {
public:
    HalfLoaded(CCargo& cargo, float progress)
        : CLoadingBundleBase(std::make_shared<CBundleInfo>(CBundleInfo{&cargo, {}}), cargo.Id()), progress(progress) {}
    float DownloadProgress() const override { return progress; }
    float LoadProgress() const override { return progress; }
    void StartDownload() override {}
    Routine UpdateDownload() override { co_return; }
    // Waits a frame before throwing, so the exception comes from a resumed routine and not from
    // the call that started it.
    Routine UnpackBundle() override {
        co_await NextFrame();
        throw std::runtime_error("the lid is stuck");
    }
    void Abort() override {}

private:
    float progress;
};

TEST(BundleRequest, WeightsProgressBySize) {
    CCargo small, large;
    small.SetSize(1000);
    large.SetSize(3000);
    CBundleRequest request;
    // Without bundles there is no total size to divide by, so an empty request counts as complete.
    EXPECT_EQ(request.LoadProgress(), 1);
    EXPECT_FALSE(request.IsProcessing() || request.Failed());
    request.Init({std::make_shared<HalfLoaded>(small, 1.0f), std::make_shared<HalfLoaded>(large, 0.5f)}, {}, nullptr);
    // (1000 * 1 + 3000 * 0.5) / 4000 = 0.625; an average without sizes would give 0.75.
    EXPECT_EQ(request.LoadProgress(), 0.625f);
    EXPECT_EQ(request.DownloadProgress(), 1);
    EXPECT_TRUE(request.IsProcessing());
}

TEST_F(BundlesTest, AnErrorWhileUnpackingFailsTheRequest) {
    auto& manager = Manager();
    CCargo cargo;
    auto loader = std::make_shared<HalfLoaded>(cargo, 1.0f);
    auto request = std::make_shared<CBundleRequest>();
    request->Init({loader}, {}, &manager);
    manager.StartRoutine(request->UnpackBundles()); // waits for the download, which starts later
    world.Run(0.1f);
    EXPECT_TRUE(request->IsProcessing());
    world.Expect("the lid is stuck");
    // The download of HalfLoaded ends at once, which lets the waiting routine unpack. Its
    // exception must become an error of the request, or the request would go on processing
    // forever.
    manager.StartRoutine(CLoadingBundleBase::DownloadOrPrepareBundleAsync(loader));
    world.Run(0.1f);
    EXPECT_EQ(request->Error(), EBundleLoadResult::UnpackFailed);
    EXPECT_FALSE(request->IsProcessing());
}

TEST_F(BundlesTest, LoadFromALocalFolder) {
    auto& manager = Manager();
    // No BundleHost is used here, so the test has to call Init itself.
    manager.Init();
    // A copy, so that loading and unloading here does not change the manager's own entry.
    auto info = std::make_shared<CBundleInfo>(*manager.GetBundleInfo(Deck));
    auto load = [&] {
        auto loader = std::make_shared<CLoadingBundleLegacy>(info, Deck);
        loader->SetAsLocalBundle();
        // Choosing the local file can already fail, as it does once the file is removed; then no
        // routine is started and the result is read directly.
        if (!loader->Failed()) {
            manager.StartRoutine(CLoadingBundleBase::DownloadOrPrepareBundleAsync(loader));
            manager.StartRoutine(CLoadingBundleBase::Unpack(loader));
        }
        world.WaitFor([&] { return loader->Result() != EBundleLoadResult::Running; });
        return loader->Result();
    };
    EXPECT_EQ(load(), EBundleLoadResult::Done);
    ASSERT_TRUE(info->IsLoaded());
    EXPECT_TRUE(info->Bundle->Load<CAnchor>("Anchor"));
    // The second load must start with nothing loaded, so that it really depends on the file
    // removed next.
    info->Bundle->Unload(true);
    Files::Remove(info->OrwynBundle->PackagedFilePath());
    EXPECT_EQ(load(), EBundleLoadResult::FileDontExist);
}
