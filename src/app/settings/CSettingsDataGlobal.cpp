#include "app/settings/CSettingsDataGlobal.h"
#include "app/CScreen.h"
#include "platform/render/Render.h"

void CSettingsDataGlobal::SetQuality(EQuality newQuality) {
    quality = newQuality;
    hasNewQuality = true;
}

void CSettingsDataGlobal::Apply() {
    if (!hasNewQuality)
        return;
    hasNewQuality = false;
    Render::SetQuality(static_cast<int>(quality));
    OnQualityApply.Invoke(this);
}

float CSettingsDataGlobal::Downsample() const {
    if (quality == EQuality::Ultra)
        return 1;
    float part = std::min(720 / static_cast<float>(CScreen::width()), 1.0f);
    if (quality == EQuality::Low)
        return part * 0.7f;
    return quality == EQuality::Medium ? part * 0.85f : part;
}

Vec2 CSettingsDataGlobal::RawScreenSize() const {
    return {std::trunc(static_cast<float>(CScreen::width()) * Downsample()),
            std::trunc(static_cast<float>(CScreen::height()) * Downsample())};
}
