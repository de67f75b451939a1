#pragma once
#include "app/settings/CSettingsData.h"
#include "app/settings/EQuality.h"
#include "data/ids/ELanguage.h"
#include "engine/CEvent.h"
#include "platform/maths/Maths.h"

ENUM(EFramerate, int32_t, None = 0, Thirty = 1, FourtyFive = 2, Max = 3)
ENUM(ESettingsChange, int32_t, None = 0, Language = 1, Volume = 2, Quality = 4, FPS = 8, Music = 16, All = -1)

// What the player has chosen for this device. Volume, music and language act at once, the rest with the next Apply.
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
    void SetMusic(EOnOff newMusic); // applies whatever waits
    void SetTargetFramerate(EFramerate newFramerate);
    void SetQuality(EQuality newQuality);

    float Downsample() const; // how much smaller cameras may draw than the screen is
    Vec2 RawScreenSize() const;
    Vec2 ScreenSize() const { return RawScreenSize(); }
    CEvent<CSettingsDataGlobal*> OnQualityApply;

    static std::string_view CodeOf(ELanguage language); // "en"
    std::string_view GetCurrentLanguage() const { return CodeOf(currentLanguage); }
    static ELanguage GetLanguage(); // the one in which the game speaks now
    void SetLangBundleInited();     // the letters that the chosen language needs are here
    void RefreshMaxFramerate();     // the display's own rate may have changed
    void UpdateVolume();
    static void EnableShaderQuality(EQuality quality);
    static void SetActiveKeyword(std::string_view keyword, bool state);

    void Apply() override;
    void LoadDefaults() override;
    void OnLoaded() override;
    void Forget(); // as in a new record; who listens stays

private:
    bool Waits(ESettingsChange change) const;
    void Mark(ESettingsChange change);
    void ApplyQuality();
    void Speak(std::string_view code); // without a code: the phone's language

    bool langBundleInited = false;
    ESettingsChange changes = ESettingsChange::None;

    // stored; nothing else stands behind them
    ELanguage currentLanguage = ELanguage::None;
    float volume = -1;
    EOnOff music = EOnOff::None;
    EFramerate framerate = EFramerate::None;
    EQuality quality = EQuality::None;
};
