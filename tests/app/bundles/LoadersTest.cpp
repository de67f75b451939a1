/*
 * Checks how bundles are loaded for chapters, for the fonts of languages and for the rest of the
 * game during the tutorial, using a bundle manager instantiated for each test. The loaders work
 * over several frames, so a test starts a request and then runs the world until a state, a counter
 * or the text of a dialog changes. The offline flag, the free space and the device profile aren't
 * members of the fixture. The first two are set back after use, because a later test would
 * otherwise start with them.
 */
#include "app/bundles/CChapterDownloader.h"
#include "app/bundles/CLanguageBundleLoader.h"
#include "app/bundles/CTutorialBundleLoader.h"
#include "app/settings/CSettingsDataGlobal.h"
#include "data/ids/EBundleId.h"
#include "data/ids/EChapterId.h"
#include "engine/CConfigOrwyn.h"
#include "engine/texts/CTranslation.h"
#include "platform/device/Device.h"
#include "platform/storage/FreeSpace.h"
#include "platform/ui/CanvasGroup.h"
#include "tests/TestWorld.h"
#include "tests/app/bundles/BundleHost.h"

using State = CChapterDownloader::EChapterDownloadState;

// Uses the game's real bundles.
class LoadersTest : public testing::Test {
protected:
    LoadersTest() : host(*Instantiate(Content::Load<CBundleManager>("app/bundles"))) {}
    // A test that needs a failing download clears this flag in the shared config. Without the
    // reset, the following tests would ask a server for their bundles.
    ~LoadersTest() override { CConfigOrwyn::Instance()->BundleOfflineMode = true; }
    // Declared before the host, so it is constructed first and destroyed last. The bundle manager
    // is instantiated while the host is initialised, when the world already exists.
    TestWorld world;
    BundleHost host;
};

TEST_F(LoadersTest, ACachedChapterLoadsAutomatically) {
    auto& downloader = world.Spawn<CChapterDownloader>();
    // Like the map: requests the state at each change.
    std::string states;
    downloader.StateChanged += Bind(nullptr, [&] {
        std::string state = EnumName(downloader.GetStateForChapter(EChapterId::Chapter2)) + " ";
        // Several notifications may report the same state, and repeats of the last one are
        // dropped. Loading, Loading, Loaded gives "Loading Loaded ".
        if (!states.ends_with(state))
            states += state;
    });
    // The question itself starts the load, as nothing else requests the chapter before the wait
    // below.
    EXPECT_EQ(downloader.GetStateForChapter(EChapterId::Chapter2), State::Loading);
    EXPECT_EQ(downloader.GetStateForChapter(EChapterId::ComingSoon), State::Loaded); // a request for another chapter
    // The answer for ComingSoon must not replace the load of Chapter2 that is still in progress.
    EXPECT_EQ(downloader.GetStateForChapter(EChapterId::Chapter2), State::Loading);
    world.WaitFor([&] { return downloader.State == State::Loaded; });
    EXPECT_EQ(states, "Loading Loaded ");
    EXPECT_EQ(downloader.GetStateForChapter(EChapterId::Chapter1), State::Loaded);
}

TEST_F(LoadersTest, AMissingChapterIsDownloadedOnRequest) {
    CConfigOrwyn::Instance()->BundleOfflineMode = false;
    auto& downloader = world.Spawn<CChapterDownloader>();
    EXPECT_EQ(downloader.GetStateForChapter(EChapterId::Chapter1), State::ToDownload);
    // Kept in a local, because the question about Chapter3 changes the member.
    float first = downloader.TotalSizeInMB;
    EXPECT_GT(first, 0);
    EXPECT_EQ(downloader.GetStateForChapter(EChapterId::Chapter3), State::ToDownload);
    EXPECT_GT(downloader.TotalSizeInMB, first);
    world.Expect("Error when loading bundle from https://"); // there is no such server
    for (const bool hasRoom : {false, true}) {
        Files::SetFreeSpace(hasRoom ? -1 : 0);
        host.dialogs.clear();
        downloader.StartDownload();
        // Even without room the state is Downloading at first. The failure is reported later,
        // through a dialog.
        EXPECT_EQ(downloader.GetStateForChapter(EChapterId::Chapter1), State::Downloading);
        world.WaitFor([&] { return !host.dialogs.empty(); });
        EXPECT_EQ(host.dialogs,
                  hasRoom ? "Dialog.Error.BundleLoadError 6 Dialog.Error.Restart " : "Dialog.Error.NoSpace ");
        EXPECT_EQ(downloader.State == State::ToDownload, !hasRoom) << "the chapter must be offered again";
    }
    Files::SetFreeSpace(-1);
}

