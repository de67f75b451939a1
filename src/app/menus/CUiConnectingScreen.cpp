/*
 * Shows loading and downloading as two bars that follow their targets. The setters store a target,
 * and OnLateUpdate moves the fill towards it by one full bar per second. The targets are separate
 * from the fills, so Progress reports news before the bars have caught up. OnUpdate only hands the
 * back key to the persistent menus.
 */
#include "app/menus/CUiConnectingScreen.h"
#include "app/menus/BackKey.h"
#include "app/settings/CSettings.h"
#include "app/text/CFontAssetMappings.h"
#include "engine/scene/NeededAttribute.h"
#include "engine/texts/CTranslation.h"
#include "engine/texts/ToLocalUpper.h"
#include "platform/animation/ClipPlayer.h"
#include "platform/scene/SceneObject.h"
#include "platform/scene/Time.h"
#include "platform/ui/Image.h"
#include "platform/ui/Text.h"

DESCRIBE(CUiConnectingScreen, CExtendedBehaviour)
    FIELDS(loadingText, loadingFillImage, downloadingGraphicsWrapper, bundleDownloadingFillImage,
           bundleDownloadProgress, rose)
    ATTRIBUTES(NEEDED(loadingText, loadingFillImage, downloadingGraphicsWrapper, bundleDownloadingFillImage,
                      bundleDownloadProgress, rose))
END

constexpr float barsPerSecond = 1;

// With the bar at 0.6, a target of 0.2 lowers it at once, while a target of 0.9 is left to
// OnLateUpdate and takes 0.3 s.
static void Aim(Image& bar, float& target, float progress) {
    if (progress < bar.Fill())
        bar.SetFill(progress);
    target = progress;
}

void CUiConnectingScreen::SetTargetProgress(float progress) { Aim(*loadingFillImage, targetProgress, progress); }

void CUiConnectingScreen::SetBundleLoadProgress(std::string_view progress, float percentualProgress) {
    // An empty text hides the download part, but its target is still stored and still counts in
    // Progress.
    downloadingGraphicsWrapper->SetActive(!progress.empty());
    bundleDownloadProgress->SetText(progress);
    Aim(*bundleDownloadingFillImage, targetDownloadProgress, percentualProgress);
}

// Returns the drawn fill, which can lag behind the target, so a caller can wait for the bar
// itself.
float CUiConnectingScreen::MainLoadingProgressFill() const { return loadingFillImage->Fill(); }

// Languages that need their own fonts can't be shown yet.
void CUiConnectingScreen::SetLoadingText(EConnectingScreenLoadingTextType type) {
    // The mappings may be absent; then no language counts as needing its own font, and the text is
    // shown.
    const CFontAssetMappings* fonts = CFontAssetMappings::Instance();
    const bool isEmpty =
        (fonts && fonts->GetMapping(CSettings::Global().Language())) || type == EConnectingScreenLoadingTextType::None;
    const bool connects = type == EConnectingScreenLoadingTextType::Connecting;
    loadingText->SetText(isEmpty ? ""
                                 : ToLocalUpper(CTranslation::Instance()->GetText(
                                       connects ? "ConnectingScreen.ConnectingToServer" : "ConnectingScreen.Loading")));
}

void CUiConnectingScreen::OnUpdate() { BackKey::ForwardToPersistentMenus(); }

void CUiConnectingScreen::OnLateUpdate() {
    const float step = barsPerSecond * Time::RealDelta();
    loadingFillImage->SetFill(MoveTowards(loadingFillImage->Fill(), targetProgress, step));
    bundleDownloadingFillImage->SetFill(MoveTowards(bundleDownloadingFillImage->Fill(), targetDownloadProgress, step));
    // Depends on the fill and not on the target, so the rose also returns if the bar falls back to
    // 0.
    rose->SetEnabled(loadingFillImage->Fill() <= 0);
}
