/*
 * A passive display: its owner switches it on and off and passes the times in while a reload runs.
 */
#pragma once
#include "engine/CExtendedBehaviour.h"

class Text;

// Shows the reload progress.
class CUiWeaponsReload final : public CExtendedBehaviour {
    DESCRIBED(CUiWeaponsReload)

public:
    void SetActive(bool state);
    void SetProgress(float finishTime, float startTime); // in level time

private:
    // authored
    Ref<RectTransform> leftPoint;
    Ref<RectTransform> rightPoint;
    Ref<RectTransform> progressPin;
    Ref<Text> reloadProgressText;

    // The countdown last written; -1 never matches a real one.
    float currentReloadCountdown = -1;
};
