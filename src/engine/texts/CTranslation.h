#pragma once
#include "engine/CEvent.h"
#include "engine/CSingleton.h"
#include "engine/texts/CTranslationData.h"
#include "platform/text/Format.h"

// All texts that players read, in the selected language. Missing translations are replaced by English.
class CTranslation final : public CSingleton<CTranslation> {
    DESCRIBED(CTranslation)

public:
    static constexpr CSingletonAttribute singleton{true};
    using ShowModifier = CTranslationData::ShowModifier;
    using TextShowModifier = CTranslationData::TextShowModifier;

    // Empty if the key is unknown. Valid until the language changes.
    const std::string& GetText(std::string_view key) const;
    // Replaces {0}, {1} and so on by `args`. Empty if the key is missing in English.
    template <class... A>
    requires(sizeof...(A) > 0) std::string GetText(std::string_view key, const A&... args)
    const { return KeyExists(key) ? Format(GetText(key), args...) : std::string(); }
    std::string GetTextPrefix(std::string_view key, std::string_view prefixText) const;
    bool KeyExists(std::string_view key) const { return defaultTranslationData.KeyExists(key); }
    std::optional<ShowModifier> GetTextShowModifier(std::string_view key) const;

    // Empty: the phone's language.
    void SetLanguage(std::string_view lang);
    // Loads a language, even if it is already selected.
    void ChangeLanguage(std::string_view lang);
    CEvent<CTranslation&> OnLanguageChanged; // after each load

    const std::string& CurrentLanguage() const { return currentLanguage; } // "en"; empty before the first SetLanguage
    const CTranslationData* TranslationData() const { return translationData.get(); }
    std::string FontName() const { return translationData ? translationData->CurrentFont() : ""; }
    std::string DefaultFontName() const { return defaultTranslationData.CurrentFont(); }

    void AssignLanguageFromSystem();
    bool SystemLanguageIsHindi() const;
    static std::vector<std::string> GetSuppotedLanguages();
    static bool IsAssigned(std::string_view code); // true if the language of some phone selects this translation

protected:
    void Init() override;
    void OnDestroy() override;

private:
    std::string currentLanguage;
    std::string systemLanguage;
    CTranslationData defaultTranslationData; // English
    std::unique_ptr<CTranslationData> translationData;
    bool inited = false;
};
