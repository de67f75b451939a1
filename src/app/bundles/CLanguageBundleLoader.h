#pragma once
#include "data/ids/ELanguage.h"
#include "engine/CExtendedBehaviour.h"

class Slider;
class Text;

// Loads the font bundle of a language that the common fonts don't cover. Inactive unless it loads.
class CLanguageBundleLoader final : public CExtendedBehaviour {
    DESCRIBED(CLanguageBundleLoader)

public:
    // The font bundle of this or the current language; 0: none.
    static int GetNeededLanguageBundle(ELanguage language);
    static int GetNeededLanguageBundle();
    // False: nothing had to be loaded, and `onFinished` has already been called. True: it is called after loading.
    // Without `onFailed`, a failure restarts the game.
    bool LoadBundleIfNeeded(ELanguage language, std::function<void()> onFinished,
                            std::function<void()> onFailed = nullptr);

    static bool LanguageIsHindi();
    static ELanguage GetLanguage(); // the phone's language

private:
    Routine LoadBundle(int bundle, bool cached, std::function<void()> onFinished, std::function<void()> onFailed);
    void Finish();
    void SetLoading();
    void SetDownloading(float megabytes);
    void SetSlider(float progress);

    // authored
    Ref<Slider> slider;
    Ref<CanvasGroup> sliderCG;  // progress bar and size, during a download
    Ref<CanvasGroup> loadingCG; // while a cached bundle is opened
    Ref<Text> size;

    int running = 0; // number of loads; it is deactivated after the last one
};
