#pragma once
#include "data/ids/EChapterId.h"
#include "engine/CEvent.h"
#include "engine/CExtendedBehaviour.h"

class Button;
class CChapterDownloader;
class Slider;
class Text;

// Replaces the battle button while the chapter isn't downloaded: offers the download and shows its progress.
class CChapterDownloadBar final : public CExtendedBehaviour {
    DESCRIBED(CChapterDownloadBar)

public:
    void SetDownloadState(EChapterId chapter);
    bool IsFinished() const { return isFinished; } // true if the chapter can be played
    CEvent<> StateChanged;

protected:
    void OnCreate() override;

private:
    CChapterDownloader* Downloader() const;
    void ShowState();
    void ShowLoading(bool state);
    void SetSlider();
    void SetFinished(bool state);

    // authored
    Ref<CanvasGroup> buttonCG, sliderCG, loadingCG;
    Ref<Slider> progressBar;
    Ref<Text> sizeButton, sizeSlider;
    Ref<Button> downloadButton;

    EChapterId currentChapter = EChapterId::None;
    bool isFinished = false;
    bool isLoading = false;
};
