#include "app/settings/CSettingsDataGlobal.h"
#include "app/CBaseGame.h"
#include "app/CScreen.h"
#include "app/text/CFontAssetMappings.h"
#include "data/ids/Flags.h"
#include "engine/texts/CTranslation.h"
#include "platform/core/Errors.h"
#include "platform/core/Log.h"
#include "platform/device/Device.h"
#include "platform/device/Screen.h"
#include "platform/device/Window.h"
#include "platform/render/GraphicsCard.h"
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
constexpr SLanguageCode codes[] = {
    {ELanguage::En, "en"}, {ELanguage::Cs, "cs"}, {ELanguage::De, "de"},       {ELanguage::Es, "es"},
    {ELanguage::Ru, "ru"}, {ELanguage::Fr, "fr"}, {ELanguage::Pt_Br, "pt-br"}, {ELanguage::It, "it"},
    {ELanguage::Pl, "pl"}, {ELanguage::Id, "id"}, {ELanguage::Tr, "tr"},       {ELanguage::Ko, "ko"},
    {ELanguage::Jp, "jp"}, {ELanguage::Hi, "hi"}, {ELanguage::Cn, "zh"},
};
// English stands in for whatever the list lacks.
template <class T> const SLanguageCode& RowOf(T value, T SLanguageCode::*part) {
    auto row = std::ranges::find(codes, value, part);
    return row == std::end(codes) ? codes[0] : *row;
}

constexpr uint32_t masterVolume = 2918011349, musicOn = 3190133136, musicOff = 2316563647;

int FramesPerSecond(EFramerate framerate) {
    return framerate == EFramerate::Thirty ? 30 : framerate == EFramerate::FourtyFive ? 45 : 999;
}

// On a desk without a graphics card, a fight would be a few pictures a second.
bool IsSlowDesk() { return Window::Kind() == WindowKind::Shown && GraphicsCard::IsSoftware(); }

// How wide the picture is at most; the screen stretches it.
int WidestPicture(EQuality quality) {
    int widest = quality == EQuality::Low ? 720 : quality == EQuality::Ultra ? 1080 : 900;
    return IsSlowDesk() ? std::min(widest, static_cast<int>(Window::FrameArea().width)) : widest;
}

EQuality QualityFor(int memoryMb) {
    if (IsSlowDesk())
        return EQuality::Low;
    return memoryMb > 3500 ? EQuality::Ultra : memoryMb > 1800 ? EQuality::High : EQuality::Medium;
}

// A file may hold anything.
template <class E> E Known(E value, E otherwise) {
    return value != E::None && EnumOf<E>().HasName(static_cast<int64_t>(value)) ? value : otherwise;
}
} // namespace

bool CSettingsDataGlobal::Waits(ESettingsChange change) const { return Overlaps(changes, change); }

void CSettingsDataGlobal::Mark(ESettingsChange change) {
    changes = static_cast<ESettingsChange>(static_cast<int32_t>(changes) | static_cast<int32_t>(change));
}

void CSettingsDataGlobal::SetLanguage(ELanguage newLanguage) {
    currentLanguage = newLanguage;
    Speak(GetCurrentLanguage());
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
    if (Waits(ESettingsChange::Music))
        CSoundEngine::PlaySound(music == EOnOff::On ? musicOn : musicOff,
                                CBaseGame::IsNull() ? nullptr : &CBaseGame::Instance()->GetObject());
    if (Waits(ESettingsChange::Quality))
        ApplyQuality();
    if (Waits(ESettingsChange::FPS))
        RefreshMaxFramerate();
    if (Waits(ESettingsChange::Language))
        Speak(GetCurrentLanguage());
    changes = ESettingsChange::None;
}

void CSettingsDataGlobal::ApplyQuality() {
    Render::SetQuality(static_cast<int>(quality));
    EnableShaderQuality(quality);
    Screen::SetVSync(0);
    int width = std::min(CScreen::width(), WidestPicture(quality));
    float share = static_cast<float>(width) / static_cast<float>(CScreen::width());
    Screen::SetSize({width, Floor(share * static_cast<float>(CScreen::height()))});
    OnQualityApply.Invoke(this);
}

void CSettingsDataGlobal::EnableShaderQuality(EQuality quality) {
    if (Known(quality, EQuality::None) == EQuality::None)
        throw OutOfRange("quality", "No shader is made for it");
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
    App::SetFrameRate(std::min(FramesPerSecond(framerate), RoundHalfEven(Screen::RefreshRate())));
}

void CSettingsDataGlobal::LoadDefaults() {
    int memory = Device::MemoryMb();
    quality = QualityFor(memory);
    Log::Info(Format("momory size {0}- setting quality to {1}", memory, quality));
    volume = 1;
    framerate = EFramerate::Max;
    Speak("");
    currentLanguage = GetLanguage();
    UpdateVolume();
    changes = ESettingsChange::All;
    Apply();
}

void CSettingsDataGlobal::OnLoaded() {
    if (currentLanguage == ELanguage::None) {
        Speak("");
        currentLanguage = GetLanguage();
    }
    music = Known(music, EOnOff::On);
    quality = Known(quality, EQuality::Medium);
    framerate = Known(framerate, EFramerate::Thirty);
    volume = volume < 0 ? 1 : Clamp01(volume);
    changes = ESettingsChange::All;
}

void CSettingsDataGlobal::Forget() {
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
    Speak(GetCurrentLanguage());
}

void CSettingsDataGlobal::Speak(std::string_view code) {
    CFontAssetMappings* letters = CFontAssetMappings::Instance();
    if (!langBundleInited) {
        bool lacksLetters = letters && letters->GetMapping(currentLanguage);
        return CTranslation::Instance()->SetLanguage(lacksLetters ? "" : code);
    }
    // The letters come before the words, and leave after them: so each text is laid out once.
    letters->AddFallbackFonts(currentLanguage);
    CTranslation::Instance()->SetLanguage(code);
    letters->DropOtherLetters();
}
