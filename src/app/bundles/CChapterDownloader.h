#pragma once
#include "engine/CEvent.h"
#include "engine/CExtendedBehaviour.h"

enum class EChapterId : int32_t;

// Tells the map whether a chapter can be played, and brings the bundles of those that cannot: from the cache by itself,
// from the server when the player says so. A chapter needs its own bundles and those of all chapters before it.
class CChapterDownloader final : public CExtendedBehaviour {
    DESCRIBED(CChapterDownloader)

public:
    INNER_ENUM(EChapterDownloadState, int32_t, None = 0, ToDownload = 1, Downloading = 2, Cached = 3, Loading = 4,
               Loaded = 5)

    // May begin to load the chapter, or offer its download.
    EChapterDownloadState GetStateForChapter(EChapterId chapter);
    void StartDownload(); // of the chapter that is offered
    static std::vector<int> GetBundlesForChapter(EChapterId chapter);

    EChapterDownloadState State = EChapterDownloadState::Loaded;
    float DownloadProgress = 0; // 0..1
    float TotalSizeInMB = 0;    // kilobytes (!) while a chapter is offered, megabytes once its download runs
    float FinishedSizeInMB = 0;
    CEvent<> StateChanged; // perhaps
    CEvent<> DownloadProgressChanged;
    CEvent<> ChapterArrived; // it can be played now: the arena looks at its lock again

private:
    void SetDownloadState(EChapterId chapter);
    void SetState(EChapterDownloadState state);
    void SetToDownload(int64_t kilobytes);
    void SetSlider(float progress, int size);
    Routine Download();
    Routine Load();
    Routine Follow(bool isDownload);
    void Fail(int64_t kilobytes);

    std::vector<int> bundlesForCurrentLoad;
    RoutineHandle runningRequest;
    EChapterId chapterToDownload = {};
};
