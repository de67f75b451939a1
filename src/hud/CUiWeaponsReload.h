#pragma once
#include "engine/CExtendedBehaviour.h"

class Text;

// How far the hero is with reloading.
class CUiWeaponsReload final : public CExtendedBehaviour {
    DESCRIBED(CUiWeaponsReload)

public:
    void SetActive(bool state);
    void SetProgress(float finishTime, float startTime); // seconds of the level

private:
    // authored
    Ref<RectTransform> leftPoint;
    Ref<RectTransform> rightPoint;
    Ref<RectTransform> progressPin;
    Ref<Text> reloadProgressText;

    float currentReloadCountdown = -1;
};
