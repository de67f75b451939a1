#pragma once
#include "engine/CExtendedBehaviour.h"
#include "platform/core/Enum.h"
#include <string_view>

class ClipPlayer;
class Text;

ENUM(EConnectingScreenLoadingTextType, int32_t, None = 0, Loading = 1, Connecting = 2)

// What the player sees of the start: the hunter before the lit chapel, and how far the game has come. Both bars move in
// real time, so that a stopped game clock never keeps the game shut.
class CUiConnectingScreen final : public CExtendedBehaviour {
    DESCRIBED(CUiConnectingScreen)

public:
    void SetLoadingText(EConnectingScreenLoadingTextType type);
    void SetTargetProgress(float progress);                                          // rises slowly, falls at once
    void SetBundleLoadProgress(std::string_view progress, float percentualProgress); // hidden without a text
    float MainLoadingProgressFill() const;
    float Progress() const { return targetProgress + targetDownloadProgress; } // grows while anything gets on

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
    Ref<ClipPlayer> rose; // turns until the bar moves

    float targetProgress = 0;
    float targetDownloadProgress = 0;
};
