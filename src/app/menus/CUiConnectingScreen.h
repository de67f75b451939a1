#pragma once
#include "engine/CExtendedBehaviour.h"
#include "platform/core/Enum.h"
#include <string_view>

class ClipPlayer;
class Text;

ENUM(EConnectingScreenLoadingTextType, int32_t, None = 0, Loading = 1, Connecting = 2)

// The user interface of the connecting screen. Both bars run in real time, so that they also work while game time is
// stopped.
class CUiConnectingScreen final : public CExtendedBehaviour {
    DESCRIBED(CUiConnectingScreen)

public:
    void SetLoadingText(EConnectingScreenLoadingTextType type);
    void SetTargetProgress(float progress);                                          // rises slowly, falls immediately
    void SetBundleLoadProgress(std::string_view progress, float percentualProgress); // hidden if the text is empty
    float MainLoadingProgressFill() const;
    float Progress() const { return targetProgress + targetDownloadProgress; } // changes with any progress

protected:
    void OnUpdate() override;
    void OnLateUpdate() override;

private:
    // authored
    Ref<Text> loadingText;
    Ref<Image> loadingFillImage;
    Ref<SceneObject> downloadingGraphicsWrapper;
    Ref<Image> bundleDownloadingFillImage;
    Ref<Text> bundleDownloadProgress;
    Ref<ClipPlayer> rose; // spins until the bar moves

    float targetProgress = 0;
    float targetDownloadProgress = 0;
};
