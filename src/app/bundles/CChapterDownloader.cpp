/*
 * Works out which bundles a chapter needs and takes State through offering, downloading or loading
 * them. GetStateForChapter is the way in; if bundles are missing and nothing is under way,
 * SetDownloadState loads them from the cache or offers a download. Both routines end in Follow,
 * which polls the progress object every frame. bundlesForCurrentLoad passes the ids from
 * SetDownloadState to Follow and Fail, so a chapter must have been offered before StartDownload.
 */
#include "app/bundles/CChapterDownloader.h"
#include "app/StartPlan.h"
#include "app/bundles/CBundleManager.h"
#include "app/bundles/IBundleHost.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticChapter.h"
#include "data/CResources.h"
#include "data/records/CConfigChapter.h"

DESCRIBE(CChapterDownloader, CExtendedBehaviour)
END

static CBundleManager& Manager() { return IBundleHost::Current().GetBundleManager(); }

std::vector<int> CChapterDownloader::GetBundlesForChapter(EChapterId chapter) {
    std::vector<int> bundles;
    auto& chapters = CConfigGameValues::chapters();
    const auto* last = chapters[chapter];
    for (const auto* one : chapters.orderedChapters) {
        // Needs orderedChapters to ascend by chapterOrder: for a chapter of order 2, orders 1 and
        // 2 are collected and 3 ends the loop. An unknown chapter gives an empty list.
        if (!last || one->chapterOrder > last->chapterOrder)
            break;
        const CConfigChapter* config = CResources::GetChapterConfig(one->id);
        if (!config)
            continue;
        for (EBundleId bundle : config->bundles)
            bundles.push_back(static_cast<int>(bundle));
        for (ESceneBundleId bundle : config->sceneBundles)
            bundles.push_back(static_cast<int>(bundle));
    }
    return bundles;
}

CChapterDownloader::EChapterDownloadState CChapterDownloader::GetStateForChapter(EChapterId chapter) {
    if (chapter == EChapterId::None || chapter == EChapterId::ComingSoon) {
        // A download for another chapter continues.
        SetState(runningRequest.IsRunning() ? State : EChapterDownloadState::Loaded);
        return EChapterDownloadState::Loaded;
    }
    // This answer leaves State alone, which may still describe a load for another chapter.
    if (Manager().AreBundlesLoaded(GetBundlesForChapter(chapter)))
        return EChapterDownloadState::Loaded;
    // An offer holds for one chapter only: if 2 is offered and 3 is asked for, the size is worked
    // out again. A load under way is reported for whichever chapter is asked.
    bool isOffered = State == EChapterDownloadState::ToDownload && chapter == chapterToDownload;
    bool isOnItsWay = State == EChapterDownloadState::Downloading || State == EChapterDownloadState::Loading;
    if (!isOffered && !isOnItsWay)
        SetDownloadState(chapter);
    return State;
}

void CChapterDownloader::SetDownloadState(EChapterId chapter) {
    // The running routine still reads bundlesForCurrentLoad, in Fail for instance, so the list
    // must not change under it.
    if (runningRequest.IsRunning())
        return;
    bundlesForCurrentLoad = GetBundlesForChapter(chapter);
    if (Manager().AreBundlesLoaded(bundlesForCurrentLoad)) {
        SetState(EChapterDownloadState::Loaded);
    } else if (Manager().AreBundlesCached(bundlesForCurrentLoad)) {
        SetState(EChapterDownloadState::Loading);
        runningRequest = StartRoutine(Load());
    } else {
        // Set before the event, so that a listener asking about this chapter again finds the offer
        // and doesn't trigger a new one.
        chapterToDownload = chapter;
        SetToDownload(Manager().GetBundleSizeExceptLoaded(bundlesForCurrentLoad));
    }
}

void CChapterDownloader::SetState(EChapterDownloadState state) {
    State = state;
    StateChanged.Invoke();
}

void CChapterDownloader::SetToDownload(int64_t kilobytes) {
    TotalSizeInMB = static_cast<float>(kilobytes);
    SetState(EChapterDownloadState::ToDownload);
}

void CChapterDownloader::SetSlider(float progress, int size) {
    DownloadProgress = progress;
    // A size of 12 at progress 0.25 gives 3 finished megabytes.
    FinishedSizeInMB = static_cast<float>(size) * progress;
    DownloadProgressChanged.Invoke();
}

void CChapterDownloader::StartDownload() { runningRequest = StartRoutine(Download()); }

Routine CChapterDownloader::Download() {
    SetState(EChapterDownloadState::Downloading);
    co_await Follow(true);
}

Routine CChapterDownloader::Load() {
    StateChanged.Invoke();
    co_await Follow(false);
}

// If the disk is full, the chapter is offered again, so that the player can free space first.
void CChapterDownloader::Fail(int64_t kilobytes) {
    // If nothing was missing or there is room enough, the disk can't be the cause, and only a
    // restart is left.
    if (kilobytes == 0 || StartPlan::HasRoomFor(kilobytes))
        return CBundleManager::ShowBundleError(EBundleLoadResult::InvalidBundle);
    // This still runs inside the routine, so the handle is cleared before the event; otherwise
    // SetDownloadState would turn down a listener's request for another chapter.
    runningRequest = {};
    SetToDownload(Manager().GetBundleSizeExceptLoaded(bundlesForCurrentLoad));
    IBundleHost::Current().ShowDialog("Dialog.Error.NoSpace");
}

Routine CChapterDownloader::Follow(bool isDownload) {
    // Taken before the load starts, so that Fail compares the disk with what was missing at the
    // outset.
    const int64_t missing = Manager().GetBundleSizeExceptLoaded(bundlesForCurrentLoad);
    auto progress = std::make_shared<CLoadingProgressData>();
    StartRoutine(Manager().HandleLoadBundles(progress, bundlesForCurrentLoad));
    // Relies on HandleLoadBundles having set its request already; without one the size would be 0.
    if (isDownload)
        TotalSizeInMB = progress->SizeToDownloadInMb();
    while (!progress->LoadProcessFailed && !progress->BundleUnpackSuccess) {
        SetSlider(progress->BundleDownloadProgress(), RoundHalfEven(progress->SizeToDownloadInMb()));
        co_await EndOfFrame();
    }
    if (progress->LoadProcessFailed)
        co_return Fail(missing);
    runningRequest = {}; // listeners may request the next chapter
    if (isDownload)
        ChapterArrived.Invoke();
    SetState(EChapterDownloadState::Loaded);
}