TEST_F(LoadersTest, ALanguageLoadsItsFont) {
    using enum SystemLanguage;
    // Here spoken is the language the game must choose, and letters is the font bundle which that
    // language needs. For Hindi the system language is Unknown, so the locale code has to decide.
    // The three kinds of Chinese share one language and one bundle.
    const struct {
        SystemLanguage phone;
        const char* locale;
        ELanguage spoken;
        EBundleId letters;
    } phones[] = {
        {English, "en", ELanguage::En, EBundleId::None},
        {Czech, "cs", ELanguage::Cs, EBundleId::None},
        {German, "de", ELanguage::De, EBundleId::None},
        {Spanish, "es", ELanguage::Es, EBundleId::None},
        {Portuguese, "pt", ELanguage::Pt_Br, EBundleId::None},
        {Russian, "ru", ELanguage::Ru, EBundleId::None},
        {French, "fr", ELanguage::Fr, EBundleId::None},
        {Italian, "it", ELanguage::It, EBundleId::None},
        {Polish, "pl", ELanguage::Pl, EBundleId::None},
        {Indonesian, "id", ELanguage::Id, EBundleId::None},
        {Turkish, "tr", ELanguage::Tr, EBundleId::None},
        {Korean, "ko", ELanguage::Ko, EBundleId::NotoSansCJKKo},
        {Japanese, "ja", ELanguage::Jp, EBundleId::NotoSansCJKJp},
        {Unknown, "hi", ELanguage::Hi, EBundleId::NotoSansCJKHi},
        {Chinese, "zh", ELanguage::Cn, EBundleId::NotoSansCJKZh},
        {ChineseSimplified, "zh", ELanguage::Cn, EBundleId::NotoSansCJKZh},
        {ChineseTraditional, "zh", ELanguage::Cn, EBundleId::NotoSansCJKZh},
        {Hungarian, "hu", ELanguage::En, EBundleId::None}, // not supported
    };
    for (const auto& each : phones) {
        SCOPED_TRACE(each.locale);
        Device::Profile().language = each.phone;
        Device::Profile().localeCode = each.locale;
        CTranslation::Instance()->AssignLanguageFromSystem();
        CTranslation::Instance()->SetLanguage("");
        EXPECT_EQ(CSettingsDataGlobal::GetLanguage(), each.spoken);
        // None must give the same bundle as the language just taken from the phone.
        for (ELanguage chosen : {ELanguage::None, each.spoken})
            EXPECT_EQ(CLanguageBundleLoader::GetNeededLanguageBundle(chosen), int(each.letters));
        if (each.phone != Portuguese) {
            EXPECT_EQ(CLanguageBundleLoader::GetLanguage(), each.spoken);
        }
    }

    auto& bar = world.Spawn<CanvasGroup>();
    auto& sign = world.Spawn<CanvasGroup>();
    auto& loader = world.Spawn<CLanguageBundleLoader>({{"sliderCG", &bar}, {"loadingCG", &sign}});
    // Switched off first, so that the check for an active object below proves that the loader
    // switches it on.
    loader.GetObject().SetActive(false);
    int finished = 0;
    // With nothing to load, the callback runs before the call returns, and the result is false.
    // With a bundle to load, the result is true and the callback comes later.
    EXPECT_FALSE(loader.LoadBundleIfNeeded(ELanguage::En, [&] { finished++; }));
    EXPECT_EQ(finished, 1);
    EXPECT_TRUE(loader.LoadBundleIfNeeded(ELanguage::Hi, [&] { finished++; }));
    EXPECT_TRUE(loader.GetObject().IsActive());
    EXPECT_EQ(sign.Alpha(), 1);
    EXPECT_EQ(bar.Alpha(), 0);
    world.WaitFor([&] { return finished == 2; });
    EXPECT_FALSE(loader.GetObject().IsActive());
    EXPECT_TRUE(host.GetBundleManager().IsBundleLoaded(int(EBundleId::NotoSansCJKHi)));
}

TEST_F(LoadersTest, TheRestOfTheGameLoadsDuringTheTutorial) {
    CTutorialBundleLoader loader;
    loader.StartDownloading();
    EXPECT_TRUE(loader.IsActive());
    // The stages are driven from here: the download has to end before unpacking starts, and the
    // bundle has to be loaded before the loader is finalized.
    world.WaitFor([&] { return !loader.BundleDownloadRequest->IsProcessing(); });
    loader.BundleDownloadRequest->UnpackBundlesNonBlocking();
    world.WaitFor([&] { return host.GetBundleManager().IsBundleLoaded(int(EBundleId::Chapter1Core)); });
    loader.DoFinalize();
    EXPECT_FALSE(loader.IsActive());
}
