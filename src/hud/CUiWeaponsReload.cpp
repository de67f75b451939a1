/*
 * Shows a reload as a countdown and as a pin that slides between two points, both computed from
 * the level time at each call.
 */
#include "hud/CUiWeaponsReload.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/scene/Time.h"
#include "platform/text/Text.h"
#include "platform/ui/RectTransform.h"
#include "platform/ui/Text.h"

DESCRIBE(CUiWeaponsReload, CExtendedBehaviour)
    FIELDS(leftPoint, rightPoint, progressPin, reloadProgressText)
    ATTRIBUTES(NEEDED(leftPoint, rightPoint, progressPin, reloadProgressText))
END

void CUiWeaponsReload::SetActive(bool state) { GetObject().SetActive(state); }

void CUiWeaponsReload::SetProgress(float finishTime, float startTime) {
    float now = Time::SinceLevelLoad();
    // With the finish at 12 and now at 10.74, 1.26 s are left, shown as 1.3. The text is rewritten
    // only when this rounded value changes.
    float countdown = static_cast<float>(RoundHalfEven(std::max(finishTime - now, 0.0f), 1));
    if (std::abs(countdown - currentReloadCountdown) > 0.01f) {
        currentReloadCountdown = countdown;
        reloadProgressText->SetText(ToText(countdown));
    }
    float length = finishTime - startTime;
    // A reload without length puts the pin at the end and avoids a division by zero.
    float progress = length > 0 ? Clamp01((now - startTime) / length) : 1;
    progressPin->SetPosition(Lerp(leftPoint->Position(), rightPoint->Position(), progress));
}
