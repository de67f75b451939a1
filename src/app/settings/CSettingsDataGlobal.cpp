/*
 * Holds the player's choices and passes them on to sound, rendering, frame rate and translations.
 * Apart from SetLanguage, which applies its value directly, the setters mark a bit in changes, and
 * Apply handles the marked bits and then clears them. After a file was read, OnLoaded repairs
 * invalid values and marks everything, so that the next Apply passes on the whole state. What
 * ApplyLanguage does depends on langBundleInited: the chosen language may have to wait for its
 * fonts.
 */
#include "app/settings/CSettingsDataGlobal.h"
#include "app/CBaseGame.h"
#include "app/CScreen.h"
#include "app/settings/DefaultQuality.h"
#include "app/text/CFontAssetMappings.h"
#include "data/ids/Flags.h"
#include "engine/texts/CTranslation.h"
#include "platform/core/Errors.h"
#include "platform/core/Log.h"
#include "platform/device/Device.h"
#include "platform/device/Screen.h"
#include "platform/device/Window.h"
#include "platform/render/Render.h"
#include "platform/scene/App.h"
#include "platform/text/Format.h"
#include "services/CSoundEngine.h"

DESCRIBE(CSettingsDataGlobal, CSettingsData)
    FIELDS(currentLanguage, volume, music, framerate, quality)
END

namespace {
struct SLanguageCode {
    ELanguage language;
    std::string_view code;
};
// English must stay the first row, because RowOf falls back to it. Codes don't always follow the
// enum name: Cn has "zh".
constexpr SLanguageCode codes[] = {
    {ELanguage::En, "en"}, {ELanguage::Cs, "cs"}, {ELanguage::De, "de"},       {ELanguage::Es, "es"},
    {ELanguage::Ru, "ru"}, {ELanguage::Fr, "fr"}, {ELanguage::Pt_Br, "pt-br"}, {ELanguage::It, "it"},
    {ELanguage::Pl, "pl"}, {ELanguage::Id, "id"}, {ELanguage::Tr, "tr"},       {ELanguage::Ko, "ko"},
    {ELanguage::Jp, "jp"}, {ELanguage::Hi, "hi"}, {ELanguage::Cn, "zh"},
};
// English if there is no such row.
template <class T> const SLanguageCode& RowOf(T value, T SLanguageCode::*part) {
    auto* row = FindIn(codes, value, part);
    return row ? *row : codes[0];
}

constexpr uint32_t masterVolume = 2918011349, musicOn = 3190133136, musicOff = 2316563647;

int FramesPerSecond(EFramerate framerate) {
    // 999 stands for no limit of its own; RefreshMaxFramerate then takes the screen's rate.
    return framerate == EFramerate::Thirty ? 30 : framerate == EFramerate::FourtyFive ? 45 : 999;
}

// Maximum width of the frame, which is scaled to the screen.
int MaxFrameWidth(EQuality quality) {
    // Medium and High share 900. On a slow desktop the window's width is a further upper limit.
    int maxWidth = quality == EQuality::Low ? 720 : quality == EQuality::Ultra ? 1080 : 900;
    return IsSlowDesktop() ? std::min(maxWidth, static_cast<int>(Window::FrameArea().width)) : maxWidth;
}

// The file may contain invalid values.
template <class E> E Known(E value, E otherwise) {
    // Rejects None as well as numbers that have no name in the enum.
    return value != E::None && EnumOf<E>().HasName(static_cast<int64_t>(value)) ? value : otherwise;
}
} // namespace

bool CSettingsDataGlobal::Waits(ESettingsChange change) const { return Overlaps(changes, change); }

void CSettingsDataGlobal::Mark(ESettingsChange change) {
    changes = static_cast<ESettingsChange>(static_cast<int32_t>(changes) | static_cast<int32_t>(change));
}

void CSettingsDataGlobal::SetLanguage(ELanguage newLanguage) {
    // Must be stored first: ApplyLanguage also reads currentLanguage to find the fonts.
    currentLanguage = newLanguage;
    ApplyLanguage(GetCurrentLanguage());
}

void CSettingsDataGlobal::SetVolume(float newVolume) {
    volume = Clamp01(newVolume);
    Mark(ESettingsChange::Volume);
    UpdateVolume();
}

void CSettingsDataGlobal::SetMusic(EOnOff newMusic) {
    music = newMusic;
    Mark(ESettingsChange::Music);
    Apply();
}

void CSettingsDataGlobal::SetTargetFramerate(EFramerate newFramerate) {
    framerate = newFramerate;
    Mark(ESettingsChange::FPS);
}

void CSettingsDataGlobal::SetQuality(EQuality newQuality) {
    quality = newQuality;
    Mark(ESettingsChange::Quality);
}

void CSettingsDataGlobal::Apply() {
    if (Waits(ESettingsChange::Volume))
        UpdateVolume();
    // The music is switched by playing one of two sound events. Without a game instance there is
    // no object to play them on, so null is passed.
    if (Waits(ESettingsChange::Music))
        CSoundEngine::PlaySound(music == EOnOff::On ? musicOn : musicOff,
                                CBaseGame::IsNull() ? nullptr : &CBaseGame::Instance()->GetObject());
    if (Waits(ESettingsChange::Quality))
        ApplyQuality();
    if (Waits(ESettingsChange::FPS))
        RefreshMaxFramerate();
    if (Waits(ESettingsChange::Language))
        ApplyLanguage(GetCurrentLanguage());
    changes = ESettingsChange::None;
}

