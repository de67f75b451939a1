#pragma once
#include "data/ids/ELanguage.h"
#include "engine/CExtendedBehaviour.h"

class Slider;
class Text;

// Brings the letters of a language that the common fonts lack. Hidden except while it loads.
class CLanguageBundleLoader final : public CExtendedBehaviour {
    DESCRIBED(CLanguageBundleLoader)

public:
    // The font bundle that this language needs, or the chosen one; 0 for none.
    static int GetNeededLanguageBundle(ELanguage language);
    static int GetNeededLanguageBundle();
    // False: nothing had to be loaded, and `onFinished` has run. True: it runs when the letters are there. Where the
    // game can't go on without them, nobody says what follows a failure: then it restarts.
    bool LoadBundleIfNeeded(ELanguage language, std::function<void()> onFinished,
                            std::function<void()> onFailed = nullptr);

    static bool LanguageIsHindi();
    static ELanguage GetLanguage(); // the phone's

private:
    Routine LoadBundle(int bundle, bool cached, std::function<void()> onFinished, std::function<void()> onFailed);
    void Finish();
    void SetLoading();
    void SetDownloading(float megabytes);
    void SetSlider(float progress);

    // authored
    Ref<Slider> slider;
    Ref<CanvasGroup> sliderCG;  // the slider and the size, during a download
    Ref<CanvasGroup> loadingCG; // while a bundle from the cache is opened
    Ref<Text> size;

    int running = 0; // loads; it hides with the last one
};
