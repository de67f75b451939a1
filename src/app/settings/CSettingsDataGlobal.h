#pragma once
#include "app/settings/CSettingsData.h"
#include "app/settings/EQuality.h"
#include "data/ids/ELanguage.h"
#include "engine/CEvent.h"
#include "platform/maths/Maths.h"

ENUM(EFramerate, int32_t, None = 0, Thirty = 1, FourtyFive = 2, Max = 3)
ENUM(ESettingsChange, int32_t, None = 0, Language = 1, Volume = 2, Quality = 4, FPS = 8, Music = 16, All = -1)

// The settings that the player has chosen on this device. Volume, music and language are applied immediately, the
// others by Apply.
class CSettingsDataGlobal final : public CSettingsData {
    DESCRIBED(CSettingsDataGlobal)

public:
    ELanguage Language() const { return currentLanguage; }
    float Volume() const { return volume; } // 0 to 1
    EOnOff Music() const { return music; }
    EFramerate Framerate() const { return framerate; }
    EQuality Quality() const { return quality; }

    void SetLanguage(ELanguage newLanguage);
    void SetVolume(float newVolume);
    void SetMusic(EOnOff newMusic); // also applies the other changes
    void SetTargetFramerate(EFramerate newFramerate);
    void SetQuality(EQuality newQuality);

    float Downsample() const; // factor between the size of the screen and that of the frame
    Vec2 RawScreenSize() const;
    Vec2 ScreenSize() const { return RawScreenSize(); }
    CEvent<CSettingsDataGlobal*> OnQualityApply;

    static std::string_view CodeOf(ELanguage language); // "en"
    std::string_view GetCurrentLanguage() const { return CodeOf(currentLanguage); }
    static ELanguage GetLanguage(); // the language that is currently shown
    void SetLangBundleInited();     // the fonts of the chosen language are loaded
    void RefreshMaxFramerate();     // after a change of the display's refresh rate
    void UpdateVolume();
    static void EnableShaderQuality(EQuality quality);
    static void SetActiveKeyword(std::string_view keyword, bool state);

    void Apply() override;
    void LoadDefaults() override;
    void OnLoaded() override;
    void Forget(); // resets all values, but keeps the listeners

private:
    bool Waits(ESettingsChange change) const;
    void Mark(ESettingsChange change);
    void ApplyQuality();
    void ApplyLanguage(std::string_view code); // empty: the phone's language

    bool langBundleInited = false;
    ESettingsChange changes = ESettingsChange::None;

    // stored
    ELanguage currentLanguage = ELanguage::None;
    float volume = -1;
    EOnOff music = EOnOff::None;
    EFramerate framerate = EFramerate::None;
    EQuality quality = EQuality::None;
};
