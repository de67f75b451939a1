#pragma once
#include "engine/CEvent.h"
#include "engine/CExtendedBehaviour.h"

enum class EChapterId : int32_t;

// Tells the map whether a chapter can be played, and loads missing bundles: from the cache automatically, from the
// server when the player confirms. A chapter needs its own bundles and those of all chapters before it.
class CChapterDownloader final : public CExtendedBehaviour {
    DESCRIBED(CChapterDownloader)

public:
    INNER_ENUM(EChapterDownloadState, int32_t, None = 0, ToDownload = 1, Downloading = 2, Cached = 3, Loading = 4,
               Loaded = 5)

    // May start to load the chapter from the cache, or offer its download.
    EChapterDownloadState GetStateForChapter(EChapterId chapter);
    void StartDownload();                                             // of the offered chapter
    static std::vector<int> GetBundlesForChapter(EChapterId chapter); // and for all chapters before it

    EChapterDownloadState State = EChapterDownloadState::Loaded;
    float DownloadProgress = 0; // 0 to 1
    float TotalSizeInMB = 0;    // kilobytes (!) while a chapter is offered, megabytes during the download
    float FinishedSizeInMB = 0;
    CEvent<> StateChanged; // may also be called without a change
    CEvent<> DownloadProgressChanged;
    CEvent<> ChapterArrived; // a chapter can now be played; the arena checks its lock again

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