void CSettingsDataGlobal::ApplyQuality() {
    Render::SetQuality(static_cast<int>(quality));
    EnableShaderQuality(quality);
    Screen::SetVSync(0);
    // The frame is only ever scaled down. On a 1440 x 2960 screen, High gives a width of 900, a
    // share of 0.625 and a height of 1850; a screen 600 wide keeps its 600.
    int width = std::min(CScreen::width(), MaxFrameWidth(quality));
    float share = static_cast<float>(width) / static_cast<float>(CScreen::width());
    Screen::SetSize({width, Floor(share * static_cast<float>(CScreen::height()))});
    // Invoked last, so that listeners find the new quality, keywords and frame size in place.
    OnQualityApply.Invoke(this);
}

void CSettingsDataGlobal::EnableShaderQuality(EQuality quality) {
    // Checked before any keyword changes, so an invalid quality leaves the keywords as they were.
    if (Known(quality, EQuality::None) == EQuality::None)
        throw OutOfRange("quality", "There is no shader quality for it");
    // Four levels share three keywords, and exactly one is on afterwards. The names are shifted:
    // High uses _QUALITY_MEDIUM, and only Ultra uses _QUALITY_HIGH.
    SetActiveKeyword("_QUALITY_LOW", quality == EQuality::Low);
    SetActiveKeyword("_QUALITY_MEDIUM", quality == EQuality::Medium || quality == EQuality::High);
    SetActiveKeyword("_QUALITY_HIGH", quality == EQuality::Ultra);
}

void CSettingsDataGlobal::SetActiveKeyword(std::string_view keyword, bool state) {
    if (Render::HasKeyword(keyword) != state)
        Render::SetKeyword(keyword, state);
}

float CSettingsDataGlobal::Downsample() const {
    if (quality == EQuality::Ultra)
        return 1;
    // Relative to a width of 720 and at most 1, so small screens aren't enlarged. A width of 1440
    // gives 0.5 for High, 0.35 for Low and 0.425 for Medium.
    float part = std::min(720 / static_cast<float>(CScreen::width()), 1.0f);
    if (quality == EQuality::Low)
        return part * 0.7f;
    return quality == EQuality::Medium ? part * 0.85f : part;
}

Vec2 CSettingsDataGlobal::RawScreenSize() const {
    return {std::trunc(static_cast<float>(CScreen::width()) * Downsample()),
            std::trunc(static_cast<float>(CScreen::height()) * Downsample())};
}

void CSettingsDataGlobal::UpdateVolume() { CSoundEngine::SetRTPCValue(masterVolume, volume); }

void CSettingsDataGlobal::RefreshMaxFramerate() {
    // On a 60 Hz screen, FourtyFive gives 45 and true, since the limit lies below the screen's
    // rate; Max gives 60 and false.
    const int limit = FramesPerSecond(framerate), screen = RoundHalfEven(Screen::RefreshRate());
    App::SetFrameRate(std::min(limit, screen), limit < screen);
}

void CSettingsDataGlobal::LoadDefaults() {
    int memory = Device::MemoryMb();
    quality = DefaultQuality(memory);
    Log::Info(Format("momory size {0}- setting quality to {1}", memory, quality));
    volume = 1;
    framerate = EFramerate::Max;
    // The empty code selects the phone's language. Only afterwards can GetLanguage tell which one
    // that is; a code without a row is stored as English.
    ApplyLanguage("");
    currentLanguage = GetLanguage();
    UpdateVolume();
    changes = ESettingsChange::All;
    Apply();
}

void CSettingsDataGlobal::OnLoaded() {
    if (currentLanguage == ELanguage::None) {
        ApplyLanguage("");
        currentLanguage = GetLanguage();
    }
    music = Known(music, EOnOff::On);
    quality = Known(quality, EQuality::Medium);
    framerate = Known(framerate, EFramerate::Thirty);
    // A negative volume, such as the initial -1, means that none was stored and becomes full
    // volume. 0 stays silent, and 1.5 becomes 1.
    volume = volume < 0 ? 1 : Clamp01(volume);
    changes = ESettingsChange::All;
}

void CSettingsDataGlobal::Forget() {
    // Reads the values of a fresh object as JSON, so that only the described fields change.
    // Assigning the object would also affect OnQualityApply and its listeners.
    Deserialize(CSettingsDataGlobal().GetSerialized());
    langBundleInited = false;
}

std::string_view CSettingsDataGlobal::CodeOf(ELanguage language) {
    return RowOf(language, &SLanguageCode::language).code;
}

ELanguage CSettingsDataGlobal::GetLanguage() {
    return RowOf<std::string_view>(CTranslation::Instance()->CurrentLanguage(), &SLanguageCode::code).language;
}

void CSettingsDataGlobal::SetLangBundleInited() {
    langBundleInited = true;
    // Repeats the choice that ApplyLanguage may have held back while the fonts were not loaded.
    ApplyLanguage(GetCurrentLanguage());
}

void CSettingsDataGlobal::ApplyLanguage(std::string_view code) {
    CFontAssetMappings* fonts = CFontAssetMappings::Instance();
    if (!langBundleInited) {
        // A language with a mapping needs additional fonts, so the phone's language is shown until
        // they are loaded. A language without a mapping can use its own code at once.
        bool lacksFont = fonts && fonts->GetMapping(currentLanguage);
        return CTranslation::Instance()->SetLanguage(lacksFont ? "" : code);
    }
    // Add the new fonts before the texts change and remove the old ones afterwards, so that each text is laid out only
    // once.
    fonts->AddFallbackFonts(currentLanguage);
    CTranslation::Instance()->SetLanguage(code);
    fonts->UnloadOtherFonts();
}
