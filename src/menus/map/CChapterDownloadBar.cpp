/*
 * Mirrors the downloader's state for one chapter. SetDownloadState chooses the chapter, and
 * ShowState shows the button, the slider or the loading sign for it. While the chapter is pending,
 * the downloader's events call back into this class; otherwise it stays unsubscribed. Listeners of
 * StateChanged hear only when the chapter becomes playable or stops being so.
 */
#include "menus/map/CChapterDownloadBar.h"
#include "app/bundles/CChapterDownloader.h"
#include "app/widgets/CButtonDebugger.h"
#include "engine/CExtension.h"
#include "engine/scene/NeededAttribute.h"
#include "engine/texts/CTranslation.h"
#include "menus/main/CMainMenu.h"
#include "platform/ui/Button.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/Slider.h"
#include "platform/ui/Text.h"
#include "platform/ui/Tweens.h"

DESCRIBE(CChapterDownloadBar, CExtendedBehaviour)
    FIELDS(buttonCG, sliderCG, loadingCG, progressBar, sizeButton, sizeSlider, downloadButton)
    ATTRIBUTES(NEEDED(buttonCG, sliderCG, loadingCG, progressBar, sizeButton, sizeSlider, downloadButton))
END

using EState = CChapterDownloader::EChapterDownloadState;

CChapterDownloader* CChapterDownloadBar::Downloader() const {
    return CMainMenu::IsNull() ? nullptr : CMainMenu::Instance()->ChapterDownloader();
}

void CChapterDownloadBar::OnCreate() {
    CButtonDebugger::OnClickAddListener(downloadButton.Get(), Bind(this, [this] { Downloader()->StartDownload(); }));
}

void CChapterDownloadBar::SetDownloadState(EChapterId chapter) {
    currentChapter = chapter;
    ShowState();
}

void CChapterDownloadBar::ShowState() {
    CChapterDownloader* downloader = Downloader();
    // Without a downloader nothing can be pending, so the chapter counts as playable.
    if (!downloader)
        return SetFinished(true);
    const auto onState = Bind<&CChapterDownloadBar::ShowState>(this);
    const auto onProgress = Bind<&CChapterDownloadBar::SetSlider>(this);
    // Removed first, because ShowState runs again on each change and would otherwise subscribe
    // once more each time.
    downloader->StateChanged -= onState;
    downloader->DownloadProgressChanged -= onProgress;
    const EState state = downloader->GetStateForChapter(currentChapter);
    const bool isPending = state == EState::ToDownload || state == EState::Downloading || state == EState::Loading;
    if (isPending) {
        downloader->StateChanged += onState;
        downloader->DownloadProgressChanged += onProgress;
    }
    CExtension::SetEnableCanvas(*buttonCG, state == EState::ToDownload);
    CExtension::SetEnableCanvas(*sliderCG, state == EState::Downloading);
    ShowLoading(state == EState::Loading);
    // A total of 52480 is shown as 51MB.
    if (state == EState::ToDownload) // before the download its size is in kilobytes
        sizeButton->SetText(CTranslation::Instance()->GetText(
            "Menu.Map.Download", Format("{0}MB", RoundHalfEven(downloader->TotalSizeInMB / 1024))));
    else if (state == EState::Downloading)
        SetSlider();
    SetFinished(!isPending);
}

// Appears late, because loading mostly takes only a few frames.
void CChapterDownloadBar::ShowLoading(bool state) {
    // A repeated state changes nothing; otherwise each call would restart the delay and the fade.
    if (std::exchange(isLoading, state) == state)
        return;
    // Stops a fade that is still waiting, so loading that ends within 0.2 s never becomes visible.
    Tweens::Kill(loadingCG.Get());
    loadingCG->SetAlpha(0);
    if (state)
        Tweens::Fade(loadingCG.Get(), 1, 0.2f).Delay(0.2f).RealTime();
}

void CChapterDownloadBar::SetSlider() {
    progressBar->SetValue(Downloader()->DownloadProgress);
    // Rounded down, so that 12.9 shows as 12MB and the text never runs ahead of the download.
    sizeSlider->SetText(Format("{0}MB", Truncate(Downloader()->FinishedSizeInMB)));
}

void CChapterDownloadBar::SetFinished(bool state) {
    // Starts as false, so a chapter that is pending from the beginning raises no event.
    if (std::exchange(isFinished, state) != state)
        StateChanged.Invoke();
}
