/*
 * Supplies texts by key in the chosen language, with English as the fallback. Init loads the
 * English texts and derives a language from the device; SetLanguage then loads the chosen one and
 * tells the listeners. Init has to come before SetLanguage with an empty code, because that uses
 * the device's language.
 */
#include "engine/texts/CTranslation.h"
#include "platform/content/Content.h"
#include "platform/core/Log.h"
#include "platform/device/Device.h"
#include <algorithm>

DESCRIBE(CTranslation, CSingleton<CTranslation>)
END

namespace {
// The translations for a phone's language, the preferred one first.
struct SLanguageCodes {
    SystemLanguage language;
    std::array<std::string_view, 3> codes;
};
// Rows with fewer than three codes leave the rest empty, and the search skips those.
constexpr SLanguageCodes languages[] = {
    {SystemLanguage::Czech, {"cs", "sk"}},
    {SystemLanguage::Slovak, {"sk", "cs"}},
    {SystemLanguage::German, {"de"}},
    {SystemLanguage::English, {"en"}},
    {SystemLanguage::Spanish, {"es"}},
    {SystemLanguage::French, {"fr"}},
    {SystemLanguage::Portuguese, {"pt-br", "pt"}},
    {SystemLanguage::Ukrainian, {"uk"}},
    {SystemLanguage::Russian, {"ru"}},
    {SystemLanguage::Chinese, {"zh", "zh-hans", "zh-hant"}},
    {SystemLanguage::ChineseSimplified, {"zh-hans", "zh-hant", "zh"}},
    {SystemLanguage::ChineseTraditional, {"zh-hant", "zh-hans", "zh"}},
    {SystemLanguage::Italian, {"it"}},
    {SystemLanguage::Vietnamese, {"vi"}},
    {SystemLanguage::Japanese, {"jp"}},
    {SystemLanguage::Romanian, {"ro"}},
    {SystemLanguage::Hungarian, {"hu"}},
    {SystemLanguage::Polish, {"pl"}},
    {SystemLanguage::Indonesian, {"id"}},
    {SystemLanguage::Turkish, {"tr"}},
    {SystemLanguage::Korean, {"ko"}},
};
constexpr std::string_view english = "en";
constexpr std::string_view hindi = "hi"; // phones report it only in their locale
} // namespace

void CTranslation::Init() {
    // Makes later calls do nothing, so the English texts are loaded only once.
    if (std::exchange(inited, true))
        return;
    AssignLanguageFromSystem();
    defaultTranslationData.Load(english);
}

void CTranslation::OnDestroy() {
    OnLanguageChanged.RemoveAllListeners();
    defaultTranslationData.Clear();
    translationData = nullptr;
    CSingleton::OnDestroy();
}

void CTranslation::AssignLanguageFromSystem() {
    // English remains if the device's language has no row, or if the build supports none of its
    // codes.
    systemLanguage = english;
    if (SystemLanguageIsHindi()) {
        systemLanguage = hindi;
        return;
    }
    SystemLanguage language = Device::Language();
    auto* row = FindIn(languages, language, &SLanguageCodes::language);
    if (!row)
        return Log::Error(EnumName(language) + " sa nenachadza v dictionary languages");
    std::vector<std::string> supported = GetSuppotedLanguages();
    // The first supported code wins. On a Slovak phone with a build that has only cs and en, sk is
    // passed over and cs is chosen.
    for (std::string_view code : row->codes)
        if (!code.empty() && Contains(supported, code)) {
            systemLanguage = code;
            return;
        }
}

bool CTranslation::SystemLanguageIsHindi() const {
    return Device::LocaleCode() == hindi && Contains(GetSuppotedLanguages(), hindi);
}

// Reads one code per line. For "cs\r\nen" it takes "cs" up to position 2, finds nothing between
// the two line-break characters at 3, and takes "en" from 4 to the end. Without the file, the list
// is empty.
std::vector<std::string> CTranslation::GetSuppotedLanguages() {
    std::vector<std::string> codes;
    std::string text = Content::Text("Localizations/build").value_or("");
    for (size_t at = 0; at < text.size();) {
        size_t end = std::min(text.find_first_of("\r\n", at), text.size());
        if (end > at)
            codes.push_back(text.substr(at, end - at));
        at = end + 1;
    }
    return codes;
}

bool CTranslation::IsAssigned(std::string_view code) {
    // Hindi has no row in the table, so it needs a test of its own.
    return code == hindi ||
           std::ranges::any_of(languages, [code](const SLanguageCodes& row) { return Contains(row.codes, code); });
}

void CTranslation::SetLanguage(std::string_view lang) {
    // Choosing the current language again neither reloads the texts nor calls the listeners.
    if (!currentLanguage.empty() && currentLanguage == lang)
        return;
    translationData = std::make_unique<CTranslationData>();
    // An empty code means the device's language.
    ChangeLanguage(lang.empty() ? systemLanguage : std::string(lang));
}

void CTranslation::ChangeLanguage(std::string_view lang) {
    Require(translationData != nullptr, "A language was changed before one was set");
    currentLanguage = lang;
    translationData->Load(currentLanguage);
    // Comes after loading, because listeners fetch their new texts during this call.
    OnLanguageChanged.Invoke(*this);
}

// Falls back to English if no language is set or its text is empty. The reference can point into
// translationData, which SetLanguage replaces, so don't keep it across a change of language.
const std::string& CTranslation::GetText(std::string_view key) const {
    if (translationData)
        if (const std::string& text = translationData->GetText(key); !text.empty())
            return text;
    return defaultTranslationData.GetText(key);
}

std::string CTranslation::GetTextPrefix(std::string_view key, std::string_view prefixText) const {
    return std::string(prefixText) + GetText(key);
}

// Unlike GetText, this has no English fallback: without a chosen language there is no modifier.
std::optional<CTranslation::ShowModifier> CTranslation::GetTextShowModifier(std::string_view key) const {
    return translationData ? translationData->GetTextShowModififer(key) : std::nullopt;
}
