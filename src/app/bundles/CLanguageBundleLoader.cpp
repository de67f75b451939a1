/*
 * Finds the font bundle that a language needs and shows a small display while it loads.
 * LoadBundleIfNeeded either calls back at once or activates the object and starts LoadBundle. That
 * routine polls the progress written by the bundle manager, then reports the outcome and calls
 * Finish. Overlapping loads share the display, and the running counter decides when it disappears.
 */
#include "app/bundles/CLanguageBundleLoader.h"
#include "app/bundles/CBundleManager.h"
#include "app/bundles/IBundleHost.h"
#include "app/text/CFontAssetMappings.h"
#include "engine/CExtension.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/core/Log.h"
#include "platform/device/Device.h"
#include "platform/text/Text.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/Slider.h"
#include "platform/ui/Text.h"

DESCRIBE(CLanguageBundleLoader, CExtendedBehaviour)
    FIELDS(slider, sliderCG, loadingCG, size)
    ATTRIBUTES(NEEDED(slider, sliderCG, loadingCG, size))
END

bool CLanguageBundleLoader::LanguageIsHindi() { return Device::LocaleCode() == "hi"; }

ELanguage CLanguageBundleLoader::GetLanguage() {
    // Checked by locale code first, because the switch below has no case for Hindi and would fall
    // back to English with a warning.
    if (LanguageIsHindi())
        return ELanguage::Hi;
    SystemLanguage language = Device::Language();
    switch (language) {
    case SystemLanguage::Chinese:
    case SystemLanguage::ChineseSimplified:
    case SystemLanguage::ChineseTraditional:
        return ELanguage::Cn;
    case SystemLanguage::Czech:
        return ELanguage::Cs;
    case SystemLanguage::English:
        return ELanguage::En;
    case SystemLanguage::French:
        return ELanguage::Fr;
    case SystemLanguage::German:
        return ELanguage::De;
    case SystemLanguage::Indonesian:
        return ELanguage::Id;
    case SystemLanguage::Italian:
        return ELanguage::It;
    case SystemLanguage::Japanese:
        return ELanguage::Jp;
    case SystemLanguage::Korean:
        return ELanguage::Ko;
    case SystemLanguage::Polish:
        return ELanguage::Pl;
    case SystemLanguage::Russian:
        return ELanguage::Ru;
    case SystemLanguage::Spanish:
        return ELanguage::Es;
    case SystemLanguage::Turkish:
        return ELanguage::Tr;
    default:
        Log::Warning("Unknown language: " + EnumName(language));
        return ELanguage::En;
    }
}

int CLanguageBundleLoader::GetNeededLanguageBundle(ELanguage language) {
    const CFontAssetMappings* fonts = CFontAssetMappings::Instance();
    // None is replaced by the phone's language. A missing mapping asset or entry gives 0, the same
    // answer as for a language that needs no bundle.
    const auto* own = fonts ? fonts->GetMapping(language == ELanguage::None ? GetLanguage() : language) : nullptr;
    return own ? own->Font.BundleId : 0;
}

int CLanguageBundleLoader::GetNeededLanguageBundle() {
    return GetNeededLanguageBundle(IBundleHost::Current().GetLanguage());
}

bool CLanguageBundleLoader::LoadBundleIfNeeded(ELanguage language, std::function<void()> onFinished,
                                               std::function<void()> onFailed) {
    CBundleManager& manager = IBundleHost::Current().GetBundleManager();
    int bundle = GetNeededLanguageBundle(language);
    if (bundle == 0 || manager.IsBundleLoaded(bundle)) {
        if (onFinished)
            onFinished();
        return false;
    }
    // Activation must come first: the object is normally inactive, and routines don't survive on
    // an inactive object.
    GetObject().SetActive(true);
    StartRoutine(LoadBundle(bundle, manager.IsBundleCached(bundle), std::move(onFinished), std::move(onFailed)));
    return true;
}

Routine CLanguageBundleLoader::LoadBundle(int bundle, bool cached, std::function<void()> onFinished,
                                          std::function<void()> onFailed) {
    // Counted before the first wait, so that another load finishing meanwhile can't deactivate the
    // object.
    running++;
    auto progress = std::make_shared<CLoadingProgressData>();
    std::vector<int> bundles(1, bundle);
    StartRoutine(IBundleHost::Current().GetBundleManager().HandleLoadBundles(progress, bundles));
    // The size can be read right away, since the manager's routine stores its request before it
    // first waits.
    if (cached)
        SetLoading();
    else
        SetDownloading(progress->SizeToDownloadInMb());
    while (!progress->LoadProcessFailed && !progress->BundleUnpackSuccess) {
        // The slider stays where it was once the download is through, while the loop goes on until
        // unpacking ends.
        if (progress->BundleDownloadProcessing())
            SetSlider(progress->BundleDownloadProgress());
        co_await EndOfFrame();
    }
    // A caller with onFailed handles the failure itself and no dialog appears. An empty onFinished
    // is simply skipped.
    if (progress->LoadProcessFailed && !onFailed)
        CBundleManager::ShowBundleError(EBundleLoadResult::InvalidBundle);
    else if (const auto& then = progress->LoadProcessFailed ? onFailed : onFinished)
        then();
    // Must stay last, as nothing after the deactivation would run. If the callback has started
    // another load, running is already 2, so this call only lowers it to 1 and the new load goes
    // on.
    Finish();
}

// This also stops the calling routine.
void CLanguageBundleLoader::Finish() {
    // With two loads at once, the first to end takes the counter from 2 to 1 and leaves the
    // display on for the other.
    if (--running == 0)
        GetObject().SetActive(false);
}

void CLanguageBundleLoader::SetLoading() {
    CExtension::SetEnableCanvas(*sliderCG, false);
    CExtension::SetEnableCanvas(*loadingCG, true);
}

void CLanguageBundleLoader::SetDownloading(float megabytes) {
    CExtension::SetEnableCanvas(*sliderCG, true);
    CExtension::SetEnableCanvas(*loadingCG, false);
    size->SetText(ToText(megabytes) + "MB");
    // Clears the position that an earlier download left behind.
    SetSlider(0);
}

void CLanguageBundleLoader::SetSlider(float progress) { slider->SetValue(progress); }
