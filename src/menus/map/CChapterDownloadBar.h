#pragma once
#include "data/ids/EChapterId.h"
#include "engine/CEvent.h"
#include "engine/CExtendedBehaviour.h"

class Button;
class CChapterDownloader;
class Slider;
class Text;

// Stands in the battle button's place while the chapter isn't on the phone: offers it, shows how it comes, and is gone.
class CChapterDownloadBar final : public CExtendedBehaviour {
    DESCRIBED(CChapterDownloadBar)

public:
    void SetDownloadState(EChapterId chapter);
    bool IsFinished() const { return isFinished; } // it can be played
    CEvent<> StateChanged;

protected:
    void OnCreate() override;

private:
    CChapterDownloader* Downloader() const;
    void ShowState();
    void SetSlider();
    void SetFinished(bool state);

    // authored
    Ref<CanvasGroup> buttonCG, sliderCG, loadingCG;
    Ref<Slider> progressBar;
    Ref<Text> sizeButton, sizeSlider;
    Ref<Button> downloadButton;

    EChapterId currentChapter = EChapterId::None;
    bool isFinished = false;
};
